/*
 * Formats a price in US English notation and joins it to a currency sign. Decimals and the hiding
 * of zero prices depend on settings read at each call; the sign comes from the source passed in,
 * its side from a table.
 */
import { formatNumber } from '@angular/common';
import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';

/** Whatever knows the currency sign: a context, or a record with a store. */
export interface CurrencySource {
  currencySign?: string | null;
  store?: { currencySign?: string | null } | null;
}

const BEFORE = 0;
const HIDDEN = 1;
const AFTER = 2;

/** A price with its currency sign: "$ 12.50". */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'priceDisplay' })
export class PriceDisplayPipe implements PipeTransform {
  private readonly settingManager = inject(SettingManager);

  /** Where a sign stands; any other stands before the number. */
  readonly signPositions: Record<string, number | undefined> = {
    $: BEFORE,
    '¥': BEFORE,
    S$: BEFORE,
    RM: BEFORE,
    Rp: BEFORE,
    '€': AFTER,
  };

  transform(
    value?: number | string | null,
    showSign = true,
    context?: CurrencySource | null,
    hideZero = false,
    separator = ' ',
  ): string {
    value ??= 0;
    // A missing price has become 0 by now, so it is hidden as well.
    if (hideZero && value === 0 && this.settingManager.get('menu.hideZeroItemPrice')) {
      return '';
    }
    const places = Math.trunc(this.settingManager.get('itemPricePrecision', -1));
    // With 2 places 12.5 becomes "12.50"; without a setting the formatter's default of at most
    // three decimals turns 0.1234 into "0.123".
    const digits = places >= 0 ? `1.${places}-${places}` : undefined;
    const amount = formatNumber(Number(value) || 0, 'en-US', digits);

    // An empty sign on the context does not fall through to the store's; it ends as "$".
    const sign = (context?.currencySign ?? context?.store?.currencySign) || '$';
    const position = this.signPositions[sign];
    if (!showSign || position === HIDDEN) return amount;
    return (position === AFTER ? [amount, sign] : [sign, amount]).join(separator);
  }
}
