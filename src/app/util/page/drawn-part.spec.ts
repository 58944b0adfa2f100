/*
 * Polls one growing list until animation frames have drawn it whole.
 */
import { TestBed } from '@angular/core/testing';
import { DrawnPart } from './drawn-part';

it('a long list grows by a windowful a frame; another one begins anew, its next page does not', async () => {
  const part = TestBed.runInInjectionContext(() => new DrawnPart(2));
  const list = [1, 2, 3, 4, 5];
  expect(part.of(list)).toEqual([1, 2]);
  await vi.waitFor(() => expect(part.of(list)).toEqual(list));
  // Growth went 2, 4, 6, so a sixth item fits at once.
  expect(part.of([...list, 6])).toEqual([...list, 6]);
  expect(part.of([7, ...list])).toEqual([7, 1]);
});
