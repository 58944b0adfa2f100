/** The wallet counts in units. One is worth 10 to the power of minus `places` in money. */
import { MathUtil } from '../../model/math-util';

type Places = number | string | null | undefined;

/** The worth of a unit; 0 when it is not known. */
export function ecreditRatio(places: Places): number {
  return isKnown(places) ? Number(`1e${-Number(places)}`) : 0;
}

/** What the units cost. */
export function priceOfUnits(units: number, places: Places): number {
  return isKnown(places) ? MathUtil.round(units * ecreditRatio(places), Number(places)) : 0;
}

/** The units for that much money; 0 when their worth is not known. */
export function unitsForPrice(price: number, places: Places): number {
  return isKnown(places) ? Math.round(price / ecreditRatio(places)) : 0;
}

function isKnown(places: Places): boolean {
  return places != null && places !== '';
}
