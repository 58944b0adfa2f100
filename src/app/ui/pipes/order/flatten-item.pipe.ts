/*
 * Flattens the groups of an order line, going one level deep into modifiers. Items directly on the
 * line win over its groups and come back as the same array, without their modifiers.
 */
import { Pipe, type PipeTransform } from '@angular/core';

type Groups<Dish> = readonly { items?: Dish[] }[] | null;

/** The dishes of an order line in one list, each followed by its modifiers. */
@Pipe({ name: 'flattenItem' })
export class FlattenItemPipe implements PipeTransform {
  transform<Dish extends { mgroups?: Groups<Dish> }>(
    line: { items?: Dish[]; groups?: Groups<Dish> } | null | undefined,
    withModifiers = true,
  ): Dish[] {
    // An empty `items` list does not count, and the groups are tried.
    if (line?.items?.length) return line.items;
    if (!line?.groups) {
      console.warn('the order item input seems to be empty?');
      return [];
    }
    const dishes = itemsOf(line.groups);
    return withModifiers ? dishes.flatMap((dish) => [dish, ...itemsOf(dish.mgroups)]) : dishes;
  }
}

function itemsOf<Dish>(groups: Groups<Dish> | undefined): Dish[] {
  return groups?.flatMap((group) => group.items ?? []) ?? [];
}
