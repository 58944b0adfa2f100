/*
 * Pays through PayMaya with a saved card or a new one. A saved card goes into the order by its id;
 * a new one is first posted to the provider's address, and the token from there goes into the
 * order with the ways back. After the post the guest is led to the issuer's page if the charge
 * names one, and otherwise the order is handed over. Beside the form the component offers the
 * terms that come with saving a card.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { parseUrl } from '../../../../core/backend/profile/own-hosts';
import type { Agreement } from '../../../../model/member/agreement';
import { AgreementService } from '../../../../shared/agreements/agreement.service';
import { readFailure } from '../../../../ui/failure';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { PAYMENT_FAILED } from '../../../framework/base/finish';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import { throughAppScheme, type WayBack } from '../../../framework/methods/payment-addresses';
import type {
  PaymentStarted,
  PostedOrderResponse,
} from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { BaseCardFormComponent } from '../base-card-form.component';
import { TessalyCreditCardComponent } from '../tessaly-credit-card.component';

/**
 * Both the list of agreements and the dialog that shows them go by this trigger, so the two have
 * to agree.
 */
const SAVING_A_CARD = 'tokenize-card';

/** PayMaya's address makes the token. 3-D Secure follows the post, on the issuer's own page. */
@Component({
  selector: 'app-paymaya-credit-card-payment',
  imports: [CardChoiceComponent, LocaleStringPipe, TessalyCreditCardComponent, TranslatePipe],
  templateUrl: './paymaya-credit-card-payment.component.html',
  styles: `
    .terms {
      padding-top: var(--gap);
      border-top: 1px solid var(--line);
      color: var(--ink-soft);
      font: var(--type-small);

      button {
        margin-inline: 0.25em;
        color: var(--ink);
        text-decoration: underline;
        text-underline-offset: 2px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymayaCreditCardPaymentComponent extends BaseCardFormComponent implements OnInit {
  /**
   * Serves two gateways. For "mayaTokenize" the `sub` is explicitly undefined, because "token"
   * belongs to the first one only.
   */
  static override readonly row: OwnRow = {
    gateway: 'paymaya',
    method: 'creditcard',
    sub: 'token',
    name: 'creditcard',
    icons: ['master', 'visa', 'JCB'],
    heading: 'pay.components.paymaya.paymaya-credit-card-payment.title',
    also: [{ gateway: 'mayaTokenize', sub: undefined }],
  };

  /**
   * Has to stand above `agreements`, as fields are set in their order and that one already uses
   * the service.
   */
  private readonly agreementService = inject(AgreementService);

  /** Those that need accepting are asked for by the checkout. */
  protected readonly agreements = this.agreementService.agreementSorting(SAVING_A_CARD, 'passive');

  override ngOnInit(): void {
    super.ngOnInit(true);
  }

  startPayment(success: PaymentStarted): void {
    // No card is posted and no ways back are sent: the id of the saved card is all that is added.
    if (this.savedCard) return this.start(success, { paymentTokenId: this.savedCard.id });

    // Renamed to the members that PayMaya's body has. The year goes as the form gives it, without
    // the "20" that Omise's form puts before it.
    const { number, month: expMonth, year: expYear, cvv: cvc } = this.creditcard;
    const { tokenURL = '', publicKey = '' } = this.paymentConfig;
    const body = { card: { number, expMonth, expYear, cvc } };
    const headers = { AUTHORIZATION: `Basic ${toBase64(publicKey)}` };
    // Without an address the card would go to our own host.
    if (!parseUrl(tokenURL)) return this.finish(PAYMENT_FAILED);
    // The card travels in the body alone. The empty object is the query, which would otherwise end
    // up in the address.
    this.dataService
      .postWithBodyAndParamsAndHeaders<{ paymentTokenId: string }>(tokenURL, body, {}, headers)
      .subscribe({
        // `tokenize` passes on whether the guest wants the card saved. The ways back are worked
        // out only now, when the token is there.
        next: ({ paymentTokenId }) =>
          this.start(success, { paymentTokenId, ...this.addresses(), tokenize: this.isSavedCard }),
        // Only its message: the failure may repeat the card.
        error: (error: unknown) =>
          this.tell(readFailure(error).text || this.t.instant('global.network-error')),
      });
  }

  /**
   * Replaces the base's handling altogether. Only the address counts, not whether the charge is
   * already paid, and without one the order is handed over.
   */
  override paymentUniqueHandle({ data: order, charge }: PostedOrderResponse): void {
    const { paymentUrl } = charge ?? {};
    this.finish(paymentUrl ? { goTo: paymentUrl } : { handOver: { order } });
  }

  protected agreementClicked(agreements: Agreement[]): void {
    this.agreementService.showAgreement(agreements, SAVING_A_CARD);
  }

  private addresses(): WayBack {
    const { wayBack } = this;
    const { inShell, inHostApp } = this.situation();
    const scheme = this.context.domain?.[`${this.platformService.getNativePlatform()}Scheme`];
    const leadsIntoApp = scheme && inShell && !inHostApp;
    return leadsIntoApp ? throughAppScheme(wayBack, location.origin, scheme) : wayBack;
  }
}

/**
 * `btoa` throws on characters above 255, so the text is turned into UTF-8 bytes first: "é" becomes
 * the bytes C3 and A9, and then "w6k=". Each byte is passed as an argument of its own, which suits
 * a short text such as a key.
 */
function toBase64(text: string): string {
  return btoa(String.fromCharCode(...new TextEncoder().encode(text)));
}
