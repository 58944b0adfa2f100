/*
 * Looks a tag up by `name` among the badges of the current order's menu; the first match wins, and
 * without a menu or a match it yields undefined.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import type { Badge } from '../../../../model/menu/badge';

/** The menu's badge that an item's tag names. */
@Pipe({ name: 'itemTag' })
export class ItemTagPipe implements PipeTransform {
  private readonly orderContext = inject(OrderContext);

  transform(tag: string): Badge | undefined {
    return this.getTagDetails(tag);
  }

  getTagDetails(tag: string): Badge | undefined {
    return this.orderContext.menu?.badges?.find(({ name }) => name === tag);
  }
}
