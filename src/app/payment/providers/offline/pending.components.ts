/** The methods that are paid from the pending page: by a code, or by a transfer. */
import { Component } from '@angular/core';
import { OfflinePaymentComponent } from './offline-payment.component';

@Component({ selector: 'app-pay-now-qrcode-payment', template: '' })
export class PayNowQrcodePaymentComponent extends OfflinePaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.dbsmax.paynow.title',
      shows: ({ charge, config }) => ({
        isShowQrcodePage: true,
        params: { qrData: charge.paymentUrl, qrCodeLogo: config.qrlogo, isShowPaynowQrcode: true },
      }),
      keepsAnswer: true,
    });
  }
}

@Component({ selector: 'app-xendit-qrcode-payment', template: '' })
export class XenditQrcodePaymentComponent extends OfflinePaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.xendit.xendit-qrcode.title',
      fallback: { gateway: 'xendit', method: 'xendit', sub: 'qrcode' },
      shows: ({ charge, translate }) => ({
        isShowQrcodePage: true,
        params: {
          qrData: charge.paymentUrl,
          qrCodeTitle: translate('byod.pages.byod-qrcode-dialog.xendit-qr-code-title'),
          isShowStandardQrcode: true,
        },
      }),
      keepsAnswer: true,
    });
  }
}

@Component({ selector: 'app-xendit-virtual-account-payment', template: '' })
export class XenditVirtualAccountPaymentComponent extends OfflinePaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.xendit.xendit-virtual-account.title',
      fallback: { gateway: 'xendit', method: 'xendit', sub: 'virtualaccount' },
      shows: () => ({ isXenditDetail: true }),
    });
  }
}
