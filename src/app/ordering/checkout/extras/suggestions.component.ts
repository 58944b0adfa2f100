import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { ItemTrackComponent } from './add-ons/item-track.component';
import { CheckoutExtras } from './checkout-extras';

/** The dishes that the menu recommends beside an order. */
@Component({
  selector: 'app-checkout-suggestions',
  imports: [ImgComponent, ItemTrackComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    <h3>{{ 'byod.components.cart.suggest' | translate }}</h3>
    <app-item-track>
      @for (suggestion of extras.upSellItems; track suggestion) {
        @let quantity = orderManager.getQuantity(suggestion.item);
        <button
          type="button"
          class="item"
          [class.chosen]="quantity"
          (click)="extras.itemClicked(suggestion)"
        >
          <app-img class="pic" alt="" [content]="suggestion.item" />
          <span class="name clamp2">{{ suggestion.item | i18n: context.userLang }}</span>
          <span class="money">{{ suggestion.item.price | priceDisplay: true : context }}</span>
          @if (quantity) {
            <b class="round on corner">{{ quantity }}</b>
          }
        </button>
      }
    </app-item-track>
  `,
  styleUrl: './suggestions.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SuggestionsComponent {
  protected readonly context = inject(MainContext);
  protected readonly orderManager = inject(OrderManager);
  protected readonly extras = inject(CheckoutExtras);
}
