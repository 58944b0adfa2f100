/*
 * Presents the coupon or reward held by the RewardDetail of the surrounding page, which has to
 * provide and open it first. The getters derive layout, picture, end date, description and buttons
 * from its variant and facts at every read, so nothing is cached here and a change shows at the
 * next change detection.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { TrustHtmlPipe } from '../../../shared/member/pipes/trust-html.pipe';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { localized } from '../../../util/localized';
import { TermsPanelComponent } from '../common/terms-panel.component';
import { type DetailAction, detailButtons } from './detail-buttons';
import { RewardDetail } from './reward-detail';

/**
 * The Record type makes the compiler ask for a text as soon as an action is added to DetailAction.
 */
const TEXTS: Record<DetailAction, string> = {
  scan: 'crm.reward.scan-in-cashier',
  order: 'crm.reward.use-in-mobile',
  use: 'crm.reward.use-coupon',
  redeem: 'crm.reward.redeem',
};

/** One coupon or reward, of the page that provides it. What stands inside comes above the words. */
@Component({
  selector: 'app-reward-detail-view',
  imports: [
    DateLocalePipe,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    TermsPanelComponent,
    TranslatePipe,
    TrustHtmlPipe,
  ],
  templateUrl: './reward-detail-view.component.html',
  styleUrl: './reward-detail-view.component.scss',
  host: { '[class.columns]': 'hasColumns' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardDetailViewComponent {
  protected readonly context = inject(MemberContext);
  protected readonly detail = inject(RewardDetail);
  private readonly t = inject(TranslateService);

  protected readonly texts = TEXTS;

  /**
   * The limit itself counts as wide: with wideFrom at 840, a window of 840 px is wide and one of
   * 839 px is not.
   */
  protected get isWide(): boolean {
    return window.innerWidth >= this.detail.variant.wideFrom;
  }

  protected get hasColumns(): boolean {
    return this.isWide && this.detail.variant.hasColumns;
  }

  protected get picture(): string | undefined {
    return this.detail.variant.picture(this.detail.facts, this.context.userLang);
  }

  /**
   * The coupon and the reward each have an end of their own, and the variant names the one to
   * show. It is undefined if the variant names none or the record lacks the date.
   */
  protected get until(): number | undefined {
    const { offer, reward } = this.detail.facts;
    const { dated } = this.detail.variant;
    if (!dated) return undefined;
    return dated === 'offer' ? offer?.expire : reward?.end;
  }

  /** The back end counts a reward without its plain text as one without a description. */
  protected get description(): string {
    const { reward } = this.detail.facts;
    return reward?.desc ? localized(reward, this.t.getCurrentLang(), 'desc') : '';
  }

  /**
   * An end date is enough, even where no button is left: a used coupon whose reward has an end
   * still gives true.
   */
  protected get hasActions(): boolean {
    const { reward, type } = this.detail.facts;
    return !!reward?.end || type === 'active' || type === 'redeemable';
  }

  protected get buttons() {
    const { facts, variant } = this.detail;
    // A kept page comes back after the points were spent elsewhere.
    const usablePoints = this.context.membership?.usablePoints;
    // The current balance comes after the spread to replace the one in the facts. If it has
    // dropped from 600 to 100, a reward for 500 turns disabled. Without a membership the balance
    // counts as 0, so only a reward that costs 0 can be redeemed.
    return detailButtons(this.isWide ? variant.wide : variant.narrow, { ...facts, usablePoints });
  }

  protected isMain(action: DetailAction): boolean {
    return action === 'use' || action === 'redeem';
  }
}
