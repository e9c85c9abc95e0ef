/** The names of the app events. */
export enum AppEventsEnum {
  /**
   * `EventQueueService.on` compares these values, so each must be unique: with a shared value,
   * subscribers of one event would also receive the other.
   */
  CalendarChange = 'CALENDAR_CHANGE',
  FcmNotificationReceived = 'FCM_NOTIFICATION_RECEIVED',
  DatabaseNotificationsUpdated = 'DATABASE_NOTIFICATIONS_UPDATED',
  DatabaseNotificationsLoaded = 'DATABASE_NOTIFICATIONS_LOADED',
  layoutResized = 'LAYOUT_RESIZED',
  Login = 'LOGIN',
  ProfileLoaded = 'PROFILE_LOADED',
  BusinessChanged = 'BUSINESS_CHANGED',
  LocationChanged = 'LOCATION_CHANGED',
  /**
   * The value lacks the final "D" of the name.
   */
  languageChanged = 'LANGUAGE_CHANGE',
  BusinessesNeedReload = 'BUSINESSES_NEED_RELOAD',
  dropdownDestroy = 'DROPDOWN_DESTROY',
  OnlineAppointmentChanged = 'ONLINE_APPOINTMENT_CHANGED',
  MarketingCampaignCalculatePrices = 'MARKETING_CAMPAIGN_CALCULATE_PRICES',
}
