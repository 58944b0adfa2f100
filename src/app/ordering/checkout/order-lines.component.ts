/*
 * Supplies the lines of the current order, with a name and a summary of choices for each. The
 * texts are built on every read from the order and the guest's language, so they follow a change
 * of either.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PriceDisplayPipe } from '../../core/ui/pipes/amounts/price-display.pipe';
import { localized } from '../../core/util/localized';
import { linesOf } from '../../engine/cart/order-lines';
import { OrderItem } from '../../engine/models/order/order-item';
import { IconComponent } from '../../shared/pictures/icon.component';
import { OrderPageBase } from '../dialogs/base/order-page-base';

/** The lines of the running order. */
@Component({
  selector: 'app-order-lines',
  imports: [IconComponent, PriceDisplayPipe, TranslatePipe],
  templateUrl: './order-lines.component.html',
  styleUrl: './order-lines.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderLinesComponent extends OrderPageBase {
  /** Quantities can be changed, and choices made anew. */
  @Input({ transform: booleanAttribute }) editable = false;

  /**
   * Read from the order manager each time, so a replaced order shows without any copying here.
   */
  protected get lines(): OrderItem[] {
    return linesOf(this.orderManager.order);
  }

  protected nameOf(line: OrderItem): string {
    return localized(OrderItem.getMainItem(line), this.context.userLang);
  }

  /** What was chosen in a set, and the modifiers. */
  protected choicesOf(line: OrderItem): string {
    // The first item is left out. After it, a quantity of 0 means not chosen, and the two markers
    // keep an item out of the text.
    return line.items
      .slice(1)
      .filter(({ quantity }) => quantity > 0)
      .filter(({ marker }) => marker !== 'invisible' && marker !== 'no-receipt')
      .map((item) => {
        // Two teas, one soup and no sauce give "2 × Tea, Soup": a quantity is written only above
        // 1.
        const name = localized(item, this.context.userLang);
        return item.quantity > 1 ? `${item.quantity} × ${name}` : name;
      })
      .join(', ');
  }
}
