/*
 * Makes the order for a tier, has the back end price it and posts it with the charge. All three
 * steps share `order`, so `start` comes first, then `calculate`, then `post`.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { outcomeOf, type PostOutcome } from '../../../core/backend/post-outcome';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import type { TierPolicy } from '../../../core/context/member/member-record';
import { newOrder } from '../../../engine/order/new-order';
import { Data } from '../../../model/data';
import { Order } from '../../../model/order/order';
import type { Charge } from '../../../payment';
import type { BoughtAnswer, Purchase } from '../../buying/base-buying-page';

/** The order that buys a tier. */
@Injectable()
export class TierOrder implements Purchase {
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);

  /**
   * Null until `start` has run. `calculate` puts a new object here, so a reference taken earlier
   * keeps the old price.
   */
  order: Order | null = null;

  /**
   * The fee stands in for all three amounts until the back end has priced the order: a fee of 50
   * gives 50 three times, a missing one 0.
   */
  start({ id: memberTierItem, activateFee = 0 }: TierPolicy): void {
    const price = { total: activateFee, grandTotal: activateFee, chargeAmount: activateFee };
    const details = { brandId: this.context.brandId ?? 0, ...price, memberTierItem };
    this.order = newOrder('membership', details, this.configService.getDeviceId());
  }

  /** Takes over the back end's price. */
  calculate(): Observable<Order> {
    return this.dataService.postWithBody('/api/v1/menu/calculate.json', this.order).pipe(
      map(({ data }) => Data.toData(Order, data)),
      // By its `uuid` the back end knows a second try for the same order.
      tap((priced) => (this.order = Object.assign(priced, { uuid: this.order?.uuid }))),
    );
  }

  /**
   * The spread makes a copy, so the charge never becomes part of `order` itself and a second try
   * can bring another.
   */
  post(charge: Charge): Promise<PostOutcome<BoughtAnswer>> {
    const body = { ...this.order, charge };
    const query = { errorFormat: 'json' };
    return outcomeOf(
      this.dataService.postWithBody<BoughtAnswer>('/api/v1/menu/order.json', body, query),
    );
  }
}
