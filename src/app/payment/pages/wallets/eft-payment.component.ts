import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PaymentExit } from '../../framework/base/payment-exit';
import { PaymentScope } from '../../framework/base/payment-scope';
import type { PostedCharge } from '../../framework/methods/payment-records';
import { BasePaymentPage } from '../frame/base-payment-page';
import { PaymentFrameComponent } from '../frame/payment-frame.component';

/** What the wallet calls the goods. */
const GOODS = 'Food_Charge';

/** Leaves for a wallet's own page. Method and gateway come from the address. */
@Component({
  selector: 'app-eft-payment',
  imports: [PaymentFrameComponent, TranslatePipe],
  template: `
    <app-payment-frame [heading]="title" [member]="member" (backed)="back()">
      <button
        type="button"
        class="next plain once-seen"
        [class.off]="!canPay"
        [disabled]="!canPay"
        (click)="paymentHandling()"
      >
        <span>{{ title | translate }}</span>
      </button>
    </app-payment-frame>
  `,
  styleUrl: '../frame/payment-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EftPaymentComponent extends BasePaymentPage {
  private readonly exit = inject(PaymentExit);
  private readonly scope = inject(PaymentScope);

  protected readonly config = this.findConfig({
    method: this.navParams.get('payment'),
    gateway: this.navParams.get('gateway'),
  });

  constructor() {
    super();
    const links = this.context.app?.appListenerService;
    const id = links?.setAppLinkListener(this);
    this.destroyRef.onDestroy(() => links?.unsubscribe(id));
  }

  static getPage(): string {
    return 'eft-alipay';
  }

  paymentHandling(): void {
    this.placeOrder({
      ...this.config,
      goodsSubject: GOODS,
      goodsBody: GOODS,
      subject: GOODS,
      body: GOODS,
      returnUrl: this.wayBack('success'),
      cancelUrl: this.wayBack('failed'),
      wallet: this.navParams.get('wallet'),
      appPay: this.navParams.get('appPay'),
    });
  }

  /** The host tells of every link that opens the app, the wallet's way back among them. */
  onAppLinkChanged(url: string): void {
    const isPaid = url.includes(this.resultPath('success'));
    if (!isPaid && !url.includes(this.resultPath('failed'))) return;
    this.zone.run(() => {
      // The host has kept this page while the wallet was open, with the overlay of its leaving.
      this.dialogService.superloading(false);
      this.routingService.goPaymentResult(isPaid ? 'success' : 'faild');
    });
  }

  protected override onUnpaid(charge: PostedCharge | undefined): void {
    if (charge?.paymentUrl) this.exit.carryOut({ goTo: charge.paymentUrl }, this.scope);
    else super.onUnpaid(charge);
  }

  private resultPath(status: 'success' | 'failed'): string {
    return `brand/${this.context.brandId}/payment/status/${status}`;
  }

  private wayBack(status: 'success' | 'failed'): string {
    const { app, appName } = this.context;
    const isInApp = app?.externalService?.isAndroid || app?.externalService?.isiOS;
    const shellOrigin = this.coreContext.appSchemesOrigin ?? location.origin;
    // In a browser the address itself opens the result, so it is that of the page.
    const base = isInApp ? appName + shellOrigin : `${location.origin}/crm`;
    return `${base}/${this.resultPath(status)}?redirect=true`;
  }
}
