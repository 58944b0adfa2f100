/*
 * Shows the activity history of the current member around the tier benefit, and asks for fresh
 * member data once at the start. The template reads `context.membership` directly, so without a
 * membership neither the hub nor the history is drawn. Options come from settings and route, but
 * the template adds a condition of its own: a pending member gets no activity view whatever the
 * settings say. Failures of the history reach `showError` through its `failed` event, and the
 * refresh reports only a 401.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { programmeBrand } from '../../../core/context/member/member-record';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { readFailure } from '../../../ui/failure';
import { TierBenefitComponent } from './card/tier-benefit.component';
import { ActivityHistoryComponent } from './history/activity-history.component';
import { HISTORY_VIEW } from './history/activity-views';
import { viewOptions } from './view-options';

/** What the member has earned and redeemed, with the way to the next tier. */
@Component({
  selector: 'app-transaction-history',
  imports: [
    ActivityHistoryComponent,
    ContainerLayoutComponent,
    MembershipHubComponent,
    NavBarComponent,
    TierBenefitComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        language
        [title]="'crm.membership.transaction-page.transaction-history' | translate"
        [back]="canBack()"
        [menu]="hasMenu()"
        [user]="platformService.isDesktop()"
      />
      @if (context.membership && platformService.isDesktop()) {
        <app-membership-hub header activeRoute="point-history" />
      }
      <main center class="page-body">
        @if (context.membership; as current) {
          <app-activity-history
            [view]="view"
            [options]="{
              useCombinedActivityView: options.useCombinedActivityView,
              hideRedemption: options.hideRedemption,
              hideActivityView: options.hideActivityView || current.status === 'pending',
            }"
            (failed)="showError($event)"
          >
            <app-tier-benefit
              [showsProgress]="
                platformService.isMobile() && membership?.memberTierPolicy?.showProgressBar
              "
            />
          </app-activity-history>
        }
      </main>
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TransactionHistoryComponent extends CrmBasePage {
  private readonly memberRefresh = inject(MemberRefresh);

  /**
   * These are fixed when the page is built, and `options` in the route's data replaces a setting
   * of the same name. The template still combines `hideActivityView` with the member's status at
   * each check: false here and a status of 'pending' hide the view all the same.
   */
  protected readonly options = viewOptions(this.settingManager, this.route, {
    hideRedemption: 'crm.hideRedemption',
    useCombinedActivityView: 'crm.useCombinedActivityView',
    hideActivityView: 'crm.hideActivityView',
  });
  protected readonly view = HISTORY_VIEW;

  /**
   * The refresh sets no loading state and has no handler for its result, so the page stays usable
   * meanwhile. What it draws depends on `context` alone, and leaving the page drops the
   * subscription.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    // Taken before the request starts, so brand and group both belong to the context the page was
    // opened with.
    const { groupId } = this.context;
    this.memberRefresh
      .refresh({ brandId: programmeBrand(this.context), groupId })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // A sign-out without a word would leave an empty page. The history tells of other failures.
        error: (error: unknown) => readFailure(error).status === 401 && this.showError(error),
      });
  }
}
