import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  type DoCheck,
  inject,
  Input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { Id } from '../../../model/id';
import type { Order } from '../../../model/order/order';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SubStoreNamePipe } from '../../../ui/pipes/order/sub-store-name.pipe';
import { type LineBlock, lineBlocks } from './line-rows';
import { LineButtonsComponent } from './line/line-buttons.component';
import type { LinesView } from './line/line-styles';
import { OrderLineComponent } from './line/order-line.component';

/**
 * The lines of an order, under their stalls' names in a food court, and the gifts that go with it.
 * A tap brings several checks of the page, and the list may be long: it is drawn only after a change.
 */
@Component({
  selector: 'app-line-list',
  imports: [
    IconComponent,
    LineButtonsComponent,
    LocaleStringPipe,
    OrderLineComponent,
    SubStoreNamePipe,
    TranslatePipe,
  ],
  templateUrl: './line-list.component.html',
  styleUrl: './line-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineListComponent implements DoCheck {
  protected readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly coupons = inject(DigitalCouponService);
  private readonly cd = inject(ChangeDetectorRef);

  @Input({ required: true }) order!: Order;
  @Input({ required: true }) view!: LinesView;
  /** The lines have their buttons. The host then provides `LineControls`. */
  @Input() editable = false;

  protected blocks: LineBlock[] = [];
  private drawnFrom: unknown[] = [];

  /** Each pricing brings the summary new lines, which must not look like a change. */
  protected get isLive(): boolean {
    return this.view === 'cart' || this.view === 'list';
  }

  ngDoCheck(): void {
    const sources = this.sources();
    if (sources.every((source, at) => source === this.drawnFrom[at])) return;
    this.drawnFrom = sources;
    this.blocks = lineBlocks(this.order, this.view);
    this.cd.markForCheck();
  }

  /** The minutes that a stall needs. */
  protected waitingTime(storeId: Id): number | undefined {
    if (this.view === 'list') return undefined;
    return this.orderContext.getOrderByStoreId(storeId)?.meta?.displayWaitingTime;
  }

  /** Lines are changed in place, but each change gives the order a new `uuid`. */
  private sources(): unknown[] {
    const { uuid, orderitems, subs, gifts, grandTotal } = this.order;
    // A restored cart has its old `uuid` back. The grand total decides on an add-on's plus.
    const ofOrder = [uuid, orderitems, orderitems.length, subs, gifts, grandTotal];
    return [...ofOrder, this.coupons.selectedOffers, this.context.userLang];
  }
}
