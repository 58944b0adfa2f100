import { inject, Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { ChangingRecord, sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { listsFeature } from '../../../model/features';
import type { Id } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import { readFailure } from '../../../ui/failure';
import { CrmDataService } from '../services/crm-data.service';

export interface MemberQuery {
  /** By default the member context's. */
  brandId?: Id | null;
  groupId?: Id | null;
  /** With the brand's stamp cards. By default, where the programme has any. */
  fetchAllSc?: boolean;
}

export interface OfferQuery {
  /** By default the member context's. */
  brandId?: Id | null;
  locale?: string;
  includeUsed?: boolean;
  includeExpired?: boolean;
  /** The time in ms from which on those count. */
  queryDate?: number;
}

/**
 * Fetches anew what the back end knows of the member. An answer, or a failure, that comes after a
 * sign-out is dropped: the stream then just completes.
 */
@Injectable({ providedIn: 'root' })
export class MemberRefresh {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(CrmDataService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly record = new ChangingRecord();
  /** The numbers of the last request, and of the last one whose record was taken. */
  private asked = 0;
  private taken = 0;

  /** Brings member and membership up to date on all screens, which hear of the new record. */
  refresh(query: MemberQuery = {}): Observable<MemberRecord | null> {
    return this.fetch(query).pipe(
      this.takeInOrder((member) => this.memberContextManager.updateMemberData(member)),
    );
  }

  /** Nobody waits for it, and a failure leaves all screens as they are. */
  refreshInBackground(query?: MemberQuery): void {
    this.refresh(query).subscribe({ error: () => undefined });
  }

  /** The same, save that a session that has ended signs the member out. */
  refreshOrSignOut(query?: MemberQuery): void {
    this.refresh(query).subscribe({
      error: (error: unknown) => {
        if (readFailure(error).status === 401) void this.memberContextManager.endSession(error);
      },
    });
  }

  /** Like `refresh`, for a screen that itself listens to the member: no other screen hears of it. */
  refreshQuietly(query: MemberQuery = {}): Observable<MemberRecord | null> {
    return this.fetch(query).pipe(
      this.takeInOrder((member) => {
        if (!member.membership) return;
        Object.assign(this.memberContext, { member, membership: member.membership });
        void this.memberContext.save();
      }),
    );
  }

  /** The coupons that the member holds; `usableOffers` picks those to show. */
  offers(query: OfferQuery = {}): Observable<Offer[] | null> {
    const params = { brandId: this.memberContext.brandId, ...query };
    return this.dataService
      .get<Offer[] | null>('/api/v1/crm/offer.json', params)
      .pipe(sameSession(this.configService));
  }

  /** For a screen that looks at the record before anybody takes it. */
  fetch(query: MemberQuery): Observable<MemberRecord | null> {
    const { brandId, crm } = this.memberContext;
    const params = { brandId, fetchAllSc: listsFeature(crm, 'stampcard'), ...query };
    return this.record
      .ask(() => this.dataService.get<MemberRecord | null>('/api/v1/crm/member.json', params))
      .pipe(sameSession(this.configService));
  }

  /** Sends a change of the record. What was asked of it before is then asked anew. */
  change<T>(request: Observable<T>): Observable<T> {
    return this.record.change(request);
  }

  /** Many screens ask at the same time. An older balance that comes late must not replace a newer. */
  private takeInOrder(take: (member: MemberRecord) => void) {
    const turn = ++this.asked;
    return tap((member: MemberRecord | null) => {
      if (!member || turn < this.taken) return;
      this.taken = turn;
      take(member);
    });
  }
}
