import { inject, Injectable, Injector } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import { OrderingEntry } from '../../../shared/member/base/ordering-entry';
import { ProfilePrompt } from '../../../shared/member/base/profile-prompt';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';
import type { OfferRecord } from './records';

/** What a member can do with a coupon, wherever it shows. */
@Injectable({ providedIn: 'root' })
export class CouponActions {
  private readonly injector = inject(Injector);
  private readonly context = inject(MemberContext);
  private readonly orderManager = inject(OrderManager);
  private readonly storeService = inject(CrmStoreService);
  private readonly orderingEntry = inject(OrderingEntry);
  private readonly profilePrompt = inject(ProfilePrompt);

  /** Asks a member who lacks part of the profile to fill it in, and does nothing else then. */
  whenComplete(action: () => void): void {
    if (this.context.isLimitedMember()) this.profilePrompt.ask();
    else action();
  }

  /** Makes it the one coupon of the order. False when there is nothing in an order that it changes. */
  attach(offer: OfferRecord): boolean {
    this.orderManager.bundledOffer = [Data.toData(Offer, offer)];
    if (!offer.reward?.discountId) return false;
    this.context.app?.externalService?.triggerLightHaptics?.();
    return true;
  }

  /** For the counter. */
  showQrClicked(offer: OfferRecord, showCouponId: boolean): void {
    this.whenComplete(async () => {
      const code = await fetchOnTap(this.injector, () => import('./code/show-reward-code'));
      code?.showRewardCode(this.injector, { offer, showCouponId });
    });
  }

  /** Opens the menu, which learns of the coupon by its id. */
  orderingClicked(offer: OfferRecord): void {
    this.whenComplete(() => {
      this.context.app?.externalService?.triggerLightHaptics?.();
      this.storeService.setByodPromoItem('Offer', offer.id);
      this.orderingEntry.enter();
    });
  }
}
