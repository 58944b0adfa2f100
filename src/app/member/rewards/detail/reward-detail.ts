/*
 * Holds what one opened coupon or reward is and turns the page's buttons into steps. `open` has to
 * come first, because it fills the facts, the variant and the navigation parameters that `run` and
 * the steps behind it read. A redeemed reward goes through `RedemptionService` and ends in a move
 * back to the rewards, chosen by platform and variant. A used coupon is confirmed, attached and
 * kept as a pending offer before `whereUseLeads` picks a single store, the directory or a menu.
 * For the last two the host's browser is tried first, and a route of the web app is the fallback.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SystemConfigService } from '../../../core/backend/profile/system-config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import type { Offer } from '../../../model/order/offer';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import type { SdkBrowserOptions } from '../../../platform/container/native/sdk-records';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import type { NavParams } from '../../../platform/navigation/nav-params';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { globalContext } from '../../../util/tessaly';
import { CouponActions } from '../common/coupon-actions';
import type { OfferRecord, OfferType, RewardRecord } from '../common/records';
import { RedemptionService } from '../common/redeem/redemption.service';
import { askForReload } from '../common/reload-flag';
import type { DetailAction, DetailFacts } from './detail-buttons';
import { type DetailVariant, WEB_DETAIL } from './detail-variants';
import { whereUseLeads } from './where-use-leads';

/**
 * A missing or empty flag counts as yes, so only a text other than 'true' says no. A page opened
 * without `confirmedMode` and `confirmedStore` is thus confirmed, while 'false' in either one
 * makes it unconfirmed.
 */
const isYes = (flag: string | undefined) => !flag || flag === 'true';

