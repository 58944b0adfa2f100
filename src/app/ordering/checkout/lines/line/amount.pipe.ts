import { inject, Pipe, type PipeTransform } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { PointDisplayPipe } from '../../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import type { Amount } from './line-styles';

/**
 * Money or points, as text. Rows are made anew at every change, so it takes the amount's two plain
 * members: a long cart then formats only what has changed.
 */
@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  private readonly context = inject(MainContext);
  private readonly priceDisplay = inject(PriceDisplayPipe);
  private readonly pointDisplay = new PointDisplayPipe();

  transform(value: number, unit: Amount['unit'] = 'money'): string {
    if (unit === 'points') return this.pointDisplay.transform(value);
    // No line may end between the sign and the figure.
    return this.priceDisplay.transform(value, true, this.context, false, '\u00a0');
  }
}
