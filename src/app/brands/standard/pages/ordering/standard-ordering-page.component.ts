import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { filter, first, map, pairwise, skipWhile } from 'rxjs';
import { memberOf } from '../../../../core/context/member/member-record';
import { OrderContext } from '../../../../core/context/order/order-context';
import { OrderManager } from '../../../../engine/order/order-manager';
import { listsFeature } from '../../../../model/features';
import type { OrderMode } from '../../../../model/order/order-mode';
import { pathOf } from '../../../../platform/navigation/address';
import { groupSignIn } from '../../../../platform/navigation/targets/home';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { ORDERING_PAGE_PARTS, OrderingPageBase } from './ordering-page-base';

/** Where an order begins. It may ask a guest to sign in first. */
@Component({
  selector: 'app-ordering-page',
  imports: ORDERING_PAGE_PARTS,
  hostDirectives: [UsesPatterns],
  templateUrl: './ordering-page.html',
  styleUrl: './ordering-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardOrderingPageComponent extends OrderingPageBase implements OnInit {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly destroyRef = inject(DestroyRef);

  override ngOnInit(): void {
    super.ngOnInit();
    this.emptyOrdersOnSignOut();
    if (!this.skipsPage) this.remind();
  }

  /** Whether the brand's loyalty programme lets guests sign up. */
  canLogin(): boolean {
    return listsFeature(this.context.crm, 'registration');
  }

  override startOrderClick(mode: OrderMode): void {
    const start = () => super.startOrderClick(mode, { checkMenuFirstEvenConfirmed: true });
    if (!this.remind(start)) start();
  }

  protected override skip(): void {
    if (!this.remind()) return super.skip();
    // This page is empty: whoever only stepped back from sign-in goes on to the one before.
    this.onceReminded(() => (this.needsSignIn ? this.routingService.leave() : super.skip()));
  }

  private get needsSignIn(): boolean {
    return (
      this.settingManager.get('loginReminderBeforeOrder') &&
      this.canLogin() &&
      !this.isLoggedIn() &&
      !this.memberContext.continueAsGuest
    );
  }

  /** Opens sign-in where the brand wants that. Its one way around is to go on as a guest. */
  private remind(asGuest?: () => void): boolean {
    if (!this.needsSignIn) return false;
    const callback = (answer?: { continueAsGuest?: boolean }) => {
      if (answer?.continueAsGuest) asGuest?.();
    };
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { mandatory: true, guestLogin: true, callback },
      { queryParams: { disableClose: true } },
    );
    return true;
  }

  /** Every way out of sign-in leads back to this page. */
  private onceReminded(then: () => void): void {
    const own = pathOf(this.routingService.getPrimaryPath());
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => pathOf(urlAfterRedirects) === own),
        // The page's own navigation may still have to end.
        skipWhile((isBack) => isBack),
        first((isBack) => isBack),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(then);
  }

  private emptyOrdersOnSignOut(): void {
    if (!this.settingManager.get('loginReminderBeforeOrder')) return;
    this.orderContext
      .listen('member')
      // The stream begins with its present value, which is no sign-out.
      .pipe(pairwise(), takeUntilDestroyed(this.destroyRef))
      .subscribe(([before, member]) => {
        if (memberOf(before) && !member) this.orderManager.clearOrderItems();
      });
  }
}
