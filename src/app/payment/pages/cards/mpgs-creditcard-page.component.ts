/*
 * Takes a card through the gateway's hosted session, so that the order carries a session id
 * instead of card data. Once the view exists, `setUpFields` loads the gateway's script and binds
 * the fields; `payClicked` then has the session updated and posts its id through `placeOrder` of
 * the base class. An answer that is not paid may hold an issuer's page, which `onUnpaid` shows in
 * a dialog. The dialog's verdict ends in `handle3DSResult`, which finishes the payment or shows an
 * alert, without a second post.
 */
import { type AfterViewInit, ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { closePages } from '../../framework/methods/payment-addresses';
import type { PostedCharge } from '../../framework/methods/payment-records';
import {
  type SecureVerifyData,
  SecureVerifyDialogComponent,
} from '../../framework/secure/secure-verify-dialog.component';
import type { Verdict } from '../../framework/secure/verdict-frame.component';
import {
  HOSTED_FIELD_TEXTS,
  HostedFieldsComponent,
} from '../../providers/mpgs/cards/hosted-fields.component';
import { HostedSession } from '../../providers/mpgs/cards/hosted-session';
import { issuerPageOf } from '../../providers/mpgs/cards/issuer-page';
import { BasePaymentPage } from '../frame/base-payment-page';
import { PaymentFrameComponent } from '../frame/payment-frame.component';

/**
 * Becomes part of the script's address, as in `form/version/48/merchant/M1/session.js`.
 */
const SESSION_VERSION = '48';

const FIELD_TEXTS = {
  ...HOSTED_FIELD_TEXTS,
  title: 'crm.credit-card-payment.credit-card-info',
  number: 'crm.credit-card-payment.credit-card-number',
  month: 'crm.credit-card-payment.month',
  year: 'crm.credit-card-payment.year',
  cvv: 'crm.credit-card-payment.cvv',
  beforeLogo: 'crm.payment.security-message-1',
  afterLogo: 'crm.payment.security-message-2',
};

/** A card in the Mastercard gateway's own fields, with 3-D Secure where the issuer asks for it. */
@Component({
  selector: 'app-mpgs-creditcard',
  imports: [HostedFieldsComponent, PaymentFrameComponent, TranslatePipe],
  template: `
    <app-payment-frame [heading]="title" [member]="member" (backed)="back()">
      <app-hosted-fields
        class="page-card"
        [fields]="fields"
        [texts]="texts"
        [isLoading]="fieldState === 'loading'"
        [isMissing]="fieldState === 'missing' && !session.isReady"
      />
      <button
        type="button"
        class="next plain once-seen"
        [class.off]="!canPay"
        [disabled]="!canPay"
        (click)="payClicked()"
      >
        <span>{{ title | translate }}</span>
      </button>
      <p class="hint note">{{ 'pages.payment.message-one' | translate }}</p>
    </app-payment-frame>
  `,
  styleUrl: '../frame/payment-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MpgsCreditcardPageComponent extends BasePaymentPage implements AfterViewInit {
  protected readonly session = new HostedSession();

  /**
   * Both members must match, since other `mpgs` configurations, such as Apple Pay with `sub:
   * 'direct'`, belong to other pages.
   */
  protected readonly config = this.findConfig({ gateway: 'mpgs', sub: 'session' });
  protected readonly fields = { securityCode: true, nameOnCard: false };
  protected readonly texts = FIELD_TEXTS;
  /**
   * Without a configuration nothing will ever load, so the state starts at its end instead of
   * waiting.
   */
  protected fieldState: 'loading' | 'ready' | 'missing' = this.config ? 'loading' : 'missing';

  static getPage(): string {
    return 'mpgs-creditcard';
  }

  /**
   * The fields are drawn by a child component, and the gateway's script can bind them only once
   * they are in the page. `ngOnInit` would be too early.
   */
  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    if (this.config) void this.setUpFields(this.config);
  }

  async payClicked(): Promise<void> {
    const mpgsSession = await this.session.update();
    // No session means there is nothing to charge, so the order stays unposted and the button can
    // be pressed again.
    if (!mpgsSession) return;
    const { returnUrl, cancelUrl } = closePages(this.configService.getApi());
    // The whole configuration goes along, and the members named after the spread win over members
    // of the same name in it.
    this.placeOrder({ ...this.config, mpgsSession, tokenize: true, returnUrl, cancelUrl });
  }

  /**
   * The order was posted before the issuer was asked, so success goes straight to `onPaid`;
   * posting again could charge twice.
   */
  handle3DSResult(verdict: Verdict): void {
    if (verdict === 'success') this.onPaid();
    else
      this.showAlert('Payment Failed', 'Please try again or use another card or payment method.');
  }

  protected override onUnpaid(charge: PostedCharge | undefined): void {
    // Empty when the answer asks for no 3-D Secure, which makes this a plain refusal.
    const body = issuerPageOf(charge);
    const data: SecureVerifyData = { body, callback: (verdict) => this.handle3DSResult(verdict) };
    if (body) this.openDialog(SecureVerifyDialogComponent, data);
    else this.showAlert('Payment failed', '');
  }

  private async setUpFields(config: PaymentConfig): Promise<void> {
    try {
      // Loading must come first, as configuring works on what the script defines. A failure in
      // either step lands in the same `catch` and shows the fields as missing.
      await this.session.load({ ...config, version: SESSION_VERSION });
      await this.session.configure(this.fields);
      this.fieldState = 'ready';
    } catch {
      this.fieldState = 'missing';
    } finally {
      // The script can arrive after the page has been left, and a destroyed page must not change
      // the loading state.
      if (!this.destroyRef.destroyed) this.loading(false);
    }
  }
}
