import { GATEWAYS } from '../../payments/gateways/gateways.ts';
import type { Config } from '../../payments/records.ts';
import { teaHouseMenu } from '../dishes/dishes.ts';

/** Each under an id of its own. */
const everyPayment: Config[] = GATEWAYS.map(({ config }, row) => ({ id: 901 + row, ...config }));

/** Takes every way to pay that the stand-in knows, and tips of every kind. */
export const payCounter = {
  brand: { id: 1, groupId: 1, payments: everyPayment },
  menu: {
    ...structuredClone(teaHouseMenu),
    tippingPolicy: {
      precision: 2,
      fixedAmounts: [5, 10],
      percentages: [10, 15],
      allowCustomTips: true,
    },
  },
};
