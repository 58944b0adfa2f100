/*
 * Runs the page of a placed order, from the return from a payment to the ways on. On opening, it
 * starts the clearing of the cart, takes the payment marks off the address, subscribes to the
 * versions of the order and only then asks for the order. Each version updates the layout and the
 * home address and goes to tracking; the first one also runs the arrival steps, which wait for the
 * cleaned address before they open anything. The services in the component's providers belong to
 * one instance of the page, so their state is not shared between pages.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith, take } from 'rxjs';
import { OrderContext } from '../../../../core/context/order/order-context';
import { sameId } from '../../../../model/id';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import type { Ad } from '../../../../model/store/ad';
import { MiniAppService } from '../../../../platform/container/mini-app.service';
import { PageQuery } from '../../../../platform/navigation/page-query';
import type { OnAttach } from '../../../../platform/navigation/pages/custom-route-reuse-strategy';
import { PAYMENT_RETURN } from '../../../../platform/navigation/query-scope';
import { OrderNowService } from '../../../../platform/navigation/targets/order-now.service';
import { CancelledPayment } from '../../../../shared/page/cancelled-payment';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { OrderCardComponent } from '../../card/order-card.component';
import { hasCheckoutFeature } from '../../history/history-request';
import { type LayoutBlock, layoutOf } from '../../layout';
import { CartClearing } from '../cart-clearing';
import { CompleteProfileCardComponent } from '../complete-profile-card.component';
import { FollowedOrder } from '../followed-order';
import { OrderAgain } from '../order-again';
import { OrderArrival } from '../order-arrival';
import { PaidTopUp } from '../paid-top-up';
import { OrderBannersComponent } from './order-banners.component';
import { OrderStatusHeaderComponent } from './order-status-header.component';

const QUICK_REGISTRATION_PICTURES: Record<string, string | undefined> = {
  en: 'assets/images/Quick-Registration_EN.jpg',
  zh: 'assets/images/Quick-Registration_CN.jpg',
};

/** These have no menu to go back to. */
const NOT_ORDERED_AGAIN = ['web', 'membership', 'ecredit', 'checkout'];

