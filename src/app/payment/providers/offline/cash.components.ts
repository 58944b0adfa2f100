/*
 * Two ways to pay cash that show no template of their own and leave posting and finishing to the
 * base class. They differ in gateway, and the first can also drop the contact fields.
 */
import { Component, inject } from '@angular/core';
import { CateringService } from '../../../engine/menu/catering.service';
import { OfflinePaymentComponent, type OfflineRow } from './offline-payment.component';

const CASH = { method: 'cash', name: 'cash', icons: ['cash'] };
/**
 * Both flags go off together, as nobody could fill in a field that is hidden but still required.
 */
const HIDDEN = { show: false, required: false };

@Component({ selector: 'app-cash-payment', template: '' })
export class CashPaymentComponent extends OfflinePaymentComponent {
  static override readonly row: OfflineRow = { ...CASH, gateway: 'cash' };

  constructor() {
    super();
    // A rider has to find somebody.
    const isDelivered = inject(CateringService).wayOf(this.orderContext.mode) === 'delivery';
    // With the setting on, a takeaway loses all three fields while a delivery keeps them.
    if (this.settingManager.get('cashOrderHideGuestInfo') && !isDelivered) {
      this.generateGuestInfoForm({ name: HIDDEN, email: HIDDEN, phone: HIDDEN });
    }
  }
}

@Component({ selector: 'app-pos-cash-payment', template: '' })
export class PosCashPaymentComponent extends OfflinePaymentComponent {
  static override readonly row: OfflineRow = { ...CASH, gateway: 'pos' };
}
