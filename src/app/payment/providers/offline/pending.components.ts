/** The methods that are paid from the pending page: by a code, or by a transfer. */
import { Component } from '@angular/core';
import { OfflinePaymentComponent, type OfflineRow } from './offline-payment.component';

/**
 * Both Xendit classes spread this and add their own sub, the only thing that tells them apart
 * under one gateway and method. Its test leaves both out inside a mini program.
 */
const XENDIT = {
  gateway: 'xendit',
  method: 'xendit',
  when: ({ inMiniProgram }) => !inMiniProgram,
} satisfies Partial<OfflineRow>;

@Component({ selector: 'app-pay-now-qrcode-payment', template: '' })
export class PayNowQrcodePaymentComponent extends OfflinePaymentComponent {
  /**
   * The base class reads the row through the constructor of the instance, so a row is all that a
   * new method of this kind has to bring.
   */
  static override readonly row: OfflineRow = {
    gateway: 'dbsmax',
    method: 'paynow',
    name: 'dbmax-payNow',
    icons: ['paynow'],
    heading: 'pay.components.dbsmax.paynow.title',
    // Runs once the order is posted. The content of the code comes from the charge in the answer,
    // the logo from the method's configuration.
    shows: ({ charge, config }) => ({
      isShowQrcodePage: true,
      params: { qrData: charge.paymentUrl, qrCodeLogo: config.qrlogo, isShowPaynowQrcode: true },
    }),
    keepsAnswer: true,
  };
}

@Component({ selector: 'app-xendit-qrcode-payment', template: '' })
export class XenditQrcodePaymentComponent extends OfflinePaymentComponent {
  static override readonly row: OfflineRow = {
    ...XENDIT,
    sub: 'qrcode',
    name: 'xendit-qrcode',
    icons: ['qris'],
    heading: 'pay.components.xendit.xendit-qrcode.title',
    // The title is translated here, at the moment of the hand-over, so the page receives finished
    // text rather than a key.
    shows: ({ charge, translate }) => ({
      isShowQrcodePage: true,
      params: {
        qrData: charge.paymentUrl,
        qrCodeTitle: translate('byod.pages.byod-qrcode-dialog.xendit-qr-code-title'),
        isShowStandardQrcode: true,
      },
    }),
    keepsAnswer: true,
  };
}

@Component({ selector: 'app-xendit-virtual-account-payment', template: '' })
export class XenditVirtualAccountPaymentComponent extends OfflinePaymentComponent {
  static override readonly row: OfflineRow = {
    ...XENDIT,
    sub: 'virtualaccount',
    name: 'xendit-virtual-account',
    icons: ['virtualaccount'],
    heading: 'pay.components.xendit.xendit-virtual-account.title',
    // A transfer has no code to draw, so a flag is enough. Without keepsAnswer the base class
    // passes true when the component is destroyed, unlike for the two codes.
    shows: () => ({ isXenditDetail: true }),
  };
}
