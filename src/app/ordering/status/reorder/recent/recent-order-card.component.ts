/*
 * Prepares a past order for its card: the rows of dishes, the number of pieces, and the ways to
 * the details and to a new order. linesOf gives the order's lines, and recentRows turns each into
 * rows by a style that is put together here from the platform, the member area and the order
 * context. The host listens for clicks on the entire card, but acts on them only in the wide form.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { BaseComponent } from '../../../../ui/base.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { CombineOrderStatusPipe } from '../../../../ui/pipes/order/combine-order-status.pipe';
import { TimeStringLabelPipe } from '../../../../ui/pipes/time-string-label.pipe';
import { isOff } from '../../banner-state';
import { linesOf } from '../../lines-of';
import { modePicture } from '../../mode-picture';
import { orderedAt } from '../../ordered-at';
import { StatusNames } from '../../progress/status-names';
import { Reordering } from '../reordering';
import { type RecentRow, recentRows, type RowStyle } from './recent-rows';

/** A past order in short, with the ways to its details and to ordering it again. */
@Component({
  selector: 'app-recent-order-card',
  imports: [
    CombineOrderStatusPipe,
    DateLocalePipe,
    IconComponent,
    LocaleStringPipe,
    PriceDisplayPipe,
    TimeStringLabelPipe,
    TranslatePipe,
  ],
  templateUrl: './recent-order-card.component.html',
  styleUrl: './recent-order-card.component.scss',
  host: { class: 'page-card', '[class.wide]': 'isWide', '(click)': 'cardClicked($event)' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecentOrderCardComponent extends BaseComponent {
  protected readonly reordering = inject(Reordering);
  private readonly orderContext = inject(OrderContext);
  protected readonly statusNames = inject(StatusNames);
  protected readonly modePicture = modePicture;
  protected readonly orderedAt = orderedAt;
  protected readonly isOff = isOff;

  @Input({ required: true }) order!: PlacedOrder;
  @Input() memberArea = false;

  /**
   * Read once at creation. The setting hides and the field offers, hence the negation.
   */
  protected readonly offersReorder = !this.settingManager.get('hideReorderButton');

  /** The member area's desktop form: the date stands in the foot, and the whole card is a link. */
  protected get isWide(): boolean {
    return this.memberArea && this.platformService.isDesktop();
  }

  protected get isCalled(): boolean {
    // A call number alone is not enough: an order that is pending, paying or called off does not
    // count as called.
    const { callNo, status } = this.order;
    return !!callNo && status !== 'pending' && status !== 'paying' && !isOff(status);
  }

  protected get rows(): RecentRow[] {
    const { platformService, orderContext } = this;
    // Counts only when the desktop test below fails, so whatever is neither desktop nor mobile is
    // treated as a tablet.
    const narrow = platformService.isMobile() ? 'mobile' : 'tablet';
    // The table and the hidden prices are those of the present order context, not of the past
    // order. Without a menu the prices stay.
    const style: RowStyle = {
      memberArea: this.memberArea,
      screen: platformService.isDesktop() ? 'desktop' : narrow,
      atTable: orderContext.isAtTable,
      hidesPrices: !!orderContext.menu?.settings?.hideOrderHistPrice,
    };
    return linesOf(this.order).flatMap((line) => recentRows(line, style));
  }

  protected getOrdeTotalQuantity(order: PlacedOrder): number {
    // Adds up pieces, not lines: lines of 2 and 1 make 3, and an order without lines makes 0.
    return linesOf(order).reduce((sum, { quantity }) => sum + quantity, 0);
  }

  protected cardClicked({ target }: Event): void {
    // Clicks on the card's buttons bubble up to the host too. Without this test, pressing a button
    // on a wide card would open the details as well; closest also catches a press on an icon
    // inside the button.
    const isOnButton = target instanceof Element && !!target.closest('button');
    if (this.isWide && !isOnButton) this.goOrderDetails(this.order);
  }

  protected goOrderDetails({ storeId, id }: PlacedOrder): void {
    // In the member area the list keeps its place in the browser's history, so that going back
    // leads to it. Elsewhere the details take that place.
    this.routingService.navigate(`/order/store/${storeId}/order/${id}`, {
      queryParams: { back: true },
      queryParamsHandling: 'replace',
      replaceUrl: !this.memberArea,
    });
  }
}
