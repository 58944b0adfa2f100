import { Pipe, type PipeTransform } from '@angular/core';
import type { Item } from '../../../../engine/models/menu/item';
import type { OrderItem } from '../../../../engine/models/order/order-item';

/** The dishes of an order line in one list, each followed by its modifiers. */
@Pipe({ name: 'flattenItem' })
export class FlattenItemPipe implements PipeTransform {
  transform(line: OrderItem | null | undefined, withModifiers = true): Item[] {
    if (line?.items?.length) return line.items;
    if (!line?.groups) {
      console.warn('the order item input seems to be empty?');
      return [];
    }
    const dishes = itemsOf(line.groups);
    return withModifiers ? dishes.flatMap((dish) => [dish, ...itemsOf(dish.mgroups)]) : dishes;
  }
}

function itemsOf(groups: readonly { items?: Item[] }[] | null | undefined): Item[] {
  return groups?.flatMap((group) => group.items ?? []) ?? [];
}
