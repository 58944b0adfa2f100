/*
 * Splits the lines into ordinary ones and unlocks, skipping empty entries and keeping the given
 * order within both parts. The result is a new array, so the caller's list stays as it was.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { OrderItem } from '../../../model/order/order-item';

/** Order lines with the unlocked extras last, or without them. */
@Pipe({ name: 'resortOrFilterUnlockItem' })
export class ResortOrFilterUnlockItemPipe implements PipeTransform {
  transform(
    lines: readonly (OrderItem | null | undefined)[] | null | undefined,
    dropUnlocks = false,
  ): OrderItem[] {
    if (!lines) {
      console.warn('the order item input seems to be empty?');
      return [];
    }
    const present = lines.filter((line) => !!line);
    const unlocks = present.filter((line) => OrderItem.isUnlockOrderItem(line));
    // Compared by identity, so no line lands in both lists.
    const ordinary = present.filter((line) => !unlocks.includes(line));
    return dropUnlocks ? ordinary : [...ordinary, ...unlocks];
  }
}
