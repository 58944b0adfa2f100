import { CurrencyPipe } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { signApart } from '../../../ui/pipes/amounts/sign-apart';

// prettier-ignore
const TWO_DECIMALS = ['SG', 'MY', 'TW', 'MO', 'US', 'CA', 'IN', 'AU', 'NZ', 'TH', 'MV', 'FR', 'DE', 'PH'];
const NO_DECIMALS = ['VN', 'KR', 'ID', 'JP'];

/** An amount in the brand's currency, without trailing zeros: "$ 12.5". */
@Pipe({ name: 'tessalyCurrency' })
export class TessalyCurrencyPipe implements PipeTransform {
  readonly context = inject(MainContext);
  readonly currencyPipe = new CurrencyPipe(inject(LOCALE_ID));

  transform(amount: number | string | null | undefined, wholeUnits = false): string {
    const { country, currency } = this.context;
    const decimals = wholeUnits ? 0 : mostDecimals(country?.toUpperCase());
    const digits = `1.0-${decimals}`;
    return signApart(this.currencyPipe.transform(amount, currency, 'symbol-narrow', digits) ?? '');
  }
}

function mostDecimals(country: string | undefined): number {
  if (!country || TWO_DECIMALS.includes(country)) return 2;
  return NO_DECIMALS.includes(country) ? 0 : 1;
}
