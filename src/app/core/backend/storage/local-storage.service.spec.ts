/*
 * Checks that local storage reads give null for unusable text, and that a write into a full
 * storage fails without throwing.
 */
import { LocalStorageService } from './local-storage.service';

describe('LocalStorageService', () => {
  beforeEach(() => void vi.spyOn(console, 'warn').mockReturnValue());

  // `setItem` turns its argument into a string, so `setLocal` with an undefined value leaves the
  // text `undefined`, which is not JSON.
  it.each([
    ['undefined', null],
    ['null', null],
    ['{', null],
    ['0', 0],
    ['{"a":[1]}', { a: [1] }],
  ])('reads the text %s as %j', async (text, value) => {
    localStorage.setItem('k', text);
    expect(LocalStorageService.getLocal('k')).toEqual(value);
    expect(await LocalStorageService.getLocalPromise('k')).toEqual(value);
  });

  it('keeps a key that is set to null', () => {
    LocalStorageService.setLocal('k', null);
    expect(localStorage.getItem('k')).toBe('null');
  });

  it('survives a full storage', async () => {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new Error('quota');
    });
    LocalStorageService.setLocal('k', 1);
    await LocalStorageService.setLocalPromise('k', 1);
    // `getItem` is not mocked, so a 1 here would mean that a write got through.
    expect(LocalStorageService.getLocal('k')).toBeNull();
  });
});
