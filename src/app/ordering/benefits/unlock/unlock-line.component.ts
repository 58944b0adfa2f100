/*
 * Draws a row for each item in the first group of an order line, with its quantity and price, and
 * a pencil where the card's rule allows editing. The parent passes in the line and the rule, and
 * the component changes neither: a press on the pencil is only emitted, and acting on it is left
 * to the listener.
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
import type { OrderItem } from '../../../model/order/order-item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DishPictureComponent } from '../../menu/grid/card/dish-picture.component';
import type { CardRule } from './card-rules';

/** One unlocked line on a card: its main item alone, without its choices. */
@Component({
  selector: 'app-unlock-line',
  imports: [DishPictureComponent, IconComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    @for (item of line.groups[0]?.items; track item) {
      @let name = item | i18n: context.userLang;
      <div class="list-row">
        <app-dish-picture [item]="item" />
        <span class="grow">
          <b>{{ name }}</b>
          <small>
            @if (rule.mark === 'check') {
              <app-icon source="mat" name="check_circle" size="14" />
            } @else {
              <i></i>
            }
            {{ (item.quantity ?? 1) * line.quantity }}x
            @if (line.modifiable) {
              {{ item.price | priceDisplay: true : context }}
            }
          </small>
        </span>
        @if (rule.canEdit(line)) {
          <button
            type="button"
            class="icon-button soft"
            [attr.aria-label]="'byod.components.unlock-card.edit-line' | translate: { name }"
            (click)="edited.emit()"
          >
            <app-icon source="mat" name="edit" size="20" />
          </button>
        }
        <b class="row-end money">{{ line.total * line.quantity | priceDisplay: true : context }}</b>
      </div>
    }
  `,
  styleUrl: './unlock-line.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UnlockLineComponent {
  /**
   * Gives the language for the item's name and goes to the price pipe with both amounts.
   */
  protected readonly context = inject(MainContext);

  /**
   * A line without groups draws no row. Quantities multiply: an item quantity of 2 in a line of 3
   * reads 6x, and a missing item quantity counts as 1. The amount at the end is `total` times
   * `quantity`, so a total of 60 in a line of 2 shows 120.
   */
  @Input({ required: true }) line!: OrderItem;
  @Input({ required: true }) rule!: CardRule;
  /**
   * Carries no value, since the parent that bound the line knows which one is meant.
   */
  @Output() readonly edited = new EventEmitter<void>();
}
