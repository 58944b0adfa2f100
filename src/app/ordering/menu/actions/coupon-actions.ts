/*
 * Turns a coupon that arrives with a link, or is chosen in the rewards dialog, into a selection on
 * the order and then opens the unlock step. The order manager of the page holds the result: whole
 * coupons go to selectedOffers, offers fetched by id to bundledOffer. All paths end in
 * openUnlockDeepLink, some of them through the prompt queue of the page. The fields use inject, so
 * an instance has to be created within an injection context.
 */
import { inject } from '@angular/core';
import { catchError, firstValueFrom, of, timer } from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import { Offer } from '../../../model/order/offer';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { OrderAction } from '../../../platform/container/links/order-action';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import type { MenuPageBase } from '../page/menu-page-base';

/** Selects a member's coupons, and lets the member pick the items that they pay for. */
export class CouponActions {
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly navigationMenuService = inject(NavigationMenuService);

  constructor(private readonly page: MenuPageBase) {}

  /**
   * An offer given by id alone is fetched by bundle, which is not awaited and queues an unlock
   * step of its own.
   */
  async addCrmOffer({ params }: OrderAction<'addCrmOffer'>): Promise<void> {
    const { orderManager } = this.page;
    const { offer, offerId, flow = 'order' } = params;
    if (offerId && !offer) void this.bundle(offerId);
    if (offer?.reward?.type === this.digitalCouponService.couponType && flow === 'order') {
      // Without isMultiOffer the new coupon replaces the earlier ones; with it, 72 after 71 gives
      // 71 and 72.
      const kept = this.page.getSetting('isMultiOffer', false) ? orderManager.selectedOffers : [];
      orderManager.selectedOffers = withOffer(kept, offer);
    }
    await this.openUnlockDeepLink();
  }

  /** Opens the member's coupons; anybody else is asked to sign in. */
  promptRewardDialog(preSelectTab = 'default'): void {
    const { routingService, orderManager, prompts } = this.page;
    if (this.navigationMenuService.isRequireLogin({ member: true }, this.page.isLoggedIn())) {
      return routingService.goLogin();
    }
    // An answer without offers, or none at all, empties the selection.
    const callback = (answer?: { selectedOffers?: Offer[] }) => {
      orderManager.selectedOffers = answer?.selectedOffers ?? [];
      prompts.add('link', () => this.openUnlockDeepLink());
    };
    const { selectedOffers } = orderManager;
    const input = { selectedOffers, preSelectTab, callback, type: 'coupon' };
    routingService.navigateModal('order/dialog/use-reward', input);
  }

  /** Attaches the member's offer of that id to the order. */
  private async bundle(offerId: Id): Promise<void> {
    const { dataService, dialogService, context, orderManager, prompts } = this.page;
    dialogService.superloading(true);
    // A failed request counts as an empty list, so the loading display is taken away again and the
    // order stays untouched.
    const offers = await firstValueFrom(
      dataService
        .get<Offer[]>('/api/v1/crm/offer.json', { brandId: context.brandId })
        .pipe(catchError(() => of([]))),
    );
    dialogService.superloading(false);
    console.log('fetch all crm rewards');
    const found = Array.isArray(offers) && offers.find(({ id }) => sameId(id, offerId));
    if (!found) return;
    orderManager.bundledOffer = withOffer(orderManager.bundledOffer, Data.toData(Offer, found));
    prompts.add('link', () => this.openUnlockDeepLink());
  }

  private async openUnlockDeepLink(): Promise<void> {
    // The page may be left during this wait, which is why isPageShown is read after it.
    await firstValueFrom(timer(DELAYS.unlockStep));
    this.digitalCouponService.setSelectedOffer();
    if (this.page.prompts.isPageShown) this.digitalCouponService.openUnlockDialog();
  }
}

/**
 * Returns a new list in which an offer of the same id is replaced and moved to the end, so no id
 * is added twice.
 */
function withOffer(offers: Offer[], offer: Offer): Offer[] {
  return [...offers.filter(({ id }) => !sameId(id, offer.id)), offer];
}
