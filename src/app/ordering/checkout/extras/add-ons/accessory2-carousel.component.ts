/*
 * Lists the sections of add-ons that `Accessory2Service` offers and turns taps on their cards into
 * events for the parent. The sections are a snapshot, taken again only when an input changes, so
 * whoever changes the offer must also change `refreshKey`. A tap to add is checked first and ends
 * in either an event or a notice; a tap to remove is passed on unchecked.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import {
  type Accessory2Section,
  Accessory2Service,
} from '../../../../engine/cart/accessory2.service';
import { showCartNotice } from '../../../../engine/cart/cart-notices';
import { InventoryManager } from '../../../../engine/menu/inventory-manager';
import type { ItemSelection } from '../../../../engine/selection/item-dialog-input';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemTrackComponent } from './item-track.component';

/** The add-ons on offer, a track of cards for each category. It reports taps and changes nothing. */
@Component({
  selector: 'app-accessory2-carousel',
  imports: [
    IconComponent,
    ImgComponent,
    ItemTrackComponent,
    LocaleStringPipe,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './accessory2-carousel.component.html',
  styleUrl: './accessory2-carousel.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Accessory2CarouselComponent implements OnChanges {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  protected readonly context = inject(MainContext);
  protected readonly addOns = inject(Accessory2Service);
  protected readonly inventory = inject(InventoryManager);

  /** Each new value has the sections read again. */
  @Input({ required: true }) refreshKey = 0;
  @Output() readonly itemSelected = new EventEmitter<ItemSelection>();
  @Output() readonly itemRemoved = new EventEmitter<ItemSelection>();

  protected sections: Accessory2Section[] = [];

  /**
   * Angular calls this before the first drawing and then only when a bound value differs. Binding
   * the same key again does nothing, which is why `CheckoutExtras` counts it up.
   */
  ngOnChanges(): void {
    this.sections = this.addOns.getAvailableAccessory2Sections();
  }

  /**
   * A first check only: `CheckoutExtras.accessory2ItemSelected` asks again and also looks at the
   * stock, the main item and the size of the order.
   */
  protected itemClicked({ category, itemGroup }: Accessory2Section, item: Item): void {
    if (this.addOns.canAddAccessory2Item(category, item)) {
      const tap = { category, itemgroup: itemGroup, item };
      this.itemSelected.emit({ ...tap, type: 'add', isRecommend: false });
    } else {
      // The service gives just yes or no, so the reason is derived: if the total has been reached,
      // a limit must be in the way; otherwise the add-ons are still locked.
      const notice = this.addOns.isGrandTotalReached() ? 'itemMax' : 'addOnLocked';
      showCartNotice(this.dialogService, this.t, notice);
    }
  }

  /**
   * The order is not touched here. `CheckoutExtras.accessory2ItemRemoved` takes the unit out and
   * schedules a new calculation only if something was removed.
   */
  protected itemMinusClicked({ category, itemGroup }: Accessory2Section, item: Item): void {
    this.itemRemoved.emit({ category, itemgroup: itemGroup, item });
  }
}
