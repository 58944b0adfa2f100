import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import type { Agreement } from '../../../model/member/agreement';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { CheckoutState } from '../page/checkout-state';

/** The terms that go with paying: some only linked, some ticked, some accepted in a dialog. */
@Injectable()
export class CheckoutAgreements {
  private readonly agreementService = inject(AgreementService);
  private readonly orderContext = inject(OrderContext);
  private readonly state = inject(CheckoutState);

  readonly passiveAgreement = this.agreementSorting('pay', 'passive');
  readonly passiveTickAgreement = this.agreementSorting('pay', 'passiveTick');
  private readonly activeAgreement = this.agreementSorting('pay', 'active');
  private readonly paymayaCardactiveAgreement = this.agreementSorting('tokenize-card', 'active');

  hasCompletedAgreementTick(): boolean {
    return this.passiveTickAgreement.every(({ id = '' }) => this.state.passiveTickMap[id]);
  }

  /** Opens agreements for reading. */
  agreementClicked(list: Agreement[]): void {
    this.agreementService.showAgreement(list, 'pay');
  }

  /** True when `haveAccepted` would ask for nothing. */
  areAccepted(): boolean {
    this.agreementService.sessionSorting(this.activeAgreement, 'pay');
    return !this.paymayaCardactiveAgreement.length && !this.activeAgreement.length;
  }

  /** Calls back once all that needs accepting is accepted; never when the guest closes a dialog. */
  haveAccepted(onAccepted: () => void): void {
    const service = this.agreementService;
    service.showListofAgreements('tokenize-card', this.paymayaCardactiveAgreement, () => {
      service.sessionSorting(this.activeAgreement, 'pay');
      service.showListofAgreements('pay', [...this.activeAgreement], onAccepted);
    });
  }

  private agreementSorting(trigger: string, kind: string): Agreement[] {
    return this.agreementService.agreementSorting(trigger, kind, this.orderContext.mode ?? '');
  }
}
