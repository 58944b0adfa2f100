/* Points are whole numbers in the back end's raw unit. Only the screen divides them. */

/** How a programme lets its members pay with points. */
export interface PointRules {
  /** Points are chosen in steps of this many. */
  step: number;
  /** The fewest that can be redeemed. */
  min: number;
  /** Raw points to one displayed point. */
  unit: number;
  /** Displayed points to one unit of money. */
  ratio: number;
}

interface PointSettings {
  redeemPointFactor?: number | null;
  redeemPointMin?: number | null;
  smallestPointsUnit?: number | null;
  pointToMoneyRatio?: number | null;
}

const positive = (value?: number | null) => (value && value > 0 ? value : 1);

/** A member's own values hold over the programme's, but for the minimum. */
export function pointRules(member?: PointSettings | null, crm?: PointSettings | null): PointRules {
  return {
    step: positive(member?.redeemPointFactor ?? crm?.redeemPointFactor),
    min: positive(crm?.redeemPointMin),
    unit: positive(member?.smallestPointsUnit ?? crm?.smallestPointsUnit),
    ratio: positive(member?.pointToMoneyRatio ?? crm?.pointToMoneyRatio),
  };
}

/** The number format that shows a single raw point. */
export function pointsDigitsInfo({ unit }: PointRules): string {
  const decimals = Math.max(0, Math.ceil(Math.log10(unit)));
  return `1.${decimals}-${decimals}`;
}

export function roundToPointFactor(points: number, { step }: PointRules): number {
  return Math.floor(points / step) * step;
}

export function stepUp(points: number, most: number, rules: PointRules): number {
  return Math.min(roundToPointFactor(points + rules.step, rules), most);
}

export function stepDown(points: number, rules: PointRules): number {
  return Math.max(roundToPointFactor(points - rules.step, rules), 0);
}

/** What the points will be worth. The back end has the last word. */
export function convertPointToAmount(points: number, total: number, rules: PointRules): number {
  return Math.min(points / rules.unit / rules.ratio, total);
}