/** The coupon or reward of a detail page, and what its buttons do. Each page provides one of its own. */
@Injectable()
export class RewardDetail {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MemberContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly settings = inject(SettingManager);
  private readonly config = inject(SystemConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly storeService = inject(CrmStoreService);
  private readonly actions = inject(CouponActions);
  private readonly redemption = inject(RedemptionService);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly destroyRef = inject(DestroyRef);

  variant: DetailVariant = WEB_DETAIL;
  private navParams?: NavParams;
  /**
   * Read once, when the page makes its instance; `todayTime` does not move on while the page stays
   * open. `showsOrdering` needs both settings to be off: either one alone hides ordering. `open`
   * lays the variant's facts and the handed over records over these values.
   */
  facts: DetailFacts = {
    todayTime: Date.now(),
    showsScan: this.settings.get('crm.showScanButton'),
    showsOrdering:
      !this.config.crmHideUseInMobileBtn && !this.settings.get('crm.showNotActiveRewards'),
    showsUseAlways: this.settings.get('isShowUseCouponButton'),
  };

  /** Without a coupon or a reward, as after a reload of the dialog, the page goes back to the list. */
  open(navParams: NavParams, variant: DetailVariant): void {
    // Kept beyond this call, since `useCouponClicked` later reads the store, the mode and both
    // confirmations from it.
    this.navParams = navParams;
    this.variant = variant;
    // Later spreads win: the settings first, then what the variant fixes, then the records of this
    // opening. Offer, reward and type are written even when undefined, so none of them survives
    // from an earlier opening.
    this.facts = {
      ...this.facts,
      ...variant.facts,
      offer: navParams.handedOver<OfferRecord>('offer'),
      reward: navParams.handedOver<RewardRecord>('reward'),
      type: navParams.get<OfferType>('type'),
    };
    if (!this.facts.offer && !this.facts.reward) this.routingService.leave();
  }

  /**
   * Redeeming is settled before the check for an offer, because it works on the reward and a
   * reward page may have no offer. The other actions need an offer and do nothing without one. The
   * last branch takes whatever is neither 'redeem', 'use' nor 'scan' as ordering.
   */
  run(action: DetailAction): void {
    const { offer } = this.facts;
    if (action === 'redeem') this.clickedRedeem();
    else if (!offer) return;
    else if (action === 'use') this.clickCoupon(offer);
    else if (action === 'scan') this.actions.showQrClicked(offer, this.config.crmShowCouponId);
    else this.actions.orderingClicked(offer);
  }

  private clickedRedeem(): void {
    const { reward } = this.facts;
    // What follows a purchase hangs on `taken` alone; nothing after this call may assume that the
    // reward has been redeemed.
    if (reward) this.redemption.redeem(reward, { taken: () => this.showPurchase() });
  }

  private showPurchase(): void {
    // A list from which the page was opened comes back as it was left.
    this.context.next('shareSuccess', false);
    // `shareSuccess` is published before this check, so its listeners hear of the purchase whether
    // or not the page still exists. Only a living page may navigate: from a closed one,
    // `showRewards` would pull the member away from wherever they have gone since, so success is
    // merely told.
    if (!this.destroyRef.destroyed) return this.showRewards();
    // A step back has closed the page while the request was on its way.
    this.memberRefresh.refreshInBackground();
    this.redemption.tellSuccess();
  }

  /**
   * There are three endings. The app goes to its own rewards route and does not look at
   * `tellsSuccess`; in a browser the variant decides between a message that has to be confirmed
   * and going to the rewards at once.
   */
  private showRewards(): void {
    const { keepsBack, tellsSuccess } = this.variant;
    if (this.platformService.isApp()) {
      // A null is not the same as a missing key: when Angular's router merges query parameters,
      // null removes `back`, while a missing key leaves the present value alone.
      const queryParams = keepsBack ? {} : { back: null };
      this.routingService.navigate(`app/rewards/brand/${this.context.brandId}`, { queryParams });
    } else if (tellsSuccess) {
      const message = this.t.instant('crm.reward.redeem-success');
      this.dialogService.showAlert(null, message, (answer) => {
        // Any other answer leaves the member on the page; the reward is redeemed all the same.
        if (answer === 'confirm') this.backToList();
      });
    } else {
      this.crmRoutingService.goReward();
    }
  }

  /** On a wide window the list still lies below this dialog. */
  private backToList(): void {
    if (!this.platformService.isDesktop()) return this.crmRoutingService.goReward();
    // The flag is set before the dialogs close, so it is already there when the list comes to the
    // front again.
    askForReload();
    this.routingService.navigateCloseAllModal();
  }

  /**
   * Nothing is attached before the member confirms. Even then `useCouponClicked` is only handed to
   * `whenComplete` as a callback, so it must not count on running within this call.
   */
  private clickCoupon(offer: OfferRecord): void {
    const question = this.t.instant('crm.reward.use-offer-prompt');
    this.dialogService.showAlert(question, '', (answer) => {
      if (answer === 'confirm') this.actions.whenComplete(() => this.useCouponClicked(offer));
    });
  }

  private useCouponClicked(offer: OfferRecord): void {
    // A refusal ends the whole use here: no pending offer is left behind and the page stays where
    // it is.
    if (!this.actions.attach(offer)) return;
    // Has to come before the branches below, since each of them leads away from this page.
    this.deepLinkService.addPendingCrmOffer(offer as Offer, false);
    const { navParams, storeService } = this;
    // The store confirmed in the directory wins over the one the page was opened for: with 12
    // selected and 7 in the parameters, 12 is used. If the flow is not menu first and
    // `confirmedStore` is 'false', the target is the directory in spite of the known store. It is
    // the directory, too, when the store is the e-shop.
    const target = whereUseLeads({
      isSingleStore: storeService.isSingleStoreMode() && !!globalContext().singleStore,
      selectedStoreId: this.directoryContext.state?.storeId,
      storeId: navParams?.get('storeId'),
      mode: navParams?.get('mode'),
      defaultMode: globalContext().defaultStoreMode,
      isMenuFirst: this.orderFlowManager.isMenuFirstFlow(),
      isConfirmed:
        isYes(navParams?.get('confirmedMode')) && isYes(navParams?.get('confirmedStore')),
      shopId: this.digitalCouponService.storeId,
    });
    // Goes along only to the host's browser. The other ways get no offer id, and there the pending
    // offer added above is all that carries the coupon on from here.
    const deeplink = { addOfferId: offer.id ?? '' };
    if (target.to === 'single-store') {
      storeService.openByod(storeService.mode, storeService.spot, storeService.spotKey);
    } else if (target.to === 'directory') {
      if (!this.opensInHost({ toBrandDirectory: true, deeplink })) {
        this.crmRoutingService.goOrderNow();
      }
    } else if (!this.opensInHost({ storeId: target.storeId, mode: target.mode, deeplink })) {
      this.crmRoutingService.navigate(`/order/store/${target.storeId}/mode/${target.mode}`, {
        queryParams: { mode: null, back: true },
      });
    }
  }

  /**
   * Tells the caller whether the host takes over; on false the caller has to navigate itself.
   * Dialogs are closed only when the host does take over and the variant wants it, so a fallback
   * starts with them still open.
   */
  private opensInHost(options: SdkBrowserOptions): boolean {
    const isOpen = this.routingService.canOpenSdkBrowser(options);
    if (isOpen && this.variant.closesDialogs) this.routingService.navigateCloseAllModal();
    return isOpen;
  }
}
