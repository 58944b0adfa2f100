import { Directive, type OnDestroy, type OnInit } from '@angular/core';
import { addressForOthers } from '../../../platform/navigation/query-scope';
import { BaseCardComponent } from '../../framework/cards/base-card.component';
import { closePages } from '../../framework/methods/payment-addresses';
import type {
  Charge,
  PaymentStarted,
  PostedOrderResponse,
} from '../../framework/methods/payment-records';
import { type HostedFields, HostedSession } from './cards/hosted-session';

/** A card in the Mastercard gateway's own fields, of which we learn only a session's id. */
@Directive()
export abstract class BaseMpgsComponent extends BaseCardComponent implements OnInit, OnDestroy {
  protected readonly session = new HostedSession();
  protected readonly fields: HostedFields = {
    securityCode: !this.settingManager.get('hideMpgsCreditCardCvvInput'),
    nameOnCard: false,
  };
  protected yearDigits: 2 | 4 = 2;

  /** Ends when the gateway's fields are ready. */
  protected abstract setUpFields(): Promise<void>;

  override ngOnInit(): void {
    super.ngOnInit();
    // Both versions keep their cards in one place.
    this.savedCards.load('mpgs');
    this.setUpFields().then(
      () => this.setNewCardComplete(true),
      () => this.goOnWithoutFields(),
    );
  }

  /** The 3-D Secure page goes on reading the posted answer. */
  override ngOnDestroy(): void {
    this.unsubScribeorderJsonResponse(false);
  }

  async startPayment(success: PaymentStarted): Promise<void> {
    const card = this.savedCard ? { cardToken: this.savedCard.id } : await this.newCard();
    if (!card) return this.orderContext.clearResponsePostedOrderJson();
    const addresses = { redirectHost: addressForOthers(location.href), ...this.closePages() };
    success(this.charged({ mpgsSession: undefined, ...card, ...addresses }));
  }

  /** Where the issuer's step ends. */
  protected closePages(): Charge {
    const { returnUrl, cancelUrl } = closePages(this.configService.getApi());
    return { returnUrl, cancelUrl };
  }

  /** Larger orders go to the merchant that asks for 3-D Secure. A later total changes nothing. */
  protected loadScript(): Promise<void> {
    const { merchantId, merchantId2, '3DSTrigger': trigger } = this.paymentConfig;
    const isLarge = (this.order?.grandTotal ?? 0) > (trigger ?? Infinity);
    return this.session.load(this.paymentConfig, isLarge ? merchantId2 : merchantId);
  }

  protected showIssuerPage(html: unknown, answer: PostedOrderResponse): void {
    if (html) this.secureVerifyCallback?.(String(html));
    else super.paymentUniqueHandle(answer);
  }

  private async newCard(): Promise<Charge | undefined> {
    const mpgsSession = await this.session.update();
    return mpgsSession ? { mpgsSession, tokenize: this.isSavedCard } : undefined;
  }
}
