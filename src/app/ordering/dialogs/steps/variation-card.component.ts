/*
 * Holds what one variation's card is given to show, and reports when it is chosen. The class keeps
 * no state of its own and decides nothing: whether the card is chosen or sold out comes from the
 * parent through the inputs.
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
import { OrderContext } from '../../../core/context/order/order-context';
import { ItemPricePipe } from '../../../core/ui/pipes/item-price.pipe';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import { PriceDisplayPipe } from '../../../core/ui/pipes/price-display.pipe';
import type { Item } from '../../../engine/models/menu/item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';

/** One size or kind of the item, on the first step. */
@Component({
  selector: 'app-variation-card',
  imports: [
    IconComponent,
    ImgComponent,
    ItemPricePipe,
    LocaleStringPipe,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './variation-card.component.html',
  styleUrl: './variation-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VariationCardComponent {
  protected readonly context = inject(MainContext);
  protected readonly orderContext = inject(OrderContext);

  /**
   * Being required, it has to be bound wherever the card is used, which is why it can be declared
   * without an initial value.
   */
  @Input({ required: true }) item!: Item;
  @Input() picture?: string;
  @Input() chosen = false;
  @Input() soldOut = false;
  @Input() hidePrice = false;
  /**
   * Carries no value, so the listener has to know which item the card stands for.
   */
  @Output() readonly choose = new EventEmitter<void>();
}
