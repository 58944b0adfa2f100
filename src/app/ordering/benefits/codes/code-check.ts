import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { Id } from '../../../model/id';

export interface CodeValidity {
  valid?: boolean;
  discountId?: Id;
}

/** Asks whether promo codes are valid at this store, or in this food court. */
@Injectable({ providedIn: 'root' })
export class CodeCheck {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly dataService = inject(DataService);

  ask(code: string): Observable<CodeValidity | null> {
    const { court } = this.context;
    return this.dataService.get<CodeValidity | null>('/api/v1/coupon/validity.json', {
      storeId: this.orderContext.storeId,
      code,
      ...(court && { ptype: 'Court', pid: court.id }),
    });
  }

  /** Which of these codes the refusal of a price means: all, when no check tells. */
  async findRefused(codes: string[]): Promise<string[]> {
    if (codes.length === 1) return codes;
    const isInvalid = (code: string) =>
      this.ask(code).pipe(
        map((answer) => !answer?.valid),
        catchError(() => of(false)),
      );
    const answers = await Promise.all(codes.map((code) => firstValueFrom(isInvalid(code))));
    const invalid = codes.filter((_, index) => answers[index]);
    return invalid.length ? invalid : codes;
  }
}
