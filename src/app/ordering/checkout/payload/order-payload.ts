import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, of, tap } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { scheduledTime } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { programmeBrand } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { CartService } from '../../../engine/cart/cart.service';
import { EstimatedTimeService } from '../../../engine/directory/estimated-time.service';
import { CateringService } from '../../../engine/menu/catering.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { takeOwnUuid } from '../../../engine/order/sent-order';
import { sameId } from '../../../model/id';
import type { Order } from '../../../model/order/order';
import type { PaymentStartResult } from '../../../payment';
import { FingerprintService } from '../../../platform/device/fingerprint.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { TimeService } from '../../../util/time/time.service';
import { PhDiscountCardService } from '../../benefits/ph-discount-card.service';
import { CheckoutState } from '../page/checkout-state';
import { newsConsent } from '../page/news-consent';
import { PartnerCard } from '../points/partner-card';
import { CheckoutPayments } from '../pricing/checkout-payments';
import {
  type ChoiceFacts,
  type GuestFacts,
  insertAdditionalDetails,
  makeCleanOrder,
  type OrderRecord,
  partnerCardOf,
  type VisitFacts,
} from './order-details';
import type { TimeFacts } from './order-time';

/** Gathers what the checkout knows, as it stands now, into the record that is priced or placed. */
@Injectable()
export class OrderPayload {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly settingManager = inject(SettingManager);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly timeService = inject(TimeService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly fingerprintService = inject(FingerprintService);
  private readonly orderManager = inject(OrderManager);
  private readonly cartService = inject(CartService);
  private readonly ewalletService = inject(EwalletService);
  private readonly cateringService = inject(CateringService);
  private readonly estimatedTimeService = inject(EstimatedTimeService);
  private readonly phDiscountCardService = inject(PhDiscountCardService);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);
  private readonly partnerCard = inject(PartnerCard);

  forPricing(order: Order): OrderRecord {
    const addressId = this.directoryContext.state?.deliveryAddress?.id;
    return { addressId, ...this.complete(order), ...this.ewalletBalance() };
  }

  /** The order itself stays as it is: it is saved on the device, and sent with every pricing. */
  async forPlacing(order: Order, result?: PaymentStartResult): Promise<OrderRecord> {
    const { state } = this;
    await this.updateMemberMarketing();
    const wantsPartnerCard =
      state.selectedPointCollectionTabIndex === 1 ||
      this.settingManager.get('saveKavriloIdBothRewardAndKavrilo');
    const record: OrderRecord = {
      ...this.complete(order, result),
      note: state.note || undefined,
      kavriloId: partnerCardOf(this.memberContext.member, order, wantsPartnerCard),
    };
    const balance = this.ewalletBalance();
    if (!balance || !record.eqvEcreditAmt) return { ...record, ...balance };
    return { ...record, ...balance, usedEcredit: record.eqvEcreditAmt, eqvEcreditAmt: undefined };
  }

  /** The public origin of the ordering site, to which mails and providers send the guest back. */
  getTrackerSource(): string {
    const { configService, platformService } = this;
    const { production, test } = BUILD_SETTINGS.orderingSites;
    if (configService.isLocalhost()) return test || location.origin;
    if (!platformService.isApp() && !platformService.isEmbedded()) return location.origin;
    const site = configService.isPrd() ? production : test;
    return this.routingService.getByodDomain() || site || location.origin;
  }

  private complete(order: Order, result?: PaymentStartResult): OrderRecord {
    const { platformService, orderManager } = this;
    this.cartService.crmOfferHandle();
    takeOwnUuid(order, this.memberContext.memberId);
    const clean = makeCleanOrder(order, {
      onpremise: platformService.isOnPremise(),
      referral: platformService.getReferral(),
      qrId: platformService.getQrId(),
      version: platformService.getVersion(),
    });
    const record = {
      ...clean,
      storeId: orderManager.store?.id ?? clean.storeId,
      type: orderManager.mode ?? clean.type,
      sourceUrl: clean.sourceUrl && this.configService.removeErrorParam(clean.sourceUrl),
    };
    return insertAdditionalDetails(record, {
      guest: this.guestFacts(result),
      visit: this.visitFacts(),
      choices: this.choiceFacts(result),
      time: this.timeFacts(),
    });
  }

