import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { outcomeOf, type PostOutcome } from '../../../core/backend/post-outcome';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { newOrder } from '../../../engine/order/new-order';
import type { Item } from '../../../model/menu/item';
import type { Order } from '../../../model/order/order';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { Charge } from '../../../payment';
import { EwalletService } from '../../../shared/member/ewallet.service';
import type { BoughtAnswer, Purchase } from '../../buying/base-buying-page';

/** The order that tops up the e-wallet. */
@Injectable()
export class TopUpOrder implements Purchase {
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly ewalletService = inject(EwalletService);

  order: Order | null = null;
  /** What the units are worth; the back end may ask for less. */
  cost = 0;
  private points = 0;
  private grandTotal?: number;

  get payableTotal(): number {
    return this.grandTotal || this.cost;
  }

  start({ points }: Pick<Item, 'points'>): void {
    this.points = points;
    this.cost = this.ewalletService.getTopUpItemPriceByPoints(points);
    const details = { brandId: this.context.brandId ?? 0 };
    this.order = newOrder('ecredit', details, this.configService.getDeviceId());
    this.setDue();
  }

  /** Has the back end price the top-up. */
  calculate(): Observable<PlacedOrder> {
    return this.send<{ data: PlacedOrder }>({}, { calculate: true }).pipe(
      map(({ data }) => data),
      tap(({ grandTotal }) => {
        this.grandTotal = grandTotal;
        this.setDue();
      }),
    );
  }

  async post(charge: Charge): Promise<PostOutcome<BoughtAnswer>> {
    const { grandTotal, order } = this;
    const sourceUrl = order?.sourceUrl;
    const request = this.send<BoughtAnswer>(
      { grandTotal, charge, sourceUrl },
      { errorFormat: 'json' },
    );
    const outcome = await outcomeOf(request);
    // The member is asked to check, and looks at the balance.
    if (outcome.kind === 'unknown') this.ewalletService.updateMember();
    return outcome;
  }

  /** Payment components ask for the amount of the order. */
  private setDue(): void {
    const { payableTotal: due } = this;
    Object.assign(this.order ?? {}, { total: due, grandTotal: due, chargeAmount: due });
  }

  private send<Answer>(more: object, query: object): Observable<Answer> {
    const body = {
      type: 'ecredit',
      // By it the back end knows a second try, also one that the browser makes unasked.
      uuid: this.order?.uuid,
      ecreditPurchaseCost: this.cost,
      ecreditPurchaseAmt: this.points,
      brandId: this.context.brandId,
      ...more,
    };
    return this.dataService.postWithBody<Answer>('/api/v1/menu/order.json', body, query);
  }
}
