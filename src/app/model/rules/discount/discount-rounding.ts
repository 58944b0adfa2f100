import { MathUtil } from '../../math-util';
import type { MenuSettings } from '../../menu/menu-settings';

export function roundLineDiscount(amount: number, places: number, settings?: MenuSettings): number {
  switch (settings?.discountRoundMode) {
    case 'rounddown':
      return MathUtil.floor(amount, places);
    case 'roundup':
      return MathUtil.ceil(amount, places);
    default:
      return MathUtil.round(amount, places);
  }
}

/** A percentage of the base. A store may round the discount, or what is left to pay. */
export function percentOff(
  base: number,
  percent: number,
  precision: number,
  settings?: MenuSettings,
): number {
  const places = [settings?.discountRoundingPrecision, precision].find(Number.isFinite) ?? 1;
  const exact = (base * percent) / 100;
  switch (settings?.discountRoundMethod) {
    case 'round2discount':
      return roundHalfUp(exact, places);
    case 'round2net':
      return withoutNoise(base - roundHalfUp(base - exact, places));
    default:
      return exact;
  }
}

const withoutNoise = (amount: number) => MathUtil.round(amount, 9);

/** Unlike `MathUtil.round`, a half goes towards plus infinity. */
function roundHalfUp(amount: number, places: number): number {
  const factor = 10 ** places;
  return Math.round(withoutNoise(amount * factor)) / factor;
}
