import { Injector } from '@angular/core';
import { expect, it, vi } from 'vitest';
import { DialogService } from './dialog.service';
import { fetchOnTap } from './fetch-on-tap';

it('tells of a lost connection, and of nothing else', async () => {
  const showError = vi.fn();
  const injector = Injector.create({
    providers: [{ provide: DialogService, useValue: { showError } }],
  });
  const lost = new TypeError('Failed to fetch dynamically imported module: /chunk.js');
  const fault = new TypeError('x is undefined');

  expect(await fetchOnTap(injector, () => Promise.resolve('code'))).toBe('code');
  await expect(fetchOnTap(injector, () => Promise.reject(fault))).rejects.toBe(fault);
  expect(showError).not.toHaveBeenCalled();
  expect(await fetchOnTap(injector, () => Promise.reject(lost))).toBeUndefined();
  expect(showError).toHaveBeenCalledOnce();
});
