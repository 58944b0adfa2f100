import { CurrencyPipe } from '@angular/common';
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { signApart } from './sign-apart';

/** What points are worth in money, at the rates that held when the screen was built. */
@Pipe({ name: 'pointToCash' })
export class PointToCashPipe implements PipeTransform {
  private readonly context = inject(MainContext);
  private readonly currencyPipe = new CurrencyPipe('en-US');

  /** Points are redeemed in multiples of this. */
  private factor = 1;
  /** How many stored units make one point. */
  private unit = 1;
  /** How many points make one unit of money. */
  private ratio = 1;

  constructor() {
    this.initCrmPoint();
  }

  transform(points: number | null | undefined): string {
    const amount = this.convertPointToAmount(this.roundToPointFactor(points ?? 0));
    const digits = this.calculateDisplayScale();
    const { currency } = this.context;
    return signApart(this.currencyPipe.transform(amount, currency, 'symbol-narrow', digits) ?? '');
  }

  /** Takes the member's own rates, else those of the loyalty programme. */
  initCrmPoint(): void {
    const { membership, crm } = this.context;
    this.factor = membership?.redeemPointFactor || crm?.redeemPointFactor || 1;
    this.ratio = membership?.pointToMoneyRatio || crm?.pointToMoneyRatio || 1;
    const unit = membership?.smallestPointsUnit ?? crm?.smallestPointsUnit ?? 1;
    this.unit = unit > 0 ? unit : 1;
  }

  /** The formatter's digits rule: one decimal place for each power of ten in the unit. */
  calculateDisplayScale(): string {
    const places = Math.max(0, Math.ceil(Math.log10(this.unit)));
    return `1.${places}-${places}`;
  }

  roundToPointFactor(points: number): number {
    return Math.floor(points / this.factor) * this.factor;
  }

  convertPointToAmount(points: number): number {
    return points / this.unit / this.ratio;
  }
}
