/*
 * Pays by a new card through Omise. The form reports the card to the base class, `startPayment`
 * trades it for a token, and the order is posted with that token and the ways back from the
 * issuer's page. The answer to the post then decides whether the guest goes on to that page. The
 * script is asked for before the press, as a token cannot be made without it.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import type {
  PaymentStarted,
  PostedOrderResponse,
} from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { BaseCardFormComponent } from '../base-card-form.component';
import { TessalyCreditCardComponent } from '../tessaly-credit-card.component';
import { createOmiseToken, INVALID_CARD, loadOmise, OMISE_MISSING } from './omise';

/** Omise's script makes the token. 3-D Secure follows the post, on the issuer's own page. */
@Component({
  selector: 'app-omise-credit-card',
  imports: [TessalyCreditCardComponent],
  template: `
    <app-tessaly-credit-card
      componentClassKey="-omise"
      (creditcardChange)="handleCreditCardChange($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OmiseCreditCardComponent extends BaseCardFormComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'omise',
    method: 'creditcard',
    name: 'creditcard',
    icons: ['creditcard'],
    heading: 'pay.components.omise.omise-credit-card-payment.title',
    preload: true,
  };

  /**
   * Static, so that the script can be fetched before there is a component.
   */
  static readonly preloadScript_static = loadOmise;

  override ngOnInit(): void {
    super.ngOnInit();
    loadOmise(this.configService);
  }

  /**
   * The form's year has two digits and Omise is given four: "27" becomes "2027". A missing year
   * stays missing instead of turning into "20".
   */
  async startPayment(success: PaymentStarted): Promise<void> {
    const { number, cvv, month, year, name } = this.creditcard;
    const answer = await createOmiseToken(this.configService, this.paymentConfig.key, 'card', {
      number,
      security_code: cvv,
      expiration_month: month,
      expiration_year: year && `20${year}`,
      name,
    });
    if (!answer) return this.tell(OMISE_MISSING);
    // A token alone is not enough. Unless the security code check is true the card is refused, and
    // as such an answer need not carry a message, the translated text goes along.
    if (answer.object === 'error' || !answer.card?.security_code_check) {
      return this.tell(answer.message, this.t.instant(INVALID_CARD));
    }
    this.start(success, { token: answer.id, ...this.wayBack });
  }

  override paymentUniqueHandle(answer: PostedOrderResponse): void {
    const { paid, paymentUrl } = answer.charge ?? {};
    // Only an unpaid charge with an address leads to the issuer. One that is already paid takes
    // the usual path even if it has an address.
    if (paymentUrl && !paid) this.finish({ goTo: paymentUrl });
    else super.paymentUniqueHandle(answer);
  }
}
