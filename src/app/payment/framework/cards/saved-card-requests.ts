import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { apiPath } from '../../../core/backend/api-path';
import { DataService } from '../../../core/backend/data.service';
import { MainContext } from '../../../core/context/main-context';
import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import { CardToken } from '../../../model/member/card-token';

/** Whose cards are meant. Without an owner, the back end takes the member's at all brands. */
export interface CardOwner {
  groupId?: Id;
  brandId?: Id;
}

/** What the back end is asked about a member's saved cards. */
@Injectable({ providedIn: 'root' })
export class SavedCardRequests {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);

  list(owner?: CardOwner | null, paymentId?: Id): Observable<CardToken[]> {
    const query = owner ? { groupId: owner.groupId, brandId: owner.brandId, paymentId } : {};
    return this.dataService
      .get<object[]>('/api/v1/pay/token.json', query)
      .pipe(map((cards) => Data.toDataArray(CardToken, cards)));
  }

  remove(name: Id, query: object = {}): Observable<unknown> {
    return this.dataService.deleteWithParams(addressOf(name), query);
  }

  /** The aggregator knows a card by its token. It reads that encoded, and the query encodes again. */
  removeFromAggregator(token: string, paymentId: Id | undefined): Observable<unknown> {
    const tokenId = encodeURIComponent(token);
    const params = { paymentId, tokenId, ...this.brand };
    return this.dataService.deleteWithParams('/api/v1/pay/token.json', params);
  }

  /** The aggregator then offers this card first. */
  makeDefault(token: string, paymentId: Id | undefined): Observable<unknown> {
    const params = { mode: 'urlencoded', isDefault: true, paymentId, ...this.brand };
    return this.dataService.putWithParams(addressOf(token), params);
  }

  private get brand(): CardOwner {
    const { id: brandId, groupId } = this.context.brand ?? {};
    return { groupId, brandId };
  }
}

const addressOf = (name: Id) => apiPath`/api/v1/pay/token/${name}.json`;
