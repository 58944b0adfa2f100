/** Sums and differences of amounts carry binary noise; nothing beyond this place is money. */
const SIGNIFICANT_PLACES = 9;

/** Moves the decimal point in the number's text, where multiplying would bring new noise. */
function shift(amount: number, places: number): number {
  const [digits, exponent = 0] = String(amount).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

function toPlaces(amount: number, places: number, toWhole: (units: number) => number): number {
  if (!Number.isFinite(amount)) return amount;
  const units = shift(Number(amount.toFixed(SIGNIFICANT_PLACES)), places);
  return shift(toWhole(units), -places);
}

const halfAwayFromZero = (units: number) => Math.sign(units) * Math.round(Math.abs(units));

/** Rounding of money: of the decimal number that was meant, not of its binary neighbour. */
export const MathUtil = {
  /** To the nearest; a half goes away from 0. */
  round: (amount: number, places: number) => toPlaces(amount, places, halfAwayFromZero),
  /** Towards minus infinity. */
  floor: (amount: number, places: number) => toPlaces(amount, places, Math.floor),
  /** Towards plus infinity. */
  ceil: (amount: number, places: number) => toPlaces(amount, places, Math.ceil),
  /** To the nearest 5 in the last place: 0.05 with two places, 0.5 with one. */
  roundToNearest5: (amount: number, places: number) =>
    toPlaces(amount, places, (units) => halfAwayFromZero(units / 5) * 5),
};
