/*
 * Runs `fetchOnTap` against code that arrives, an unrelated error and a failed import, with
 * `showError` stubbed so that no dialog opens.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { DialogService } from './dialog.service';
import { fetchOnTap } from './fetch-on-tap';

it('tells of a lost connection, and of nothing else', async () => {
  setUpApp();
  const injector = TestBed.inject(Injector);
  const showError = vi.spyOn(TestBed.inject(DialogService), 'showError').mockReturnValue();
  const lost = new TypeError('Failed to fetch dynamically imported module: /chunk.js');
  // Also a `TypeError`, so the class alone cannot tell the two errors apart.
  const fault = new TypeError('x is undefined');

  expect(await fetchOnTap(injector, () => Promise.resolve('code'))).toBe('code');
  await expect(fetchOnTap(injector, () => Promise.reject(fault))).rejects.toBe(fault);
  // Checked before the lost import, since the spy counts over the whole test.
  expect(showError).not.toHaveBeenCalled();
  expect(await fetchOnTap(injector, () => Promise.reject(lost))).toBeUndefined();
  expect(showError).toHaveBeenCalledOnce();
});
