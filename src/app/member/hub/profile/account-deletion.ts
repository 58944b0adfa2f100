import { inject, Injectable } from '@angular/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { AgreementService } from '../../../shared/agreements/agreement.service';

/** How the pages of a profile lead to the deletion of the account. */
@Injectable({ providedIn: 'root' })
export class AccountDeletion {
  private readonly agreementService = inject(AgreementService);
  private readonly routingService = inject(CrmRoutingService);

  /** Has the terms of a deletion accepted, if there are any, and opens its page. */
  deleteAccountClicked(): void {
    const trigger = 'delete-member';
    this.agreementService.showListofAgreements(
      trigger,
      this.agreementService.agreementSorting(trigger, 'active'),
      () => this.routingService.goDeleteProfile(),
      () => this.routingService.goEditProfile(),
    );
  }
}
