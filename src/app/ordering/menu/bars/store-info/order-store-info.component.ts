import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../../model/order/order-mode';
import type { Store } from '../../../../model/store/store';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import type { Article } from '../../actions/entry-articles';
import { hasSameHours } from '../../panels/opening-hours/opening-hours';

const ORDERING_OPTIONS: { mode: OrderMode; icon: string; label: string }[] = [
  { mode: 'takeaway', icon: 'local_mall', label: 'byod.components.order-store-info.takeaway' },
  { mode: 'delivery', icon: 'delivery_dining', label: 'byod.components.order-store-info.delivery' },
];

/** The card that introduces a store of a group, above its menu. */
@Component({
  selector: 'app-order-store-info',
  imports: [IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './order-store-info.component.html',
  styleUrl: './order-store-info.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderStoreInfoComponent extends OrderPageBase {
  @Input() store?: Store | null;
  @Input() restaurantInfo?: readonly Article[] | null;

  /** True when the guest turns to the restaurant information, false when back to the menu. */
  @Output() readonly mode = new EventEmitter<boolean>();

  /** The value last emitted on `mode`. */
  ordering = false;

  /** Whether the store has the same hours on all days. */
  get everyday(): boolean {
    const days = this.store?.openings?.weekdays ?? [];
    return days.length > 0 && days.every((day) => hasSameHours(day, days[0]));
  }

  protected get options() {
    return ORDERING_OPTIONS.filter(({ mode }) => this.store?.modes?.includes(mode));
  }

  restaurantInfoClicked(): void {
    this.ordering = true;
    this.mode.emit(true);
  }

  orderingClicked(): void {
    this.ordering = false;
    this.mode.emit(false);
  }
}
