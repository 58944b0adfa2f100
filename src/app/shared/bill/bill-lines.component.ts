/*
 * Draws the bill lines it is given, with pipes for prices, points and sub-store names, and with
 * the main context at hand for its template. UsesPatterns is attached to the host element by the
 * component itself, so a page that places it need not add that.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import type { BillLine } from '../../engine/order/pricing/bill-lines';
import { PointDisplayPipe } from '../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { SubStoreNamePipe } from '../../ui/pipes/order/sub-store-name.pipe';
import { IconComponent } from '../pictures/icon.component';
import { ImgComponent } from '../pictures/img.component';
import { UsesPatterns } from '../styles/patterns/uses-patterns.directive';

/** Draws lines of a bill, at the checkout as on a receipt. */
@Component({
  selector: 'app-bill-lines',
  imports: [IconComponent, ImgComponent, PointDisplayPipe, PriceDisplayPipe, SubStoreNamePipe],
  templateUrl: './bill-lines.component.html',
  styleUrl: './bill-lines.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BillLinesComponent {
  /**
   * Protected, because a template may read it but other classes may not.
   */
  protected readonly context = inject(MainContext);

  /**
   * The empty default just satisfies the type, since the compiler insists on a binding.
   */
  @Input({ required: true }) lines: readonly BillLine[] = [];
}
