import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { filter, first, map, pairwise, skipWhile } from 'rxjs';
import { memberOf } from '../../../../core/context/member/member-record';
import { OrderContext } from '../../../../core/context/order/order-context';
import { OrderManager } from '../../../../engine/order/order-manager';
import type { OrderMode } from '../../../../model/order/order-mode';
import { pathOf } from '../../../../platform/navigation/address';
import { SignInReminder } from '../../../../shared/member/sign-in-reminder';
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
  private readonly reminder = inject(SignInReminder);
  private readonly destroyRef = inject(DestroyRef);

  override ngOnInit(): void {
    super.ngOnInit();
    this.emptyOrdersOnSignOut();
    if (!this.skipsPage) this.reminder.show();
  }

  override startOrderClick(mode: OrderMode): void {
    const start = () => super.startOrderClick(mode, { checkMenuFirstEvenConfirmed: true });
    if (!this.reminder.show(start)) start();
  }

  protected override skip(): void {
    if (!this.reminder.show()) return super.skip();
    // This page is empty: whoever only stepped back from sign-in goes on to the one before.
    this.onceReminded(() => (this.reminder.isDue ? this.routingService.leave() : super.skip()));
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
