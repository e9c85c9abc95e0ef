/** Through what an appointment, and each client's place in it, was booked. */
export enum CreatedChannelEnum {
  /** By the staff. */
  Business = 'business',
  /** By the client, online. */
  SharedMobileApplication = 'shared_mobile_application',
}
