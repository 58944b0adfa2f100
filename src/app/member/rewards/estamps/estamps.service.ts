import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import type { Id } from '../../../model/id';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';

const ADDRESS = '/api/v1/crm/vkr/estamp.json';

/** What e-stamps buy. Terms and instructions are HTML. */
export interface EstampGift {
  giftId: Id;
  name?: string;
  description?: string;
  imageUrl?: string;
  /** In e-stamps. */
  cost?: number;
  tnC?: string;
  howToUse?: string;
}

export interface RedeemedGift extends EstampGift {
  giftCode?: string;
  qrcode?: string;
  /** 1: to be picked up; 2: used. */
  status?: number;
  expiryDate?: number;
  /** Spelled so by the back end. */
  UsedDate?: number;
}

export interface EstampCampaign {
  campaignId: Id;
  title?: string;
  imageUrl?: string;
  description?: string;
  tnC?: string;
  /** The member’s balance. */
  totalQty: number;
  gifts?: EstampGift[];
  redeemGifts?: RedeemedGift[];
}

/** The back end’s side of the e-stamps. */
@Injectable({ providedIn: 'root' })
export class Estamps {
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(CrmDataService);

  /** The campaign that runs, in the member’s language; nothing when there is none. */
  campaign(): Observable<EstampCampaign | undefined> {
    const { brandId, userLang: locale } = this.context;
    return this.dataService.get<EstampCampaign[] | null>(ADDRESS, { brandId, locale }).pipe(
      map((campaigns) => campaigns?.[0]),
      sameSession(this.configService),
    );
  }

  /** Moves e-stamps. Send it through `MoveOnce`. */
  change(action: 'redeem' | 'reverse' | 'transfer', params: object): Observable<unknown> {
    const { brandId } = this.context;
    return this.dataService.postWithParams(ADDRESS, { brandId, ...params, action });
  }
}
