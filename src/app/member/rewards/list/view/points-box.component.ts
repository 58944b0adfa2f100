import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import { listsFeature } from '../../../../model/features';
import { TessalyCurrencyPipe } from '../../../../shared/member/pipes/tessaly-currency.pipe';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';

/** The member's points, with what they are worth and how long they last. */
@Component({
  selector: 'app-points-box',
  imports: [DateLocalePipe, DecimalPipe, TessalyCurrencyPipe, TranslatePipe],
  template: `
    @let membership = context.membership;
    <p class="hint">
      {{ 'crm.reward.total-points' | translate }}{{ isCash ? ',' : '' }}
      @if (isCash) {
        <span class="money">
          {{ context.crm?.pointToMoneyRatio | number: '1.0-1' }}&nbsp;P = {{ 1 | tessalyCurrency }}
        </span>
      }
    </p>
    <p>
      <b class="big-figure">{{ membership?.points ?? 0 }}</b>
      @if (isCash) {
        <span class="worth money"> = {{ worth | tessalyCurrency: true }}</span>
      }
    </p>
    @if (membership?.pointsExpire; as day) {
      <p class="hint">
        {{ 'crm.reward.expiry-date' | translate }}:
        {{ day | dateLocale: context.userLang : 'mediumDate' : context.brand?.timezone }}
      </p>
    }
    <img src="assets/images/rdvohk/RDVO_Zelmo_Rewards_icon-01_White.png" alt="" />
  `,
  host: { class: 'balance-card' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PointsBoxComponent {
  protected readonly context = inject(MemberContext);

  protected get isCash(): boolean {
    return listsFeature(this.context.crm, 'point-as-cash');
  }

  protected get worth(): number {
    return (this.context.membership?.usablePoints ?? 0) / this.getPointToMoneyRatio();
  }

  private getPointToMoneyRatio(): number {
    const { membership, crm } = this.context;
    return membership?.pointToMoneyRatio || crm?.pointToMoneyRatio || 1;
  }
}
