/** What lists show of a payment and of the records around it. */
export const paymentInclude = [
  'currency',
  'model',
  'employee',
  'cashRegister',
  'location',
  'paymentCategory',
  'paymentMethod',
];

export const paymentFields = {
  payments: ['amount', 'description', 'local_id', 'paid_at', 'deleted_at', ...paymentInclude],
  currencies: ['code'],
  employees: ['first_name'],
  'cash-registers': ['name'],
  locations: ['name'],
  'payment-categories': ['color', 'name'],
  'payment-methods': ['name'],
};
