/*
 * Flattens the sub-lists of a modifier group into one run of chips. The base class fills those
 * lists, judges the taps and emits them; here they are narrowed further by what is on offer at the
 * menu's time for the store.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ModifierItemSelectBase } from './modifier-item-select-base';

/** The modifiers of one group as chips; a plain listing while the menu is only looked at. */
@Component({
  selector: 'app-mitem-select-chips',
  imports: [IconComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  templateUrl: './mitem-select-chips.component.html',
  styleUrl: './mitem-select-chips.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MitemSelectChipsComponent extends ModifierItemSelectBase {
  private readonly menuManager = inject(MenuManager);

  protected get chips(): Item[] {
    return this.subLists.flat().filter((mitem) => this.isListed(mitem) && this.isOnOffer(mitem));
  }

  /**
   * Stricter than in the row list, which lowers down to 0: here included units stay. With a
   * `baseQty` of 1 the minus is there at quantity 2 and gone at 1.
   */
  protected override isLowerable(mitem: Item): boolean {
    return this.isSelected(mitem);
  }

  private isOnOffer(mitem: Item): boolean {
    const { store } = this.orderContext;
    return Item.isPublished(mitem, this.menuManager.getTime(store));
  }
}