/** Where every placed order ends up: its status, its receipt, and the ways on. */
@Component({
  selector: 'app-order-detail-page',
  imports: [
    CompleteProfileCardComponent,
    ContainerLayoutComponent,
    IconComponent,
    ImgComponent,
    LoadFailedComponent,
    NavBarComponent,
    OrderBannersComponent,
    OrderCardComponent,
    OrderStatusHeaderComponent,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './order-detail-page.component.html',
  styleUrls: ['../../../../shared/styles/foot-bar.scss', './order-detail-page.component.scss'],
  providers: [CartClearing, FollowedOrder, OrderAgain, OrderArrival, PaidTopUp],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderDetailPageComponent extends BasePage implements OnInit, OnAttach {
  protected readonly followed = inject(FollowedOrder);
  protected readonly orderAgain = inject(OrderAgain);
  private readonly clearing = inject(CartClearing);
  private readonly arrival = inject(OrderArrival);
  private readonly pageQuery = inject(PageQuery);
  private readonly orderNow = inject(OrderNowService);
  private readonly paidTopUp = inject(PaidTopUp);
  private readonly orderContext = inject(OrderContext);
  private readonly cancelledPayment = inject(CancelledPayment);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly orderId = String(this.navParams.get('orderId'));
  protected readonly showBack = this.navParams.get('back') === 'true';
  protected readonly showLang = !this.platformService.isSDK() && !this.platformService.isApp();
  protected readonly groupMode = !!this.route.snapshot.queryParams['groupId'];
  protected readonly offersReload = this.settingManager.get('showReloadPageOrderDetail');
  /**
   * Worked out from the current address at first, so that there is a way home before any order has
   * come. setData replaces it once the order is known.
   */
  protected homeUrl = this.homeUrlOf(location.href);
  protected customLayout: LayoutBlock[] = [];
  protected orderDetailBanner: Ad[] = [];

  /** After a table's bill, home is the table: that page has no other way on. */
  protected readonly goTable = (): boolean => this.orderAgain.goTable(this.followed.order);

  /**
   * Taken while the page is being built, before ngOnInit changes the address. PaidTopUp gets it
   * later, and any value that is not empty makes it treat the top-up as new.
   */
  private readonly paidFrom: string | undefined = this.route.snapshot.queryParams['fromPayment'];
  /** Opening a dialog before then would undo it. */
  private addressCleaned?: Promise<unknown>;

  /**
   * Undefined for anyone who is not a guest, and for a guest whose language is neither en nor zh.
   */
  protected get quickRegistrationPicture(): string | undefined {
    if (!this.memberContext.isGuest()) return undefined;
    return QUICK_REGISTRATION_PICTURES[this.context.userLang ?? ''];
  }

  protected get isMember(): boolean {
    return this.memberContext.holdsMember();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.clearing.start();
    const query = this.route.snapshot.queryParams;
    const endsCart = !!this.navParams.get('clearOrder');
    // Either mark counts as a return from paying, but a redirect_status of failed outweighs both,
    // and the return is then not started. The second argument tells the clearing which mark it
    // was: it is true only for clearOrder.
    if ((endsCart || query['fromPayment']) && query['redirect_status'] !== 'failed') {
      const storeId = this.navParams.get('storeId') ?? undefined;
      this.clearing.startReturn({ orderId: this.orderId, storeId }, endsCart);
    }
    // A reload, or a restored tab, must not empty a later cart.
    if (PAYMENT_RETURN.some((name) => name in query)) {
      // Kept and not awaited, so the order is asked for without delay and only begin waits.
      // Without any marks it stays undefined, and awaiting that needs no navigation.
      this.addressCleaned = this.pageQuery.remove(...PAYMENT_RETURN);
    }
    if (this.platformService.isAliApp()) MiniAppService.myMiniLoading(false);

    // The listeners are attached before getOrder is called, so that even an order that comes at
    // once reaches them. The DestroyRef is passed in because ngOnInit runs outside an injection
    // context, where takeUntilDestroyed cannot find it by itself.
    const changes = this.followed.changes.pipe(takeUntilDestroyed(this.destroyRef));
    changes.subscribe((order) => this.setData(order));
    changes.pipe(take(1)).subscribe((order) => void this.begin(order));
    this.arrival.followOrder(changes);
    this.followed.getOrder(this.orderId);
    void this.cancelledPayment.tell(this.navParams);
  }

  /** In the phone app the page was there all the while. */
  ngOnAttach(): void {
    // A page that is kept and attached again does not go through ngOnInit, so a payment cancelled
    // in the meantime has to be told from here.
    void this.cancelledPayment.tell(this.navParams);
  }

  /**
   * An order without a type is taken as '', which is not on the list, so it can be ordered again
   * unless the setting hides that.
   */
  protected canOrderAgain({ type = '' }: PlacedOrder): boolean {
    return !NOT_ORDERED_AGAIN.includes(type) && !this.settingManager.get('hideOrderDetailReorder');
  }

  /** At some stores the guests of a table pay its bill by phone. */
  protected paysBillHere({ paid, storeId }: PlacedOrder): boolean {
    // Either context may hold another store than the order's, so the store is picked by id, with
    // the order context tried first. If neither fits, hasCheckoutFeature is given undefined.
    const stores = [this.orderContext.store, this.context.store];
    return !paid && hasCheckoutFeature(stores.find((store) => sameId(store?.id, storeId)));
  }

  protected goToBill({ storeId, brandId, type: mode, spot, session: key }: PlacedOrder): void {
    this.orderNow.orderHistoryClicked({ storeId, brandId, mode, spot, key });
  }

  protected quickRegBannerClicked(): void {
    const { order } = this.followed;
    const known: { phone?: string; email?: string } = Object.fromEntries(
      (['phone', 'email'] as const)
        .map((name) => {
          // What is stored on the device goes before what the order holds. A value with an
          // asterisk is dropped below, so that a masked number such as 555**** is not filled in at
          // the login.
          const typed = this.configService.getLocal(`tessaly-guest-${name}`);
          return [name, String(typed || order?.[name] || '')];
        })
        .filter(([, value]) => !value.includes('*')),
    );
    // The country code belongs to the order's phone number. If a different number was stored, it
    // goes to the login without one.
    const countryCode = known.phone === order?.phone ? order?.countryCode : undefined;
    this.routingService.goLogin({ quickRegBanner: true, countryCode, ...known });
  }

  protected completeProfileClicked(): void {
    const form = `auth/login/brand/${this.context.brandId}/fill`;
    this.routingService.navigateModal(form, { replaceUrl: true });
    this.analyticsService.trackClickCompleteProfile();
  }

  protected goHome({ extra }: PlacedOrder): void {
    this.routingService.goHome(extra?.sourceUrl || location.href);
  }

  protected goMemberProfile({ brandId }: PlacedOrder): void {
    this.routingService.navigate(`/crm/brand/${brandId}/home/`, { queryParamsHandling: 'replace' });
  }

  protected reload(): void {
    location.reload();
  }

  /**
   * Type and source address may differ between versions, so both results are worked out again each
   * time.
   */
  private setData(order: PlacedOrder): void {
    const setting = this.settingManager.get('customLayout.order_details_page');
    this.customLayout = layoutOf(setting, order.type);
    this.homeUrl = this.homeUrlOf(order.extra?.sourceUrl || location.href);
    this.arrival.trackOrder(order);
  }

  private async begin(order: PlacedOrder): Promise<void> {
    this.arrival.welcome(order);
    this.orderDetailBanner = this.adService.filterAds(this.context.ads, 'order-detail-banner');
    await this.addressCleaned;
    // The guest may have left during the wait. Without this check the pop-up would open over
    // whatever page came next.
    if (this.destroyRef.destroyed) return;
    if (order.type !== 'ecredit') return this.arrival.showPaidPopup();
    // A newer version may have come during the wait, so the latest one is put in front, not the
    // one this method was called with. A top-up that is already paid then goes on at once, without
    // needing another version.
    const versions = this.followed.changes.pipe(startWith(this.followed.order ?? order));
    this.paidTopUp.follow(versions.pipe(takeUntilDestroyed(this.destroyRef)), this.paidFrom);
  }

  /** The home page of a guest who ordered at that address. */
  private homeUrlOf(source: string): string {
    const [appHome, query] = this.routingService.getHome(source);
    // In the phone app the home that getHome finds is used; elsewhere it is the brand's own home
    // page.
    const path = this.platformService.isApp() ? appHome : `crm/brand/${this.context.brandId}/home`;
    // Empty values are left out and the rest is encoded. For brand 1 outside the app, a query of {
    // a: 'x y', b: '' } gives crm/brand/1/home?a=x%20y, and without any value left there is no
    // question mark.
    const pairs = Object.entries(query ?? {}).filter(([, value]) => value);
    const search = pairs.map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
    return search ? `${path}?${search}` : path;
  }
}
