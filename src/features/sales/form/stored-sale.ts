/** All that a new sale takes over from the visit that it checks out, and whether there is one already. */
export const visitIncludes = [
  'location',
  'clients.sales',
  'services.employees',
  'services.resources',
  'services.servicePrice.service',
];

/** All that the form shows of a sale. */
export const saleIncludes = [
  'location',
  'appointmentClient',
  'items.discount',
  'items.tax',
  'items.servicePrice.service',
  'items.appointmentService.appointment',
  'items.appointmentService.resources',
  'items.appointmentService.employees',
  'client.phoneCountry',
  'tips.employee',
  'tips.currency',
  'payments.currency',
  'payments.paymentMethod',
  'payments.cashRegister',
];
