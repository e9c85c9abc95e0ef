import { PaymentGatewayEnum, type WalletTransaction } from '../../records/business/wallet-transaction';

/** What can be done with a deposit, depending on how it is paid and whether the money has arrived. */
export function depositLinks({ attributes }: WalletTransaction) {
  const { confirmed, invoice_number, payment_gateway, payment_url } = attributes;
  const isTransfer = payment_gateway === PaymentGatewayEnum.bank;
  return {
    bankDetails: !!payment_url && isTransfer,
    invoice: confirmed && !!invoice_number,
    proforma: !confirmed && isTransfer,
    pay: !confirmed && !isTransfer,
  };
}
