import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DELAYS } from '../../../../util/delays';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { MethodPipe } from '../../../../util/caching/method-pipe';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ModifierItemSelectBase } from './modifier-item-select-base';

/** A time in ms or a date text. */
type Bound = number | string | null | undefined;

/** The modifiers of one group as chips; a plain listing while the menu is only looked at. */
@Component({
  selector: 'app-mitem-select-chips',
  imports: [IconComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  templateUrl: './mitem-select-chips.component.html',
  styleUrl: './mitem-select-chips.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MitemSelectChipsComponent extends ModifierItemSelectBase {
  /** While true, what the chips report is their own start-up and not the guest's wish. */
  isStarting = true;

  /** A single-choice group reports a tap and a minus for each modifier that is included. */
  override initData(): void {
    super.initData();
    const { max, parentItems = [] } = this.mgroup;
    for (const mitem of parentItems.filter(({ baseQty }) => baseQty && max === 1)) {
      this.itemClicked.emit(mitem);
      this.minusClicked.emit(mitem);
    }
    this.isStarting = false;
  }

  /** Whether the device's clock lies within the bounds that are given. */
  @MethodPipe(DELAYS.chipWindowMemoLifetime)
  isShowItem(start: Bound, end: Bound): boolean {
    const now = Date.now();
    return (!start || new Date(start).getTime() <= now) && (!end || now <= new Date(end).getTime());
  }

  protected get chips(): Item[] {
    return this.classifyItemMap
      .flat()
      .filter((mitem) => this.isShowItem(mitem.start, mitem.end) && this.isListed(mitem));
  }

  /** The minus leaves when the chip is no longer chosen, and must not take the focus along. */
  protected takeOne(mitem: Item, chip: HTMLElement): void {
    this._minusClicked(mitem);
    if (!this.isSelected(mitem)) chip.focus();
  }
}
