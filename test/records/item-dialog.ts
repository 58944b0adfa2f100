/*
 * Opens an item dialog in a test: the bistro places the item, a mocked routing service hands the
 * dialog its input, and the caller gets the drawn component with the spy that hears its answers.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ItemDialogInput } from '../../src/app/engine/selection/item-dialog-input';
import type { Id } from '../../src/app/model/id';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import type { openBistro } from './bistro';

/** Starts an item dialog for an item of the bistro. `answered` hears what it submits. */
export function showItemDialog<T>(
  type: Type<T>,
  bistro: ReturnType<typeof openBistro>,
  itemId: Id,
  more: ItemDialogInput = {},
) {
  const { category, itemgroup, item } = bistro.place(itemId);
  const answered = vi.fn();
  // Members of `more` win because they come last; a `callback` among them takes the place of
  // `answered`, which then hears nothing.
  const input = { mainItem: item, category, mainItemGroup: itemgroup, callback: answered, ...more };
  const profile = { id: 1, input, extras: { autoClose: false } };
  vi.spyOn(TestBed.inject(RoutingService), 'getAuxProfile').mockReturnValue(profile);
  const fixture = TestBed.createComponent(type);
  fixture.detectChanges();
  return { dialog: fixture.componentInstance, fixture, answered };
}
