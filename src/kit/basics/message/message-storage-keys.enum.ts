/** Each names the flag by which a device remembers that an information message was dismissed. */
export enum MessageStorageKeysEnum {
  paymentStorageKey = 'paymentStorageKey',
  businessListStorageKey = 'businessListStorageKey',
  locationsListStorageKey = 'locationsListStorageKey',
  // Devices hold the flag under this name, which differs from the member's.
  resourcesListStorageKey = 'resourceListStorageKey',
  paymentMethodsListStorageKey = 'paymentMethodsListStorageKey',
  discountsListStorageKey = 'discountsListStorageKey',
  taxesListStorageKey = 'taxesListStorageKey',
  referralSourceListStorageKey = 'referralSourceListStorageKey',
  cashRegisterListStorageKey = 'cashRegisterListStorageKey',
  clientApplicationListStorageKey = 'clientApplicationListStorageKey',
  blockedTimeListStorageKey = 'blockedTimeListStorageKey',
  notificationPricesAppointmentRemindersListStorageKey = 'notificationPricesAppointmentRemindersListStorageKey',
  notificationPricesTopUpBalanceListStorageKey = 'notificationPricesTopUpBalanceListStorageKey',
  globalNotificationChannelsStorageKey = 'globalNotificationChannelsStorageKey',
  pendingOnlineAppointments = 'pendingOnlineAppointments',
  pendingOnlineClients = 'pendingOnlineClients',
}
