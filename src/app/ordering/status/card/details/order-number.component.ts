import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { CombineOrderStatusPipe } from '../../../../ui/pipes/order/combine-order-status.pipe';
import { bannerState, isOff } from '../../banner-state';
import { modePicture } from '../../mode-picture';
import { StatusNames } from '../../progress/status-names';

/** A shop without a counter calls no number and scans no code. */
export function isVirtualWebStore({ type, store }: PlacedOrder): boolean {
  return type === 'web' && !!store?.virtual;
}

/** Nor is the number of an order called that was called off. */
export function isShowCallNumber(order: PlacedOrder): boolean {
  return !!order.callNo && !isVirtualWebStore(order) && !isOff(order.status);
}

/** The number by which the guest gets the order, with the order's mode beside it. */
@Component({
  selector: 'app-order-number',
  imports: [CombineOrderStatusPipe, TranslatePipe],
  template: `
    @let orderNo = 'byod.components.order-card.order-no' | translate: { orderNo: order.orderNo };
    @let orderNoLabel = 'byod.components.order-card.order-num-remind' | translate;
    @let hasOrderNo = order.orderNo && order.status !== 'paying';
    @if (!large) {
      <img class="pic" alt="" [src]="modePicture(order.type)" />
    }
    <div class="grow">
      @if (isCalled) {
        <p class="soft">{{ 'byod.components.order-card.listen-to-call-remind' | translate }}</p>
        <b class="called">{{ order.callNo }}</b>
        @if (withOrderNo && hasOrderNo) {
          <p class="hint">{{ orderNoLabel }} {{ orderNo }}</p>
        }
      } @else if (hasOrderNo) {
        <p class="soft">{{ orderNoLabel }}</p>
        <b>{{ orderNo }}</b>
      } @else if (order.type === 'checkout' && order.spot) {
        <!-- A bill gets its number when it is paid. -->
        <p class="soft">{{ 'byod.components.order-card.table-no' | translate }}</p>
        <b>{{ order.spot }}</b>
      }
    </div>
    <div class="marks">
      @if (order.type) {
        <span class="badge plain">{{ 'byod.modes.' + order.type | translate }}</span>
      }
      @if (!large && (order | combineOrderStatus); as status) {
        @let state = bannerState(status);
        <span
          class="badge"
          role="status"
          [class.done]="state === 'success' || state === 'paid'"
          [class.wait]="state === 'pending'"
        >
          {{ statusNames.of(status, order) }}
        </span>
      }
    </div>
  `,
  styleUrl: './order-number.component.scss',
  host: { '[class.large]': 'large' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderNumberComponent {
  protected readonly statusNames = inject(StatusNames);
  protected readonly bannerState = bannerState;
  protected readonly modePicture = modePicture;

  @Input({ required: true }) order!: PlacedOrder;
  /** To be read across a counter. The small form, for lists, tells the status too. */
  @Input() large = false;
  /** Shows the order number below a call number. */
  @Input() withOrderNo = false;

  protected get isCalled(): boolean {
    return isShowCallNumber(this.order);
  }
}
