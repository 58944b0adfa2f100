/*
 * Shows one store as a tile with its hours, whether it is closed or selected, and what is ordered
 * there. Init works all of this out once, from the store's clock, the directory's state and the
 * current order, so later changes in them do not show by themselves. A tap passes the store and
 * the mode to the directory service.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { storeClock } from '../../core/context/directory/store-clock';
import { DirectoryService } from '../../engine/directory/directory.service';
import { OrderManager } from '../../engine/order/order-manager';
import { sameId } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import { weekdayOf } from '../../model/rules/time/clock';
import { Store } from '../../model/store/store';
import { IconComponent } from '../../shared/pictures/icon.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { BaseComponent } from '../../ui/base.component';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { weekHours } from './details/week-hours';

/** A store as a tile, with what the guest has ordered there. A tap starts ordering there. */
@Component({
  selector: 'app-store-grid-card',
  imports: [IconComponent, ImgComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  templateUrl: './store-grid-card.component.html',
  styleUrl: './store-grid-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreGridCardComponent extends BaseComponent implements OnInit {
  private readonly directoryService = inject(DirectoryService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderManager = inject(OrderManager);

  @Input({ required: true }) store!: Store;
  @Input() mode?: OrderMode;

  selected = false;
  closed = false;
  openingHourDescription = '';
  /** Of the store's part of the order. */
  totalAmount = 0;
  totalItem = 0;

  ngOnInit(): void {
    const { store, context } = this;
    const zone = { timezone: store.timezone, brand: store.brand ?? context.brand };
    const now = storeClock(zone, this.timeService.getTime());
    const { storeId, mode } = this.directoryContext.state ?? {};
    // The total is filled in under this condition alone; in another mode it stays at 0. Two
    // missing modes count as equal.
    const isInMode = mode === this.mode;
    this.selected = isInMode && sameId(storeId, store.id);
    // Either sign is enough: the store's own flag, or a time outside its opening hours.
    this.closed = !!store.closed || !Store.isOpeningHours(store, now);
    this.setOpeningHour(weekdayOf(now));
    if (isInMode) this.setTotal();
  }

  setOpeningHour(today: number): void {
    const { openings } = this.store;
    const hours = weekHours(this.store, today).find(({ day }) => day === today);
    // Tested before the day's row, so "always" wins over a listed week. The text is translated
    // here and does not follow a later change of language. A store that is shut today matches
    // neither branch and keeps the empty text.
    if (!openings || openings.always) {
      this.openingHourDescription = this.t.instant('directory.cards.store-grid-card.always-open');
    } else if (hours) this.openingHourDescription = `${hours.open} - ${hours.close}`;
  }

  setTotal(): void {
    // If several parts of the order belong to this store, the last one counts. Without an order or
    // a matching part both totals become 0.
    const order = this.orderManager.order?.subs?.findLast(({ storeId }) =>
      sameId(storeId, this.store.id),
    );
    this.totalAmount = order?.grandTotal ?? 0;
    // Counts the entries of the order, not their quantities.
    this.totalItem = order?.orderitems.length ?? 0;
  }

  storeCardClicked(): void {
    void this.directoryService.selectStore(this.store, this.mode);
  }
}
