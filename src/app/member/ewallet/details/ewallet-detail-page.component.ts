/*
 * Loads the history of the member's e-wallet and keeps it in step with the balance. On opening and
 * on a refresh, the member and the activities are asked for together; afterwards a change in the
 * total, read when the context tells of its member, fetches the activities again. The answer and
 * its time are kept in fields for the template. A failure leaves both as they were and opens a
 * dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { NumberDisplayPipe } from '../../../ui/pipes/amounts/number-display.pipe';
import { DrawnPart } from '../../../util/page/drawn-part';
import { currentTimeString } from '../../../util/time/clock-text';
import { CountryService } from './country.service';
import {
  type EwalletActivity,
  EwalletActivityRowComponent,
} from './ewallet-activity-row.component';

/** What is in the e-wallet, and what came and went. */
@Component({
  selector: 'app-ewallet-detail-page',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    EwalletActivityRowComponent,
    IconComponent,
    LoadFailedComponent,
    NavBarComponent,
    NumberDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './ewallet-detail-page.component.html',
  styleUrl: './ewallet-detail-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletDetailPageComponent extends CrmBasePage {
  protected readonly ewalletService = inject(EwalletService);
  readonly localeService = inject(CountryService);
  protected readonly drawn = new DrawnPart(8);

  protected isLoading = false;
  /** None until the back end has answered. */
  protected memberActivities?: EwalletActivity[];
  /**
   * Begins with the time of opening and moves on when an answer has come, not when one is asked
   * for.
   */
  protected lastUpdateTime = currentTimeString();

  override ngOnInit(): void {
    super.ngOnInit();
    this.load();
    this.followBalance();
  }

  protected ewalletOperateClicked(): void {
    this.routingService.goEwalletTopUpPage();
  }

  protected refreshClicked(): void {
    // While the flag is up, a refresh is dropped. A change in the balance does not look at the
    // flag.
    if (!this.isLoading) this.load();
  }

  /** The balance as well: a store's till changes it, too. */
  private load(): void {
    // Should this bring the context a member with another total, followBalance asks for the
    // activities once more.
    this.ewalletService.updateMember();
    this.getMemberActivity();
  }

  protected getMemberActivity(): void {
    const { brand, brandId } = this.context;
    // A setting may name another brand for the history. Only null or undefined falls back to the
    // brand of the context.
    const forced = this.settingManager.get('forceUsingSpecifiedBrandIdForHistory', null);
    const params = { brandId: forced ?? brandId, types: 'ecredit', groupId: brand?.groupId };
    this.isLoading = true;
    // The flag is cleared in the teardown of the subscription, so this happens after an answer,
    // after an error and when the page is destroyed.
    this.dataService
      .postWithParams<EwalletActivity[] | null>('/api/v1/crm/activity.json', params)
      .pipe(sameSession(this.configService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (activities) => {
          // A null answer becomes an empty list, which the template can tell from undefined, where
          // nothing has come yet.
          this.memberActivities = activities ?? [];
          this.lastUpdateTime = currentTimeString();
        },
        error: (error) => this.dialogService.showError(error),
      })
      .add(() => (this.isLoading = false));
  }

  /** A top-up may be paid in a dialog above this page. */
  private followBalance(): void {
    // Changes of the member that leave the total alone are dropped, and so is the first total, as
    // load has just asked for the list. Totals of 100, 100 and 150 fetch the activities once, at
    // 150.
    this.context
      .listen('member')
      .pipe(
        map(() => this.ewalletService.getMemberEwallectTotal()),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.getMemberActivity());
  }
}
