/*
 * Applies coupons to the order, whether they come whole from a queued action, as an id from a
 * link, or from the dialog in which a member picks them. Whole coupons end in selectedOffers and
 * fetched ones in bundledOffer, both on the shared order manager. After either change
 * openUnlockDeepLink copies the state into the coupon service and offers the unlock step.
 * Follow-ups that arise outside a running action are put into the prompt queue, so that they take
 * their turn among the other dialogs of the page.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { DataService } from '../../../../core/backend/data.service';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { OrderManager } from '../../../../engine/order/order-manager';
import { DigitalCouponService } from '../../../../engine/selection/digital-coupon.service';
import { Data } from '../../../../model/data';
import { type Id, sameId } from '../../../../model/id';
import { Offer } from '../../../../model/order/offer';
import type { OrderAction } from '../../../../platform/container/links/order-action';
import { NavigationMenuService } from '../../../../platform/navigation/menus/navigation-menu.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../../util/delays';
import { wait } from '../../../../util/time/wait';
import { MenuPrompts } from '../../page/state/menu-prompts';

/** Selects a member's coupons, and lets the member pick the items that they pay for. */
@Injectable()
export class CouponActions {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly settingManager = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly orderManager = inject(OrderManager);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly navigationMenuService = inject(NavigationMenuService);
  private readonly prompts = inject(MenuPrompts);

  /**
   * Handles two shapes of action. A whole coupon is selected here at once, provided its reward has
   * the coupon type and the flow is 'order', which is also the default; a bare id is left to
   * bundle.
   */
  async addCrmOffer({ params }: OrderAction<'addCrmOffer'>): Promise<void> {
    const { orderManager } = this;
    const { offer, offerId, flow = 'order' } = params;
    // Not awaited, so the action can finish before the offers arrive; bundle then queues another
    // unlock step for what it has found.
    if (offerId && !offer) void this.bundle(offerId);
    if (offer?.reward?.type === this.digitalCouponService.couponType && flow === 'order') {
      // Decides whether the coupons chosen so far survive. With 71 selected and 72 arriving, the
      // result is 71 and 72 when the setting is on, and 72 alone when it is off.
      const keepsOthers = this.settingManager.get('isMultiOffer');
      const kept = keepsOthers ? orderManager.selectedOffers : [];
      orderManager.selectedOffers = withOffer(kept, offer);
    }
    await this.openUnlockDeepLink();
  }

  /** Opens the member's coupons; anybody else is asked to sign in. */
  promptRewardDialog(preSelectTab = 'default'): void {
    const { routingService, orderManager } = this;
    const isSignedIn = !this.memberContext.isGuest();
    if (this.navigationMenuService.isRequireLogin({ member: true }, isSignedIn)) {
      return routingService.goLogin();
    }
    // Replaces the whole selection with the answer, so a missing answer clears it. The unlock step
    // is queued and not opened directly, since the rewards dialog may still be on screen.
    const callback = (answer?: { selectedOffers?: Offer[] }) => {
      orderManager.selectedOffers = answer?.selectedOffers ?? [];
      this.prompts.add('link', () => this.openUnlockDeepLink());
    };
    const { selectedOffers } = orderManager;
    const input = { selectedOffers, preSelectTab, callback, type: 'coupon' };
    routingService.navigateModal('order/dialog/use-reward', input);
  }

  /** Attaches the member's offer of that id to the order. */
  private async bundle(offerId: Id): Promise<void> {
    const { dataService, dialogService, context, orderManager } = this;
    dialogService.superloading(true);
    // Errors become an empty list, without which a failed request would reject here and leave the
    // loading display on.
    const offers = await firstValueFrom(
      dataService
        .get<Offer[]>('/api/v1/crm/offer.json', { brandId: context.brandId })
        .pipe(catchError(() => of([]))),
    );
    dialogService.superloading(false);
    // An answer that is not a list is treated like one without the offer: the method ends and
    // bundledOffer keeps its value.
    const found = Array.isArray(offers) && offers.find(({ id }) => sameId(id, offerId));
    if (!found) return;
    orderManager.bundledOffer = withOffer(orderManager.bundledOffer, Data.toData(Offer, found));
    this.prompts.add('link', () => this.openUnlockDeepLink());
  }

  private async openUnlockDeepLink(): Promise<void> {
    await wait(DELAYS.unlockStep);
    // Has to come before the dialog is opened, and runs even if the page is no longer shown; the
    // dialog itself is skipped in that case.
    this.digitalCouponService.setSelectedOffer();
    if (this.prompts.isPageShown) this.digitalCouponService.openUnlockDialog();
  }
}

/**
 * Builds a new array and leaves the given one alone. An offer whose id is already present takes
 * the last place: 71 and 72 with a new 71 become 72 and 71.
 */
function withOffer(offers: Offer[], offer: Offer): Offer[] {
  return [...offers.filter(({ id }) => !sameId(id, offer.id)), offer];
}
