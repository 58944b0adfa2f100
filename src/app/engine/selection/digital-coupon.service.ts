import { inject, Injectable } from '@angular/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { sameId, type Id } from '../../model/id';
import type { Offer } from '../../model/order/offer';
import type { OrderMode } from '../../model/order/order-mode';
import { fallbackPicture } from '../../model/store/fallback-picture';
import type { RoutingService } from '../../platform/navigation/routing.service';
import { hasImage, type Pictured } from '../../util/has-image';
import { CartService } from '../cart/cart.service';
import { linesOf } from '../cart/order-lines';
import { discountKey, rewardDiscountId } from '../cart/unlock/unlock-entry';
import { OrderManager } from '../order/order-manager';
import { UnlockCategoryHandlerService } from './unlock/unlock-category-handler.service';
import type { UnlockOffers } from './unlock/unlock-input';
import { UnlockItemHandlerService } from './unlock/unlock-item-handler.service';

/** Digital coupons are member offers that are redeemed for items, in a virtual store of the brand. */
@Injectable({ providedIn: 'root' })
export class DigitalCouponService {
  private readonly orderManager = inject(OrderManager);
  private readonly settingManager = inject(SettingManager);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly cartService = inject(CartService);
  private readonly unlockItemHandlerService = inject(UnlockItemHandlerService);
  private readonly unlockCategoryHandlerService = inject(UnlockCategoryHandlerService);

  /** The coupons shown as selected; `setSelectedOffer` brings them, and the saved cart, up to date. */
  selectedOffers: Offer[] = [];
  /** Whether the panel of the selected coupons is open. */
  expanded = false;
  readonly itemUrl = this.getItemUrl();

  /** The virtual store; null for a brand that has none. */
  get storeId(): Id | null {
    return this.settingManager.get('digitalStoreId', null);
  }

  get mode(): OrderMode {
    return this.settingManager.get('digitalStoreMode', 'takeaway');
  }

  get couponType(): string {
    return this.settingManager.get('couponType', 'itemVoucher');
  }

  isDigitalCouponStore(): boolean {
    return sameId(this.directoryContext.state?.storeId, this.storeId);
  }

  /** Opens the virtual store's menu, in the host app's browser where it offers one. */
  goToVirtualStore(routingService: RoutingService, brandId: Id, itemId?: Id): void {
    const { storeId, mode } = this;
    if (!storeId) return;
    (this.directoryContext.state ??= {}).storeId = storeId;

    const url = this.getStoreSDKUrl(routingService, brandId, itemId);
    if (routingService.canOpenSdkBrowser({ url, storeId, mode, brandId })) return;
    routingService.navigate(this.storePath(), {
      queryParams: { back: true, clearOrder: null, brandId },
    });
  }

  getStoreSDKUrl(routingService: RoutingService, brandId: Id, itemId?: Id): string {
    const query = new URLSearchParams({ brandId: String(brandId) });
    if (itemId) query.set('itemId', String(itemId));
    return `${routingService.getByodDomain()}${this.storePath()}?${query}`;
  }

  /** Deselects the coupon, and removes what it paid for. */
  deleteSeletedCoupon(offer: Offer): void {
    this.deleteSeletedCouponByDiscountId(
      discountKey(rewardDiscountId(offer) ?? '', offer.id),
      offer.id,
    );
  }

  deleteSeletedCouponByDiscountId(key: Id, offerId: Id): void {
    const manager = this.orderManager;
    const isOther = ({ id }: Offer) => !sameId(id, offerId);
    manager.selectedOffers = manager.selectedOffers.filter(isOther);
    manager.bundledOffer = manager.bundledOffer.filter(isOther);
    this.cartService.removeUnlockItemByDiscountId(key);
    this.setSelectedOffer();
  }

  /** An offer that waits to be applied is shown alone. */
  filterSelectedCoupon(): Offer[] {
    const { bundledOffer, selectedOffers } = this.orderManager;
    return bundledOffer.length ? bundledOffer : selectedOffers;
  }

  setSelectedOffer(): void {
    this.selectedOffers = this.filterSelectedCoupon();
    // "No order" would delete a cart that is not open yet.
    if (this.orderManager.order) void this.orderContext.save();
  }

  clearSelectedOffers(): void {
    this.selectedOffers = [];
    this.orderManager.selectedOffers = [];
  }

  /** The brand's picture for items that have none. */
  getItemUrl(): string | null {
    return fallbackPicture(this.orderContext.brand, 'item') ?? null;
  }

  hasImage(record: Pictured | Pictured[] | null | undefined, key = 'default'): boolean {
    return hasImage(record, key);
  }

  /** Lets the guest pick the items of the selected coupons that are not spent yet. */
  openUnlockDialog(): void {
    const { order } = this.orderManager;
    const coupons = this.unspentCoupons();
    if (!order || !coupons.length) return;

    const storeId = this.directoryContext.state?.storeId;
    const discountIds = [...new Set(coupons.flatMap((coupon) => rewardDiscountId(coupon) || []))];
    const offersOf = (discountId: Id): UnlockOffers => {
      const paying = coupons.filter((coupon) => rewardDiscountId(coupon) === discountId);
      return { storeId, offerIds: paying.map(({ id }) => id), available: paying.length };
    };
    order.availableUnlockDiscounts = Object.fromEntries(
      discountIds.map((id) => [id, offersOf(id)]),
    );
    if (discountIds.length) order.availableUnlockDiscountIds = discountIds;

    if (!this.unlockItemHandlerService.processUnlockItem(order).length) {
      this.unlockCategoryHandlerService.processUnlockCategory(order, true);
    }
  }

  /** While the cart is empty, every selected offer counts, whatever its type. */
  private unspentCoupons(): Offer[] {
    const lines = linesOf(this.orderManager.order);
    if (!this.couponType || !lines.length) return this.selectedOffers;
    return this.selectedOffers.filter(
      ({ id, reward }) =>
        reward?.type === this.couponType && !lines.some(({ offerId }) => sameId(offerId, id)),
    );
  }

  private storePath(): string {
    return `/order/store/${this.storeId}/mode/${this.mode}`;
  }
}
