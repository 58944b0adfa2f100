import { inject, Injectable } from '@angular/core';
import { type Observable, tap, throwError } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';

export interface ProfileChanges {
  /** Whether the brand may write to the member. */
  marketing?: boolean;
  [field: string]: unknown;
}

/** What the pages of a profile do with the account: they save it, and lead to its deletion. */
@Injectable({ providedIn: 'root' })
export class ProfileAccount {
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MemberContext);
  private readonly dataService = inject(CrmDataService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly agreementService = inject(AgreementService);
  private readonly routingService = inject(CrmRoutingService);

  /** Stores the values and tells all screens. An answer that comes after a sign-out is dropped. */
  save(changes: ProfileChanges): Observable<MemberRecord | null> {
    // A form can outlive its member's session, and must not be stored with the guest who follows.
    if (this.context.isGuest()) return throwError(() => ({ status: 401 }));
    const { brandId, crm } = this.context;
    const params = { brandId: brandId ?? crm?.brandId, ...changes };
    return this.dataService
      .putWithParams<MemberRecord | null>('/api/v1/crm/member.json', params)
      .pipe(
        sameSession(this.configService),
        tap((answer) => this.takeAnswer(answer, changes)),
      );
  }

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

  /** The answer need not repeat session and membership, so it is laid over what is known. */
  private takeAnswer(answer: MemberRecord | null, changes: ProfileChanges): void {
    const { member, membership } = this.context;
    const { marketing = membership?.marketing } = changes;
    this.memberContextManager.updateMemberData({
      ...member,
      ...answer,
      membership: membership
        ? { ...membership, marketing, ...answer?.membership }
        : answer?.membership,
    });
  }
}
