import { inject, Injectable, type OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Subject } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { linesOf } from '../../../engine/cart/order-lines';
import { OrderManager } from '../../../engine/order/order-manager';
import { listsFeature } from '../../../model/features';
import { type Id, sameId } from '../../../model/id';
import type { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';
import { isAtTable, isPaidLater } from '../../../model/order/order-mode';
import type { Named } from '../../../model/order/placed-order';
import { NavParams } from '../../../platform/navigation/nav-params';
import type { PricedOrder, PriceRequest } from '../pricing/price-answer';
import { haveOrder } from './have-order';

/** The page places a cart, pays a table's bill, or pays again for an order that stands. */
export type CheckoutView = 'standard' | 'bill' | 'repayment';

/** How a takeaway is handed over; `info` describes the guest's vehicle. */
export interface PickupChoice {
  method?: { label?: string; code?: string };
  info?: { vehicle?: string; plate?: string; vehicleColor?: string; note?: string } | null;
}

/** What one visit to the checkout knows: what is being paid, and what the guest has chosen so far. */
@Injectable()
export class CheckoutState implements OnDestroy {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderManager = inject(OrderManager);
  private readonly settingManager = inject(SettingManager);
  private readonly priceRequests = new Subject<PriceRequest>();

  readonly navParams = Object.assign(new NavParams(), { route: inject(ActivatedRoute) });

  // Fixed when the page is built
  readonly repaymentOrderId = this.whileCartIsAside('repayment');
  readonly repaymentMode = !!this.repaymentOrderId;
  readonly overrideMode = !this.repaymentMode && !!this.whileCartIsAside('overrideMode');
  readonly view: CheckoutView = this.repaymentMode
    ? 'repayment'
    : this.overrideMode
      ? 'bill'
      : 'standard';
  /** The order manager's mode. Placing the order clears it there, but not here. */
  readonly mode = this.orderManager.mode;
  readonly store = this.context.store;
  readonly court = this.context.court;
  readonly haveOrder = !this.repaymentMode && haveOrder(this.orderManager, this.allowsEmptyOrder());
  /** The order, or the bill, of a table where guests order by themselves. */
  readonly isAtTable = isAtTable(this.mode);
  /** What is ordered at a table is paid with the table's bill. */
  readonly isTableOrder = this.isAtTable && this.view === 'standard';
  readonly isPayLater = isPaidLater(this.mode);
  readonly calculateInByod = listsFeature(this.context.brand, 'byod-calculate');
  /** Whether the back end prices the order. Most table orders show their own figures. */
  readonly isPricedHere = !this.isAtTable || this.calculateInByod;
  readonly isEShop = !!this.store?.extra?.['isEShop'];
  readonly multiPromoCode = this.settingManager.get('isMultiPromoCode');
  readonly acceptMarketingInPaymentPage = this.settingManager.get('acceptMarketingInPaymentPage');
  private readonly isDesktopCache = inject(PlatformService).isDesktop();

  /** The order with the figures that the screen shows; none until the first price has come. */
  displayOrder?: Order;
  /** Each price as it arrives, before anything is read from it; nothing after a refusal. */
  readonly $calculateFinished = new Subject<PricedOrder | undefined>();
  readonly priceRequests$ = this.priceRequests.asObservable();

  // The guest's choices
  /** What the remark belongs to: the cart, or only this visit to a bill or an order that stands. */
  private readonly remarked: Pick<Order, 'note'> =
    (this.view === 'standard' && this.orderManager.order) || {};
  tips = 0;
  /** The points that the order asks to redeem. */
  redeemPoints = 0;
  redeemPointConfirm = false;
  redeemPointExpanded = false;
  showPickupMethodField = false;
  pickupMethod: PickupChoice = {};
  showPickupPointField = false;
  pickupPoint?: Named & { id?: Id };
  /** The ticks of the agreements that need one, by id. */
  readonly passiveTickMap: Record<Id, boolean> = {};
  showMemberMarketing = false;
  memberMarketing = false;
  /** 0 collects the brand's points, 1 the partner programme's. */
  selectedPointCollectionTabIndex = 0;
  /** The cart is being edited in place. */
  isEditing = false;

  /** For the kitchen. The saved cart keeps it, also while the guest is at a provider's page. */
  get note(): string | undefined {
    return this.remarked.note;
  }

  set note(text: string | null | undefined) {
    this.remarked.note = text || undefined;
    void this.orderContext.save();
  }

  /** Not a table order, or the table is tied to the member who is signed in. */
  get spotBindedMember(): boolean {
    const boundId = this.orderContext.session?.extra?.bindMemberId;
    return !this.isAtTable || sameId(boundId, this.memberContext.member?.id);
  }

  get showBenefitsContainer(): boolean {
    return this.haveOrder && this.spotBindedMember && this.isShowBenefitsContainer();
  }

  ngOnDestroy(): void {
    this.priceRequests.complete();
    this.$calculateFinished.complete();
  }

  /** Has the order priced again. Wait with `delay`, not with a timer: a press must know what is due. */
  askForPrice(request: PriceRequest = {}): void {
    this.priceRequests.next(request);
  }

  /** The size class at the start; some of the layout keeps it whatever the window does later. */
  isDesktop(): boolean {
    return this.isDesktopCache;
  }

  isASAP(): boolean {
    return !!this.directoryContext.state?.asap;
  }

  isShowRemark(): boolean {
    return !this.settingManager.get('hideRemark');
  }

  canRedeemWithPoints(): boolean {
    const crm = this.context.store?.crm;
    if (this.isPayLater || !crm?.addPoints || crm.pointToMoneyRatio === 0) return false;
    return listsFeature(crm, 'point-as-cash') && this.context.isSignedIn();
  }

  /** The points block is open, and the guest has not confirmed a number. */
  pointRedeemNotCompleted(): boolean {
    return this.canRedeemWithPoints() && this.redeemPointExpanded && !this.redeemPointConfirm;
  }

  isShowRewardsFeature(): boolean {
    return this.memberContext.isMember() && listsFeature(this.context.brand, 'reward');
  }

  showUnlockItemUi(type: 'unlock' | 'unlockItem'): boolean {
    const lines = linesOf(this.orderManager.order);
    return lines.some((line) => OrderItem.isOrderItemHasCategoryType(line, type));
  }

  displayDiscountInput(): boolean {
    return this.settingManager.get('menu.discountInput') && !this.isAtTable;
  }

  isShowBenefitsContainer(): boolean {
    return (
      this.canRedeemWithPoints() ||
      this.isShowRewardsFeature() ||
      this.displayDiscountInput() ||
      this.showUnlockItemUi('unlock') ||
      this.showUnlockItemUi('unlockItem')
    );
  }

  /** Queries travel from page to page; one left from an earlier payment must not rule a new cart. */
  private whileCartIsAside(parameter: string): Id | undefined {
    return this.orderManager.isCartAside ? this.navParams.get<Id>(parameter) : undefined;
  }

  private allowsEmptyOrder(): boolean {
    return this.settingManager.get('allowEmptyOrderToCart');
  }
}
