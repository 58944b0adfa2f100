import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../../model/menu/item';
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
  protected get chips(): Item[] {
    return this.subLists.flat().filter((mitem) => this.isListed(mitem) && this.isOnOffer(mitem));
  }

  protected override isLowerable(mitem: Item): boolean {
    return this.isSelected(mitem);
  }

  /** By the device's clock, and also by the server's where the modifier has both bounds. */
  private isOnOffer({ start, end }: Item): boolean {
    const clocks = [Date.now(), ...(start && end ? [this.timeService.getTime()] : [])];
    return clocks.every(
      (now) =>
        (!start || new Date(start).getTime() <= now) && (!end || now <= new Date(end).getTime()),
    );
  }
}
