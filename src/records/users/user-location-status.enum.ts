/** What the business has decided about a client's registration at a location. */
export enum UserLocationStatusEnum {
  waiting = 'waiting',
  approved = 'approved',
  notApproved = 'not_approved',
}
