interface Benefit {
  currency?: string | null;
  currencySign?: string | null;
  savingMoney?: number;
  realPay?: number;
}

const USUAL_SAVING = 5;

/** The values for a brand's own text about a top-up. Ours uses none: only the back end knows the price. */
export function getTopUpBenefit(
  item: Benefit,
  price: number,
  { currency, currencySign }: Pick<Benefit, 'currency' | 'currencySign'>,
): Benefit {
  const savingMoney = item.savingMoney || USUAL_SAVING;
  return {
    currencySign: item.currencySign || currencySign,
    currency: item.currency || currency,
    savingMoney,
    realPay: item.realPay || Math.max(0, price - savingMoney),
  };
}
