import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatRipple } from '@angular/material/core';
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, pairwise, take } from 'rxjs';
import { OrderContext } from '../../../../core/context/order/order-context';
import { BasePage } from '../../../../core/ui/base-page';
import { SafeHtmlPipe } from '../../../../core/ui/pipes/safe-html.pipe';
import { listsFeature } from '../../../../engine/models/features';
import { OrderManager } from '../../../../engine/order/order-manager';
import { groupSignIn } from '../../../../platform/navigation/targets/home';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** The modes that the page can offer. */
const MODES = new Map([
  ['takeaway', { name: 'takeaway', i18n: 'modes.takeaway', icon: 'shopping_bag' }],
  ['dinein', { name: 'dinein', i18n: 'modes.dinein', icon: 'restaurant_menu' }],
  ['delivery', { name: 'delivery', i18n: 'modes.delivery', icon: 'delivery_dining' }],
  ['web', { name: 'web', i18n: 'modes.web', icon: 'local_offer' }],
]);

/** Where an order begins: a tile for each way to get it. */
@Component({
  selector: 'app-ordering-page',
  imports: [
    ContainerLayoutComponent,
    IconComponent,
    MatRipple,
    NavBarComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  hostDirectives: [UsesPatterns],
  templateUrl: './standard-ordering-page.component.html',
  styleUrl: './standard-ordering-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardOrderingPageComponent extends BasePage implements OnInit {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly destroyRef = inject(DestroyRef);

  readonly skipsPage = this.getSetting('app.skipOrderPage', false);
  readonly modes = (this.context.brand?.modes ?? []).flatMap((mode) => MODES.get(mode) ?? []);

  override ngOnInit(): void {
    super.ngOnInit();
    this.emptyOrdersOnSignOut();
    const start = () => this.orderNow({ replaceUrl: true });
    if (!this.remind()) {
      if (this.skipsPage) start();
    } else if (this.skipsPage) {
      this.onceReminded(start);
    }
  }

  /** Whether the brand's loyalty programme lets guests sign up. */
  canLogin(): boolean {
    return listsFeature(this.context.crm, 'registration');
  }

  startOrderClick(mode: string): void {
    if (this.remind()) return;
    const isWeb = mode === 'web';
    this.orderNow({
      mode,
      ignoreMenuFirstFlow: isWeb,
      autoSelectSingleStore: isWeb,
      checkMenuFirstEvenConfirmed: true,
    });
  }

  private orderNow(request: object): void {
    const brandId = this.navParams.get<string>('brandId') ?? this.context.brandId;
    this.routingService.orderNowHandle({ brandId, ...request });
  }

  private get needsSignIn(): boolean {
    return (
      this.getSetting('loginReminderBeforeOrder', false) &&
      this.canLogin() &&
      !this.isLoggedIn() &&
      !this.memberContext.continueAsGuest
    );
  }

  /** Opens sign-in, with no way around it but going on as a guest, where the brand wants that. */
  private remind(): boolean {
    if (!this.needsSignIn) return false;
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { mandatory: true },
      { queryParams: { disableClose: true } },
    );
    return true;
  }

  /** Both ways out of sign-in lead back to this page. */
  private onceReminded(then: () => void): void {
    const own = this.routingService.getPrimaryPath().split('?')[0];
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ urlAfterRedirects }) => urlAfterRedirects.split('?')[0] === own),
        filter(() => !this.needsSignIn),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(then);
  }

  private emptyOrdersOnSignOut(): void {
    if (!this.getSetting('loginReminderBeforeOrder', false)) return;
    this.orderContext
      .listen('member')
      // The stream begins with its present value, which is no sign-out.
      .pipe(pairwise(), takeUntilDestroyed(this.destroyRef))
      .subscribe(([before, member]) => {
        if (before && !before.guest && !member) this.orderManager.clearOrderItems();
      });
  }
}
