/*
 * Renders the banner at the top of an order's page: icon, headline, time and place of the order,
 * and a further message if the translations have one. getPaymentStatus combines the order's status
 * and reduces it to a single banner state, from which the icon, the style class and the headline
 * all follow, so they cannot disagree. Nothing is stored; the order input is read again at each
 * check of the template.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isAtTable } from '../../../../model/order/order-mode';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { CombineOrderStatusPipe } from '../../../../ui/pipes/order/combine-order-status.pipe';
import { TimeStringLabelPipe } from '../../../../ui/pipes/time-string-label.pipe';
import { translationOf } from '../../../../ui/pipes/translation-of';
import { type BannerState, bannerState } from '../../banner-state';
import { orderedAt } from '../../ordered-at';

/**
 * Typed over all banner states, so a new state does not compile until it has an icon here.
 */
const ICONS: Record<BannerState, string> = {
  success: 'check_circle_outline',
  paid: 'check_circle_outline',
  pending: 'hourglass_top',
  failed: 'close',
  cancelled: 'close',
};

const TEXTS = 'byod.components';

/** Tells at a glance where an order stands, and when it was placed. */
@Component({
  selector: 'app-order-status-header',
  imports: [IconComponent, TimeStringLabelPipe, TranslatePipe],
  template: `
    @let state = getPaymentStatus();
    <div class="banner" [class]="state" [class.at-table]="order.type === 'byod'">
      @if (order.type !== 'byod') {
        <app-icon source="mat" size="40" [name]="icons[state]" />
      }
      <div class="words grow">
        <h2 aria-live="polite">{{ headline(state) | translate }}</h2>
        <p class="hint">
          <span>{{ 'byod.components.order-card.ordered-time' | translate }}</span>
          {{ orderedAt(order) | timeStringLabel }}&nbsp; {{ order.business }}
        </p>
      </div>
    </div>
    @if (subMessage) {
      <p class="sub-message">{{ subMessage }}</p>
    }
  `,
  styleUrl: './order-status-header.component.scss',
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderStatusHeaderComponent {
  private readonly t = inject(TranslateService);
  /**
   * Called from code and not in the template, so it needs a provider; an entry under imports would
   * not supply it.
   */
  private readonly combinedStatus = inject(CombineOrderStatusPipe);
  protected readonly icons = ICONS;
  protected readonly orderedAt = orderedAt;

  @Input({ required: true }) order!: PlacedOrder;

  /**
   * For a membership order that is paid, the full key becomes
   * byod.components.membership-order-status.paid.
   */
  protected get orderStatusKey(): string {
    const { type } = this.order;
    if (isAtTable(type)) return `${TEXTS}.order-card`;
    return `${TEXTS}.${type === 'membership' ? 'membership-order-status' : 'order-status'}`;
  }

  protected headline(state: BannerState): string {
    const { payment, type } = this.order;
    // The hotel gets its money when the guest leaves.
    const isOnRoom = state === 'paid' && payment === 'pms' && !isAtTable(type);
    // Only the paid state is reworded: a pending or failed order with pms keeps the usual text for
    // its type.
    return isOnRoom ? `${TEXTS}.order-status.on-room` : `${this.orderStatusKey}.${state}`;
  }

  /** Only a brand's own texts have one. */
  protected get subMessage(): string | undefined {
    return translationOf(this.t, `${TEXTS}.order-status.sub-message`);
  }

  getPaymentStatus(): BannerState {
    return bannerState(this.combinedStatus.transform(this.order));
  }
}
