/** The sums at the foot of a receipt, in their order. */
import {
  type BillLine,
  exclusiveTaxLines,
  holdsTaxes,
  inclusiveFold,
  taxLines,
  waivedLines,
} from '../../../../../engine/order/pricing/bill-lines';
import type { SortedTaxes, TaxLists } from '../../../../../engine/order/pricing/tax-lists';
import { isAtTable } from '../../../../../model/order/order-mode';
import type {
  PlacedOrder,
  PlacedPayment,
  PlacedTax,
} from '../../../../../model/order/placed-order';
import { localized } from '../../../../../util/localized';
import { paymentLabel } from '../payment-label';

export interface TotalFacts {
  /**
   * Carries the open or closed state of the tax lists besides the taxes.
   */
  taxes: TaxLists;
  /**
   * When false, the tax rows are left out, but subtotal and total stay.
   */
  showsPrices: boolean;
  language?: string;
  text(key: string): string;
  /** Whether the layout wants the row of that name. */
  isSelected(title: string): boolean;
}

/**
 * What `condition && line` leaves when the condition fails; `totalLines` drops these values.
 */
type Nothing = false | 0 | '' | undefined;
type Row = (order: PlacedOrder, facts: TotalFacts) => BillLine | BillLine[] | Nothing;

const key = (name: string) => `byod.components.order-card.${name}`;

/** A row that shows when its amount is above zero. */
function amount(
  label: string,
  member: 'handling' | 'service' | 'discount' | 'tips',
  look?: BillLine['look'],
): Row {
  // Picks the member by its name from the order. A missing amount counts as 0 and gives no row.
  return ({ [member]: value = 0 }, { text }) =>
    value > 0 && { label: text(key(label)), amount: value, look };
}

function subtotal(
  amount = 0,
  taxes: Pick<TaxLists, 'taxType'>,
  text: TotalFacts['text'],
): BillLine {
  // Two separate translations are joined, as in "Subtotal (incl. tax)".
  const words = holdsTaxes(taxes) ? ['sub-total', 'tax-inclusive'] : ['sub-total'];
  return { label: words.map((word) => text(key(word))).join(' '), amount };
}

function pointsOf({ type, detail }: PlacedPayment) {
  // Falls back on `quantity` when `usedPoints` is missing or 0; for another kind of payment the
  // result is false.
  return type === 'points' && (detail?.usedPoints || detail?.quantity);
}

/** By the name with which a layout selects them. */
const ROWS: Record<string, Row> = {
  paymentMethod({ type, total = 0, payment, subpay, extra }, { text }) {
    // No method is named for orders at a table or from the till, nor when there is nothing to pay.
    // A missing `total` counts as 0.
    if (isAtTable(type) || type === 'pos' || total <= 0) return false;
    if (extra?.paymentDisplay) return { label: text(extra.paymentDisplay) };
    const method = paymentLabel({ payment, subpay });
    // An unknown method has an empty label, which drops the row.
    return method && { label: text(key('payment-method')), text: text(method) };
  },

  points: ({ usedPointsForItem: points }, { text }) =>
    !!points && { label: text(key('points')), points, look: 'points' },

  subtotal({ total }, { taxes, showsPrices, text }) {
    // Spreading `false` adds nothing, so without prices the subtotal merely loses its fold.
    return { ...subtotal(total, taxes, text), ...(showsPrices && inclusiveFold(taxes)) };
  },

  // Depends on the fold of the subtotal row: the taxes are listed only while the guest has it
  // open.
  inclusiveTax: ({ subs }, { taxes, showsPrices }) =>
    showsPrices && taxes.inclusiveTaxExpandState && taxLines(taxes.inclusiveTaxes, !!subs?.length),

  exclusiveTax({ tax, subs }, { taxes, showsPrices, text }) {
    // A tax of 0 is passed on as no amount.
    const sum = { label: text(key('tax')), amount: tax || undefined };
    return showsPrices && exclusiveTaxLines(sum, taxes, !!subs?.length);
  },

  shipping({ shipping = 0, type, takeout, address, pickupStore }, { text }) {
    const isCatering = type === 'catering';
    // Both labels can apply: a catering order with an address and a pick-up store gets them joined
    // by a slash, over one amount.
    const labels = [
      (type === 'delivery' || (isCatering && address)) && text(key('delivery-charge')),
      (takeout || (isCatering && pickupStore)) && text(key('pick-up-charge')),
    ];
    return shipping > 0 && { label: labels.filter(Boolean).join(' / '), amount: shipping };
  },

  pickUpCharge: amount('pick-up-charge', 'handling'),

  totalPoints({ payments }, { text, isSelected }) {
    // If several payments were made with points, the last one that has details counts.
    const part = payments?.findLast(({ type, detail }) => type === 'points' && detail);
    // A waived part stands below the total; here too, it would seem to be taken off twice.
    if (!part || (part.waivePayment && isSelected('waivePayments'))) return false;
    const used = pointsOf(part);
    const label = `${text(key('used-point'))} (${used})`;
    // For 200 points worth 2 the label ends in "(200)" and the amount is 2. Without used points
    // there is no row.
    return !!used && { label, amount: Number(part.detail?.total), look: 'reduction' };
  },

  serviceCharge: amount('service-charge-amount', 'service'),
  discount: amount('discount', 'discount', 'reduction'),
  tips: amount('tips', 'tips'),

  // Has no condition, so a selected total shows even when it is 0.
  total: ({ grandTotal = 0 }, { text }) => ({
    label: text(key('total')),
    amount: grandTotal,
    look: 'total',
  }),

  // The details of these two modes have shown it already.
  note: ({ note, type }, { text }) =>
    !!note &&
    !['dinein', 'takeaway'].includes(type ?? '') && {
      label: text(key('note')),
      text: note,
      look: 'note',
    },

  waivePayments: ({ payments }, { language, text }) =>
    waivedLines(payments, (part) => {
      // The payment's own name in the guest's language comes first, then the translation for its
      // type.
      const name = localized(part, language) || text(key(`waive-payment.${part.type}`));
      const used = pointsOf(part);
      return used ? `${name} (${used})` : name;
    }),
};

/** The sums below the items of one store. All its taxes are open. */
export function storeLines(
  { total, tax }: PlacedOrder,
  taxes: SortedTaxes<PlacedTax>,
  { showsPrices, text }: Pick<TotalFacts, 'showsPrices' | 'text'>,
): BillLine[] {
  // A stall with total 30, tax 2 and one exclusive tax gives three lines: subtotal 30, tax 2, then
  // that tax. No fold is added, since nothing here can be closed.
  const lines = [subtotal(total, taxes, text)];
  if (!showsPrices) return lines;
  lines.push(...taxLines(taxes.inclusiveTaxes));
  // The sum stands only above exclusive taxes, as inclusive ones are part of the subtotal already.
  if (taxes.exclusiveTaxes.length) lines.push({ label: text(key('tax')), amount: tax ?? 0 });
  return [...lines, ...taxLines(taxes.exclusiveTaxes)];
}

/** The lines of the rows that are selected. */
export function totalLines(order: PlacedOrder, facts: TotalFacts): BillLine[] {
  // The lines follow the sequence in which `ROWS` is written, whatever the layout says, so moving
  // a row there moves it on the receipt. `flatMap` joins rows of one or several lines, and the
  // empty list removes those that are not selected or have nothing to show.
  return Object.entries(ROWS).flatMap(
    ([title, row]) => (facts.isSelected(title) && row(order, facts)) || [],
  );
}
