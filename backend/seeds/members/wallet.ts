import type { Entry } from '../../ledger.ts';
import type { Json } from '../../records.ts';
import { about, group, item } from '../brand/writing.ts';

const DAY = 24 * 60 * 60_000;

/** `points` are the units that it puts into the wallet. */
const topUp = (points: number, texts = '') =>
  item(
    `top-up-${points}`,
    `Top-up ${points}|增值 ${points}`,
    0,
    { points },
    texts ? about(texts) : {},
  );

/** Sells the top-ups. It has neither a kitchen nor an address, and no list shows it. */
export const ecreditStore = {
  id: 40,
  name: 'Half Moon wallet',
  brandId: 1,
  currency: 'HKD',
  currencySign: '$',
  /** The decimal places of a unit's worth: at 0 it is a dollar. */
  smallestCurrencyUnit: 0 as number | null,
  crm: { ecreditPolicy: { allowFreeInput: true } },
  menu: {
    ecredit: { groupIds: ['top-ups'] },
    groups: [
      group('top-ups', 'Top-ups|增值', [
        topUp(100),
        topUp(300),
        topUp(500, 'Pay $ 490, save $ 10|付 $490，慳 $10'),
      ]),
    ],
  } as Json,
};

/** Member 101 has paid once from the wallet. */
export function pastWallet(memberId: number, now: number): Entry[] {
  const booking = (age: number, change: number, details: string): Entry => ({
    memberId,
    account: 'wallet',
    change,
    type: 'order',
    details,
    time: Math.round(now - age * DAY),
  });
  return memberId === 101 ? [booking(21.8, 300, 'gcash'), booking(16.7, -40, 'ewallet')] : [];
}
