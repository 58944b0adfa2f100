import { Component } from '@angular/core';
import { OfflinePaymentComponent } from './offline-payment.component';

const HIDDEN = { show: false, required: false };

@Component({ selector: 'app-cash-payment', template: '' })
export class CashPaymentComponent extends OfflinePaymentComponent {
  constructor() {
    super({ fallback: { gateway: 'cash', method: 'cash' } });
    if (this.settingManager.get('cashOrderHideGuestInfo', false)) {
      this.generateGuestInfoForm({ name: HIDDEN, email: HIDDEN, phone: HIDDEN });
    }
  }
}

@Component({ selector: 'app-pos-cash-payment', template: '' })
export class PosCashPaymentComponent extends OfflinePaymentComponent {
  constructor() {
    super({ fallback: { gateway: 'pos', method: 'cash' } });
  }
}
