/*
 * Runs the storage service against a fake phone, whose `stored` map is read and filled directly to
 * compare raw texts with what the service returns. A new phone and injector are made before each
 * test, so no stored key carries over.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { StorageService } from '../backend/storage/storage.service';
import { NativeStorageService } from './native-storage.service';

describe('NativeStorageService', () => {
  const order = { items: ['奶茶', '奶茶', '奶茶'] };
  let phone: FakePhone;
  let storage: StorageService;

  beforeEach(() => {
    phone = new FakePhone();
    TestBed.configureTestingModule({ providers: [phone.provider] });
    storage = TestBed.inject(StorageService);
  });

  it('keeps JSON texts that the host app can read', async () => {
    await storage.setStorage('k', { a: 1 });
    // The bare text "undefined" is not valid JSON: reading it must give null instead of throwing,
    // while its key stays listed.
    phone.stored.set('broken', 'undefined');
    expect(phone.stored.get('k')).toBe('{"a":1}');
    expect(await storage.getStorage('broken')).toBeNull();
    expect(await storage.getStorageKeys()).toEqual(['k', 'broken']);
  });

  // A value can be read back only in the form in which it was written; a mismatch gives null.
  it.each([
    [false, false, order],
    [true, true, order],
    [true, false, null],
    [false, true, null],
  ])('written with compression %s and read with %s gives %j', async (written, read, expected) => {
    await storage.setStorage('k', order, written);
    expect(await storage.getStorage('k', read)).toEqual(expected);
  });

  it('while writing is prohibited, lets only removeItem through', async () => {
    await storage.setStorage('k', 1);
    NativeStorageService.prohibitWritingToStorage = true;
    await storage.setStorage('k', 2);
    // Setting null normally removes the key, but it counts as a write and is held back here, so 1
    // survives.
    await storage.setStorage('k', null);
    expect(await storage.getStorage('k')).toBe(1);
    await storage.removeItem('k');
    expect(await storage.getStorageKeys()).toEqual([]);
  });

  it('never lets a slow write bring back what was removed after it', async () => {
    // Both calls start before either has finished; compressing takes longer than removing, so
    // without ordering the late write would restore the key.
    await Promise.all([storage.setStorage('k', order, true), storage.setStorage('k', null)]);
    expect(phone.stored.size).toBe(0);
  });

  it('reports a write that the shell refuses, and goes on', async () => {
    phone.answer('preferences.set', new Error('full'));
    await expect(storage.setStorageCompress('k', order)).rejects.toThrow('full');
    expect(await storage.getStorage('k')).toBeNull();
  });
});
