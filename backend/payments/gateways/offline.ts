/** Paid after the order was posted: in person, by a code, or by a transfer. */
import type { Gateway } from '../records.ts';

const inPerson: Gateway['start'] = () => ({ status: 'scheduled', charge: { type: 'cash' } });

/** The code holds the address of the provider's page. */
const byCode: Gateway['start'] = ({ page }) => ({ charge: { type: 'qrcode', paymentUrl: page } });

export const OFFLINE: Gateway[] = [
  { config: { gateway: 'cash', method: 'cash' }, start: inPerson },
  { config: { gateway: 'cash', method: 'cod', showCodIntendedPayAmount: true }, start: inPerson },
  { config: { gateway: 'pos', method: 'cash', label: 'Counter, Kiosk' }, start: inPerson },
  { config: { gateway: 'dbsmax', method: 'paynow', qrlogo: '/files/logo.svg' }, start: byCode },
  { config: { gateway: 'xendit', method: 'xendit', sub: 'qrcode' }, start: byCode },
  {
    config: { gateway: 'xendit', method: 'xendit', sub: 'virtualaccount' },
    start: ({ charge }) => ({
      charge: { type: 'Xendit', paymentInfo: { accountNumber: `88089999${charge.order.id}` } },
    }),
  },
];
