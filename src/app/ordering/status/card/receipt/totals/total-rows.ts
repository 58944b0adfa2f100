/** The sums at the foot of a receipt, in their order. */
import type { TaxLists } from '../../../../../engine/order/pricing/tax-lists';
import { isAtTable } from '../../../../../model/order/order-mode';
import type { PlacedOrder, PlacedTax } from '../../../../../model/order/placed-order';
import { localized } from '../../../../../util/localized';
import { paymentLabel } from '../payment-label';

export interface TotalFacts {
  taxes: TaxLists;
  showsPrices: boolean;
  language?: string;
  text(key: string): string;
  price(amount: number | undefined): string;
  points(amount: number): string;
  /** The name of a store of the food court. */
  storeName(tax: PlacedTax): string;
  /** Whether the layout wants the row of that name. */
  isSelected(title: string): boolean;
}

export interface TotalLine {
  label: string;
  value?: string;
  look?: 'total' | 'tax' | 'points' | 'note';
  /** The line opens and closes a list of taxes. */
  fold?: { isOpen: boolean; toggle(): void };
}

type Nothing = false | 0 | '' | undefined;
type Row = (order: PlacedOrder, facts: TotalFacts) => TotalLine | TotalLine[] | Nothing;

const key = (name: string) => `byod.components.order-card.${name}`;

/** A row that shows when its amount is above zero. */
function amount(
  label: string,
  member: 'handling' | 'service' | 'discount' | 'tips',
  sign = '',
): Row {
  return ({ [member]: value = 0 }, { text, price }) =>
    value > 0 && { label: text(key(label)), value: sign + price(value) };
}

function taxLines(order: PlacedOrder, taxes: PlacedTax[], facts: TotalFacts): TotalLine[] {
  return taxes.map((tax) => {
    const store = order.subs?.length && facts.storeName(tax);
    const label = [store, tax.name].filter(Boolean).join(' - ');
    return { label, value: `(${facts.price(tax.amount)})`, look: 'tax' };
  });
}

function pointsOf({ type, detail }: NonNullable<PlacedOrder['payments']>[number]) {
  return type === 'points' && (detail?.usedPoints || detail?.quantity);
}

/** By the name with which a layout selects them. */
const ROWS: Record<string, Row> = {
  paymentMethod({ type, total = 0, payment, subpay, extra }, { text }) {
    if (isAtTable(type) || type === 'pos' || total <= 0) return false;
    if (extra?.paymentDisplay) return { label: text(extra.paymentDisplay) };
    const method = paymentLabel({ payment, subpay });
    return method && { label: text(key('payment-method')), value: text(method) };
  },

  points: ({ usedPointsForItem: used }, { text, points }) =>
    !!used && { label: text(key('points')), value: points(used), look: 'points' },

  subtotal({ total }, { taxes, showsPrices, text, price }) {
    const holdsTaxes = taxes.taxType === 'inclusive' || taxes.taxType === 'mixed';
    const words = holdsTaxes ? ['sub-total', 'tax-inclusive'] : ['sub-total'];
    const fold = {
      isOpen: taxes.inclusiveTaxExpandState,
      toggle: () => taxes.expandInclusiveTax(),
    };
    return {
      label: words.map((word) => text(key(word))).join(' '),
      value: price(total),
      ...(showsPrices && taxes.inclusiveTaxCanExpand && { fold }),
    };
  },

  inclusiveTax(order, facts) {
    const { inclusiveTaxes, inclusiveTaxExpandState } = facts.taxes;
    return facts.showsPrices && inclusiveTaxExpandState && taxLines(order, inclusiveTaxes, facts);
  },

  exclusiveTax(order, facts) {
    const { taxes, text, price } = facts;
    if (!facts.showsPrices || !taxes.exclusiveTaxes.length) return false;
    const fold = {
      isOpen: taxes.exclusiveTaxExpandState,
      toggle: () => taxes.expandExclusiveTax(),
    };
    const head = {
      label: text(key('tax')),
      value: order.tax ? price(order.tax) : '',
      ...(taxes.exclusiveTaxCanExpand && { fold }),
    };
    return fold.isOpen ? [head, ...taxLines(order, taxes.exclusiveTaxes, facts)] : head;
  },

  shipping({ shipping = 0, type, takeout, address, pickupStore }, { text, price }) {
    const isCatering = type === 'catering';
    const labels = [
      (type === 'delivery' || (isCatering && address)) && text(key('delivery-charge')),
      (takeout || (isCatering && pickupStore)) && text(key('pick-up-charge')),
    ];
    return shipping > 0 && { label: labels.filter(Boolean).join(' / '), value: price(shipping) };
  },

  pickUpCharge: amount('pick-up-charge', 'handling'),

  totalPoints({ payments }, { text, price, isSelected }) {
    const part = payments?.findLast(({ type, detail }) => type === 'points' && detail);
    // A waived part stands below the total; here too, it would seem to be taken off twice.
    if (!part || (part.waivePayment && isSelected('waivePayments'))) return false;
    const used = pointsOf(part);
    const label = `${text(key('used-point'))} (${used})`;
    return !!used && { label, value: `-${price(Number(part.detail?.total))}` };
  },

  serviceCharge: amount('service-charge-amount', 'service'),
  discount: amount('discount', 'discount', '-'),
  tips: amount('tips', 'tips'),

  total: ({ grandTotal }, { text, price }) => ({
    label: text(key('total')),
    value: price(grandTotal),
    look: 'total',
  }),

  // The details of these two modes have shown it already.
  note: ({ note, type }, { text }) =>
    !!note &&
    !['dinein', 'takeaway'].includes(type ?? '') && {
      label: text(key('note')),
      value: note,
      look: 'note',
    },

  waivePayments: ({ payments = [] }, { language, text, price }) =>
    payments
      .filter(({ waivePayment }) => waivePayment)
      .map((part) => {
        const name = localized(part, language) || text(key(`waive-payment.${part.type}`));
        const used = pointsOf(part);
        return {
          label: used ? `${name} (${used})` : name,
          value: `-${price(part.detail?.amount)}`,
        };
      }),
};

/** The lines of the rows that are selected. */
export function totalLines(order: PlacedOrder, facts: TotalFacts): TotalLine[] {
  return Object.entries(ROWS).flatMap(
    ([title, row]) => (facts.isSelected(title) && row(order, facts)) || [],
  );
}
