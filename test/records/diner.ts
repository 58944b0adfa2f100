import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OrderItemBuilder } from '../../src/app/model/builders/order-item-builder';
import type { OrderItem } from '../../src/app/model/order/order-item';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import type { BistroOptions } from './bistro';
import { drawDialog, openSetMenu } from './sets';
import type { GroupSketch, ItemSketch } from './store';

export function modifier(id: string, price = 0, more: object = {}): ItemSketch {
  return { id, price, modifier: true, min: 0, ...more };
}

/** An optional modifier group, unless `more` says otherwise. */
export function modifierGroup(id: string, items: ItemSketch[], more: object = {}): GroupSketch {
  return { id, max: 5, items, ...more };
}

/** "burger", "2 bacon": the entries and modifiers of a line. */
export function contents({ groups }: OrderItem): string[] {
  return groups
    .flatMap(({ items }) => items)
    .flatMap((entry) => [entry, ...(entry.mgroups ?? []).flatMap(({ items }) => items)])
    .map(({ id, quantity }) => (quantity === 1 ? `${id}` : `${quantity} ${id}`));
}

/** A store whose burger and wrap have these modifier groups. Both are also the choices of a meal. */
export function openDiner(modifiers: GroupSketch[], options: BistroOptions = {}) {
  const dish = (id: string) => ({ id, price: 30, modifiers, ...options.items?.[id] });
  const two = { id: 'choices', name: 'Your two', max: 2, items: [dish('burger'), dish('wrap')] };
  const meal = { id: 'meal', price: 50, steps: [two] };
  const bistro = openSetMenu([dish('burger'), meal], options);
  const { store } = bistro;
  const answered = vi.spyOn(TestBed.inject(DialogService), 'submitAuxDialog').mockReturnValue();
  const choices = store.menu!.gmap!['choices']!;

  /** The builder of an item; for the meal, with these choices. */
  function build(itemId: string, ...chosen: string[]): OrderItemBuilder {
    const { category, itemgroup, item } = bistro.place(itemId);
    const builder = new OrderItemBuilder(store);
    builder.setCategory(category);
    builder.setItem(itemgroup, item, 0);
    for (const choice of choices.items.filter(({ id }) => chosen.includes(`${id}`))) {
      builder.setItem(choices, choice, 1);
    }
    return builder;
  }

  return {
    ...bistro,
    answered,
    choices,
    build,
    /** Draws a dialog for the choices of a meal, as the meal's own dialog would open it. */
    openForMeal<T>(dialog: Type<T>, ...chosen: string[]) {
      const builder = build('meal', ...chosen);
      const input = { store, group: choices, item: choices.items[0], orderItem: builder.build() };
      return { ...drawDialog(dialog, input), meal: () => contents(builder.build()!) };
    },
  };
}
