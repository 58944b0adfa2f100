import { Pipe, type PipeTransform } from '@angular/core';

/** An item's price as a number, for the quantity when there is one. */
@Pipe({ name: 'itemPrice' })
export class ItemPricePipe implements PipeTransform {
  transform(item: { price?: number | string | null } | null | undefined, quantity = 0): number {
    return Number(item?.price ?? 0) * (quantity > 0 ? quantity : 1);
  }
}
