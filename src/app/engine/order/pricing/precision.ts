import { MathUtil } from '../../../model/math-util';
import type { Terms } from './terms';

/** Currencies, by their first two letters, that are billed to the cent. All others get one place. */
const BILLED_IN_CENTS = new Set(['SG', 'MY', 'CN', 'US', 'CA', 'AU', 'EU']);

const TRIMMERS = new Map([
  ['rounddown', MathUtil.floor],
  ['roundup', MathUtil.ceil],
  ['roundhalfup', MathUtil.round],
  ['roundtonear5', MathUtil.roundToNearest5],
]);

export function currencyPlaces(currency?: string | null): number {
  return BILLED_IN_CENTS.has(currency?.slice(0, 2) ?? '') ? 2 : 1;
}

/** The decimal places of taxes: those of the trimmed bill, else the currency's. */
export function taxPlaces(terms: Terms): number {
  return terms.settings.checkoutTrimDecimals ? trimPlaces(terms) : currencyPlaces(terms.currency);
}

/** An amount to pay: trimmed where the store asks for it, else rounded for the currency. */
export function payable(amount: number, terms: Terms): number {
  const { checkoutTrimDecimals, checkoutTrimDecimalsMode: mode } = terms.settings;
  if (!checkoutTrimDecimals || !mode) return MathUtil.round(amount, currencyPlaces(terms.currency));
  if (!TRIMMERS.has(mode)) console.warn('invalid checkoutTrimDecimalsMode setting', terms.settings);
  return trim(amount, terms);
}

/** Applies the store's trimming mode and place, whether or not trimming is switched on. */
export function trim(amount: number, terms: Terms): number {
  const trimmer = TRIMMERS.get(terms.settings.checkoutTrimDecimalsMode ?? '') ?? MathUtil.round;
  return trimmer(amount, trimPlaces(terms));
}

/** Anything but a number counts as 0. */
export function safeNumber(value: unknown): number {
  return Number(value) || 0;
}

function trimPlaces({ settings, currency }: Terms): number {
  const place = settings.checkoutTrimDecimalsPlace;
  return typeof place === 'number' ? place : currencyPlaces(currency);
}
