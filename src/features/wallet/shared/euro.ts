/** What wallets count in, whatever the currency of their business. For `vn-currency-converter`. */
export const euro = { id: 'EUR', attributes: { code: 'EUR' } };
