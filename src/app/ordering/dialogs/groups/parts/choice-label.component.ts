import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { countsByWeight } from '../../../../engine/cart/group-choices';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/** What a row or tile says of a choice: its name, how much it counts, and what it costs extra. */
@Component({
  selector: 'app-choice-label',
  imports: [LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    <span class="name">{{ item | i18n: context.userLang }}</span>
    @if (weight > 1) {
      <small>{{
        'byod.components.mg-item-list.counts-as-n-items' | translate: { qty: weight }
      }}</small>
    }
    @if (isExtra || alwaysPriced) {
      <small class="money"
        >{{ isExtra ? '+' : '' }}{{ item.price | priceDisplay: true : context }}</small
      >
    }
  `,
  styleUrl: './choice-label.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChoiceLabelComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) item!: Item;
  @Input() group?: ItemGroup;
  @Input() hideZeroPrice = false;
  /** A hidden zero price loses only its plus sign, so that the tiles of a grid stay alike. */
  @Input() alwaysPriced = false;

  protected get weight(): number {
    return this.group && countsByWeight(this.group) ? (this.item.weighting ?? 0) : 0;
  }

  protected get isExtra(): boolean {
    return this.item.price > 0 || !this.hideZeroPrice;
  }
}
