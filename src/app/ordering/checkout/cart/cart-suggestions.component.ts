/*
 * Shows the suggested items as a sideways scrolling row of buttons and reports which one was
 * tapped. The list comes in ready-made through the input, already filtered by suggestionsFor. A
 * tap is first tracked and then emitted as a selection; nothing is added to the order here, which
 * is left to whoever listens.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import type { ItemSelection } from '../../../engine/selection/item-dialog-input';
import type { Item } from '../../../model/menu/item';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import type { Suggestions } from './suggestions';

/** A row of dishes that go well with the order. */
@Component({
  selector: 'app-cart-suggestions',
  imports: [IconComponent, ImgComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    <h3>{{ 'byod.components.cart.suggest' | translate }}</h3>
    <div class="scroll-x">
      @for (item of suggestions.items; track item.id) {
        <button type="button" (click)="itemClicked(item, $index)">
          <app-img class="pic" alt="" constrain="contain" ratio="1.5" [content]="item" />
          <span class="name clamp2">{{ item | i18n: context.userLang }}</span>
          <span class="foot">
            <span class="money">{{ item.price | priceDisplay: true : context }}</span>
            <span class="round"><app-icon source="mat" name="add" size="22" /></span>
          </span>
        </button>
      }
    </div>
  `,
  styleUrl: './cart-suggestions.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CartSuggestionsComponent {
  protected readonly context = inject(MainContext);
  private readonly analytics = inject(AnalyticsService);

  /**
   * The template reads the items without a check, so the host must render this component only when
   * there are suggestions. suggestionsFor gives undefined rather than an empty list.
   */
  @Input({ required: true }) suggestions!: Suggestions;
  @Output() readonly selected = new EventEmitter<ItemSelection>();

  protected itemClicked(item: Item, index: number): void {
    // All items come from one group, so the category and group of the whole list hold for each of
    // them. The rename matches the spelling that ItemSelection uses.
    const { category, itemGroup: itemgroup } = this.suggestions;
    // Positions are tracked from 1, while $index starts at 0: the first button reports 1.
    this.analytics.trackNewMayAlsoLike(index + 1, item);
    this.selected.emit({ category, itemgroup, item, type: 'add', isRecommend: true });
  }
}
