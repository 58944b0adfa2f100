import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { UsesPatterns } from '../../../styles/patterns/uses-patterns.directive';
import { CrmBasePage } from '../../base/crm-base-page';
import { tierByName, tierTitle } from '../tiers';
import {
  calcProgress,
  genNextTierName,
  genTierHint,
  isTopTier,
  nextTierThreshold,
} from './tier-progress';

/** How far the member is to the next tier. It has no ground of its own, and also reads on dark. */
@Component({
  selector: 'app-member-progress-bar',
  imports: [DateLocalePipe, TranslatePipe],
  templateUrl: './member-progress-bar.component.html',
  styleUrl: './member-progress-bar.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberProgressBarComponent extends CrmBasePage {
  /** In percent. Worked out once, so hosts leave it unset. */
  @Input() value = 0;

  override membership = this.context.membership ?? this.context.member?.membership;
  protected readonly isMax = isTopTier(this.membership);

  protected get tierPoints(): number {
    return this.context.membership?.tierPoints ?? 0;
  }

  protected get threshold(): number {
    return nextTierThreshold(this.context.membership);
  }

  protected get hint(): string {
    const policies = this.context.crm?.memberTierPolicies ?? [];
    const nextTierName =
      this.context.membership?.memberTierPolicy?.nextTierPolicy?.name ||
      genNextTierName(this.membership, policies);
    const { key, money, tierKey } = genTierHint(this.membership, nextTierName);
    return this.t.instant(key, { money, tier: tierKey && this.t.instant(tierKey) });
  }

  protected get title(): string | undefined {
    const tier = tierByName(this.context.membership?.memberTierPolicy?.name);
    return tierTitle(tier, this.context.userLang);
  }

  /** The gold card itself ends; with the basic one only the points do. */
  protected get expiry(): string | number | undefined {
    const { memberTierPolicy, expire, pointsExpire } = this.context.member?.membership ?? {};
    const tier = tierByName(memberTierPolicy?.name);
    return tier && (tier === 'gold' ? expire : pointsExpire);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.value = calcProgress(this.membership);
  }
}
