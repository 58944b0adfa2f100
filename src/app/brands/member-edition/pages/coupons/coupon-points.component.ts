import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PointsBoxComponent } from '../../../../member';
import { TessalyCurrencyPipe } from '../../../../shared/member/pipes/tessaly-currency.pipe';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** The points that the member can spend, and their rate. */
@Component({
  selector: 'app-coupon-points',
  imports: [DecimalPipe, IconComponent, TessalyCurrencyPipe, TranslatePipe],
  template: `
    <p class="side-by-side hint">
      {{ 'crm.reward.total-points' | translate }}
      @if (isCash) {
        <span class="rate money">
          <app-icon source="mat" name="star" size="14" />
          {{ context.crm?.pointToMoneyRatio | number: '1.0-1' }}&nbsp;P = {{ 1 | tessalyCurrency }}
        </span>
      }
    </p>
    <p>
      <b class="big-figure">{{ context.membership?.usablePoints ?? 0 }}</b>
      {{ 'crm.reward.points' | translate }}
      @if (isCash) {
        <span class="worth money"> = {{ worth | tessalyCurrency: true }}</span>
      }
    </p>
    <img src="assets/images/rdvohk/RDVO_Zelmo_Rewards_icon-01_White.png" alt="" />
  `,
  styles: `
    :host > img {
      top: calc(50% - 36px);
    }

    .rate {
      display: inline-flex;
      align-items: center;
      gap: var(--gap-tight);
      padding: 2px var(--gap-close);
      border-radius: var(--round-full);
      background: var(--member-soft);
      color: var(--member);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouponPointsComponent extends PointsBoxComponent {}
