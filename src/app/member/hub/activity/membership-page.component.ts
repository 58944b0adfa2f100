/*
 * Asks for fresh member data as soon as the page opens, and leads the member on to editing,
 * referral or privileges. The getters work from `context` at each read and keep no copy, so a
 * membership changed there counts at the next check. `getData` drives the overlay around its
 * request and ends the session when the answer is a 401. For editing and referral, `isAux()`
 * decides between the routing service and a child route of this page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { programmeBrand } from '../../../core/context/member/member-record';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { CrmContentKey } from '../../../shared/member/base/crm-content-key';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { MemberCardComponent } from './card/member-card.component';
import { isUpgradable } from './card/member-facts';
import { TierBenefitComponent } from './card/tier-benefit.component';
import { ActivityHistoryComponent } from './history/activity-history.component';
import { MEMBERSHIP_VIEW } from './history/activity-views';
import { viewOptions } from './view-options';

/** The member's own page: the card with its balance, the tier, and what was earned and redeemed. */
@Component({
  selector: 'app-membership-page',
  imports: [
    ActivityHistoryComponent,
    ContainerLayoutComponent,
    MemberCardComponent,
    NavBarComponent,
    TierBenefitComponent,
    TranslatePipe,
  ],
  templateUrl: './membership-page.component.html',
  styleUrl: './membership-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipPageComponent extends CrmBasePage {
  private readonly memberRefresh = inject(MemberRefresh);

  /**
   * Read once, while the page is being built. The route's data wins over the settings: with
   * `crm.hideActivityView` true and `hideActivityView: false` in the route's `options`, the result
   * is false.
   */
  protected readonly options = viewOptions(this.settingManager, this.route, {
    hideExpiryDate: 'crm.hideExpiryDate',
    useCombinedActivityView: 'crm.useCombinedActivityView',
    hideActivityView: 'crm.hideActivityView',
    displayMemberDetails: 'crm.displayMemberDetailsInMembershipPage',
  });
  protected readonly view = MEMBERSHIP_VIEW;

  override ngOnInit(): void {
    super.ngOnInit();
    this.getData();
  }

  protected get isPending(): boolean {
    // Without a membership this compares undefined and is false.
    return this.context.membership?.status === 'pending';
  }

  protected get isUpgradable(): boolean {
    // The bare name is the imported function. The getter of the same name is reached only through
    // `this`, so it does not call itself.
    return isUpgradable(this.context.membership, this.context.crm);
  }

  protected get hasReferral(): boolean {
    // An empty referral code counts as none, even where the feature is on.
    return this.crmHasFeature('referral') && !!this.context.membership?.referralCode;
  }

  protected get hasPrivileges(): boolean {
    return this.containsBrandLink(CrmContentKey.memberPrivileges);
  }

  /** Brings the card up to date, under the overlay. */
  protected getData(): void {
    const { groupId } = this.context;
    this.superloading(true);
    this.memberRefresh
      .refresh({ brandId: programmeBrand(this.context), groupId })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        error: (error) => {
          this.showError(error);
          // Only a 401 ends the session. After another failure the member stays on the page with
          // the message.
          if (error?.status === 401) void this.memberContextManager.endSession(error);
        },
        complete: () => this.superloading(false),
      });
  }

  protected editProfile(): void {
    // Asked first, because a limited member has to be led to filling in the profile whether or not
    // `isAux()` holds.
    if (this.context.isLimitedMember()) this.routingService.goFillProfile();
    else if (this.coreRoutingService.isAux()) this.routingService.goEditProfile();
    else this.openChild('edit', { back: true });
  }

  protected referralClicked(): void {
    if (this.coreRoutingService.isAux()) this.routingService.goReferral();
    else this.openChild('referral');
  }

  protected privilegesClicked(): void {
    // Navigation waits in the callback, so nothing opens until a link is handed over.
    this.getBrandLink(CrmContentKey.memberPrivileges, (link) =>
      this.routingService.goWebview({ link }),
    );
  }

  private openChild(path: string, queryParams = {}): void {
    void this.router.navigate([path], { relativeTo: this.route, queryParams });
  }
}
