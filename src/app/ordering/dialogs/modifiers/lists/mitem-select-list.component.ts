import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../../model/menu/item';
import { QuantityButtonsComponent } from '../../../../shared/forms/quantity-buttons.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { MethodPipe } from '../../../../util/caching/method-pipe';
import { DELAYS } from '../../../../util/delays';
import { ModifierItemSelectBase } from './modifier-item-select-base';

/** The modifiers of one group as rows, each with its extra charge and its quantity. */
@Component({
  selector: 'app-mitem-select-list',
  imports: [LocaleStringPipe, PriceDisplayPipe, QuantityButtonsComponent, TranslatePipe],
  templateUrl: './mitem-select-list.component.html',
  styleUrl: './mitem-select-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MitemSelectListComponent extends ModifierItemSelectBase {
  /** Shows only what is chosen. */
  @Input() collapsed = false;

  protected rowsOf(subList: Item[]): Item[] {
    return subList.filter(
      (mitem) => this.isListed(mitem) && (!this.collapsed || this.isSelected(mitem)),
    );
  }

  /** Whose name the row shows. Half-way between the halves of a pair, neither name is true. */
  protected namesake(mitem: Item, quantity: number): Item | null {
    const partner = quantity < mitem.baseQty && this.getAbsentItemName(mitem);
    if (!partner) return mitem;
    return quantity === 0 ? partner : null;
  }

  /** An included modifier shows what its extra units cost, any other the price of one. */
  protected chargeOf({ price, baseQty }: Item, quantity: number): number {
    return baseQty ? Math.max(0, price * (quantity - baseQty)) : price;
  }

  protected override isLowerable(mitem: Item): boolean {
    return this.getQuantity(mitem) > 0;
  }

  /** The other half of the modifier's pair. */
  @MethodPipe(DELAYS.partnerMemoLifetime)
  private getAbsentItemName(mitem: Item): Item | undefined {
    return this.mdBuilder?.findAbsentItemByAbsentid(mitem, this.mgroup.items);
  }
}