  private guestFacts(result?: PaymentStartResult): GuestFacts {
    const { orderContext, orderManager, state } = this;
    return {
      member: this.memberContext.member,
      pmsMember: result?.pmsMember,
      contact: this.payments.paymentInstance?.getGuestInfo(),
      alipayCnNotify: orderManager.alipayCnNotify,
      table: state.isAtTable ? { extra: orderContext.session?.extra } : undefined,
      marketing: this.marketing(),
      memberCode: orderContext.memberCode,
      verified: orderContext.verified,
      verificationGroups: this.context.brand?.verificationGroups,
    };
  }

  private visitFacts(): VisitFacts {
    return {
      language: this.context.userLang,
      device: this.platformService.getOrderChannel(),
      deviceId: this.configService.getDeviceId(),
      fingerprint: this.fingerprintService.fingerprint,
      sessionId: this.configService.getSessionId(),
      key: this.state.navParams.get('key'),
      trackerSource: this.getTrackerSource(),
    };
  }

  private choiceFacts(result?: PaymentStartResult): ChoiceFacts {
    const { orderContext, orderManager, state, phDiscountCardService: cards } = this;
    const codes = state.multiPromoCode
      ? { promoCode: null, promoCodes: orderManager.promoCodes }
      : { promoCode: orderManager.promoCode, promoCodes: null };
    return {
      cutlery: orderManager.cutlery,
      contactless: orderManager.contactless,
      deliveryAddressId: this.directoryContext.state?.deliveryAddress?.id,
      pickupMethod: state.pickupMethod,
      pickupPointId: state.pickupPoint?.id,
      tips: state.tips,
      seats: orderContext.seats,
      programs: orderManager.programs,
      offers: orderManager.selectedOffers,
      redeemPoints: state.canRedeemWithPoints() ? state.redeemPoints : undefined,
      codes: state.displayDiscountInput() ? codes : undefined,
      discountCards: cards.hasPhDiscountFeature()
        ? { identifications: cards.getPhCards(), groupSize: cards.getGroupSize() }
        : undefined,
      codCash: result?.charge?.showCodIntendedPayAmount ? orderContext.codCashNumber : undefined,
    };
  }

  private timeFacts(): TimeFacts {
    const { cateringService, directoryContext } = this;
    const time = directoryContext.getUnixTime();
    const { state } = directoryContext;
    const slot = state?.scheduleTime;
    // Where another store's times did not come, the slot is still that of the one before.
    const slotId = sameId(slot?.storeId, this.orderContext.storeId) ? slot?.id : undefined;
    return {
      mode: this.orderManager.mode,
      scheduled: scheduledTime(state) ? { time, slotId } : undefined,
      timezone: this.context.store?.timezone,
      now: this.timeService.getTime(),
      earliest: this.estimatedTimeService.realScheduleTime,
      catering: {
        method: cateringService.getDistributeMethod(),
        pickupId: cateringService.getPickupStoreId(),
        addressId: cateringService.getDeliveryAddressId(),
      },
    };
  }

  private ewalletBalance(): OrderRecord | undefined {
    const balance = this.ewalletService.getMemberEwallectTotal();
    if (!balance || !this.payments.isEwalletChosen) return undefined;
    return { canUseEcredit: balance, brandId: this.context.brandId };
  }

  /** The answer to the question that the page asks. A table's order asks nobody; its bill does. */
  private marketing(): boolean | undefined {
    const { acceptMarketingInPaymentPage, isTableOrder, memberMarketing } = this.state;
    if (this.asksMemberForMarketing()) return memberMarketing;
    const isAsked = acceptMarketingInPaymentPage && !isTableOrder;
    return isAsked ? this.orderManager.marketing : undefined;
  }

  private asksMemberForMarketing(): boolean {
    const { acceptMarketingInPaymentPage, showMemberMarketing, isTableOrder } = this.state;
    const isAsked = showMemberMarketing && !acceptMarketingInPaymentPage && !isTableOrder;
    return isAsked && this.memberContext.isMember();
  }

  /** Tells the loyalty programme of a new consent. A failure does not stop the order. */
  private async updateMemberMarketing(): Promise<void> {
    const { member, membership } = this.memberContext;
    const isNew = this.state.memberMarketing && !newsConsent(this.memberContext);
    if (!this.asksMemberForMarketing() || !isNew) return;
    const { groupId } = this.context;
    const update = this.dataService.putWithParams('/api/v1/crm/member.json', {
      brandId: programmeBrand(this.context),
      groupId,
      marketing: true,
      kavriloCardNo: this.partnerCard.kavriloCardNo || member?.extra?.kavriloCardNo || undefined,
    });
    const remember = () => Object.assign(membership ?? member ?? {}, { marketing: true });
    await firstValueFrom(
      update.pipe(
        tap(remember),
        catchError(() => of(null)),
      ),
    );
  }
}
