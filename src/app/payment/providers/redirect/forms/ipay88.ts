import { Component, inject } from '@angular/core';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MainContext } from '../../../../core/context/main-context';
import { listsFeature } from '../../../../model/features';
import type { GuestInputOptions } from '../../../framework/contact/guest-options';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

/** The gateway refuses a payment that lacks the payer's name, e-mail or phone. */
function guestOptions(): GuestInputOptions {
  const required = { show: true, required: true };
  const notifiesPhones = listsFeature(inject(MainContext).brand, 'phone-notify');
  const hidesReceipt = inject(ConfigService).getLocal('hideEmailReceipt');
  return {
    name: required,
    email: required,
    phone: required,
    phoneNotify: { show: notifiesPhones, defaultValue: true },
    emailReceipt: { show: !hidesReceipt, defaultValue: true },
  };
}

@Component({ selector: 'app-ipay88', template: '' })
export class Ipay88Component extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'ipay88',
    method: 'creditcard',
    name: 'creditcard',
    icons: ['creditcard'],
    heading: 'pay.components.ipay88.ipay88',
    guestOptions,
  };
}
