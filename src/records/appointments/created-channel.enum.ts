/** Through which channel an appointment, and each of its clients, came. */
export enum CreatedChannelEnum {
  Business = 'business',
  /** Booked online by the client. */
  SharedMobileApplication = 'shared_mobile_application',
}
