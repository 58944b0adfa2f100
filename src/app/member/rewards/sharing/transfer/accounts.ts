/* Where points and e-stamps come from, and how they go to a friend. */
import { inject, Injectable } from '@angular/core';
import { EMPTY, type Observable, tap } from 'rxjs';
import { DataService } from '../../../../core/backend/data.service';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { Id } from '../../../../model/id';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { type EstampCampaign, Estamps } from '../../estamps/estamps.service';
import type { PointShare } from './point-share.service';

/** What a member can give from. Each screen has its own. */
export abstract class GiftAccount {
  /** Nothing until it is known. */
  abstract readonly balance: number | undefined;

  get expire(): string | number | undefined {
    return undefined;
  }

  get campaignId(): Id | undefined {
    return undefined;
  }

  /** Completes when the balance is known. */
  load(): Observable<unknown> {
    return EMPTY;
  }

  /** Subscribe once: each time sends the gift. */
  abstract give(share: PointShare): Observable<unknown>;

  /** After a gift. */
  refresh(): void {}
}

const friendOf = ({ countryCode, phone }: PointShare) => ({
  countryCode: Number(countryCode.slice(1)),
  phone: Number(phone),
});

@Injectable()
export class PointAccount extends GiftAccount {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly dataService = inject(DataService);
  private readonly memberRefresh = inject(MemberRefresh);

  override get balance(): number {
    return this.memberContext.member?.membership?.points ?? 0;
  }

  override get expire(): string | number | undefined {
    return this.memberContext.member?.membership?.pointsExpire;
  }

  /** The known balance shows at once: the till, or another device, may have changed it since. */
  override load(): Observable<unknown> {
    this.refresh();
    return super.load();
  }

  /** A GET that moves points: it must never be cached or repeated. */
  give(share: PointShare): Observable<unknown> {
    const crmId = this.context.crm?.id ?? this.context.brandId;
    const params = { crmId, ...friendOf(share), point: share.pointShared };
    return this.dataService.get('/api/v1/crm/sharepoint.json', params);
  }

  override refresh(): void {
    this.memberRefresh.refreshInBackground();
  }
}

@Injectable()
export class EstampAccount extends GiftAccount {
  private readonly estamps = inject(Estamps);
  private campaign?: EstampCampaign;

  override get balance(): number | undefined {
    return this.campaign?.totalQty;
  }

  override get campaignId(): Id | undefined {
    return this.campaign?.campaignId;
  }

  override load(): Observable<unknown> {
    return this.estamps.campaign().pipe(tap((campaign) => (this.campaign = campaign)));
  }

  give(share: PointShare): Observable<unknown> {
    const friend = friendOf(share);
    return this.estamps.change('transfer', {
      ...friend,
      campaignId: share.campaignId,
      targetType: 0,
      targetAudience: friend.phone,
      transferQty: share.pointShared,
    });
  }
}
