/*
 * Checks how the held brand context takes in new data, wording and members, and what it writes to
 * storage. Each test sets up the app first and then asks the injector for the shared store. Saving
 * and letting go of a member end in a later turn, so the tests that read the saved record or the
 * emptied store wait with `settle` before they look.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateLoader, TranslateService } from '@ngx-translate/core';
import { publishDocument, settle, setUpApp } from '@test/pages/app';
import { Subject } from 'rxjs';
import { StorageService } from '../backend/storage/storage.service';
import type { KeyTable } from './init/context-config';
import { MainContext } from './main-context';

describe('MainContext', () => {
  const main = () => TestBed.inject(MainContext);
  const saved = () =>
    TestBed.inject(StorageService).getStorage('type=init&groupId=1&brandId=1&locale=multi');

  it('keeps what a later context lacks and ignores one without a group', () => {
    setUpApp({ context: { country: 'HK' }, settings: { crm: { maxFetchStore: 2 } } });

    main().setContextData({ groupId: 1, currency: 'MOP' });
    // This record has no `groupId`, so it is dropped whole and the currency stays MOP. The country
    // comes from the set-up context, which the first call only lays itself over.
    main().setContextData({ currency: 'USD' });

    expect(main()).toMatchObject({ country: 'HK', currency: 'MOP' });
    expect(main().getDeviceConfig('crm.maxFetchStore')).toBe(2);
  });

  it.each<[string, Record<string, KeyTable>, KeyTable]>([
    ['over a key table', { zh: { a: { b: 'X' } } }, { b: 'X', c: 'Z' }],
    ['in another language below it', { en: { a: { b: 'X', d: 'W' } } }, { b: 'Y', c: 'Z', d: 'W' }],
  ])("lays the brand's texts %s when that has loaded", (_, translations, texts) => {
    // Holds the key table back, so that the brand's texts are there before it.
    const table = new Subject<KeyTable>();
    setUpApp({
      providers: [provideTranslateLoader(() => ({ getTranslation: () => table }))],
      context: { language: 'zh', languages: ['zh'] },
      settings: { translations },
    });

    // Ends the loading, and the texts are merged. Those in "zh" lie above the table: `b` turns
    // from Y to X. Those in "en" lie below it: `b` stays Y and only `d` is new.
    table.next({ a: { b: 'Y', c: 'Z' } });

    expect(TestBed.inject(TranslateService).instant('a')).toEqual(texts);
    expect([main().userLang, document.documentElement.lang]).toEqual(['zh', 'zh-Hant']);
  });

  it.each([
    [{ sessionId: 's', guest: false }, true],
    [{ sessionId: 's', guest: true }, false],
    [{ guest: false }, false],
  ])('counts %o as signed in: %s', (member, signedIn) => {
    setUpApp();
    main().setMember(member);
    expect(main().isSignedIn()).toBe(signedIn);
  });

  it('keeps the membership through a record without one and through a new document', async () => {
    setUpApp();
    main().logout();
    await settle();

    main().setMember({ id: 1, membership: { points: 5 } });
    // Brings no membership, so the 5 points of the record before it stay.
    main().setMember({ id: 1, name: 'Ann' });
    await settle();
    publishDocument();
    main().initFromContext();

    expect(main()).toMatchObject({ member: { name: 'Ann' }, membership: { points: 5 } });
  });

  it('lets go of the member a turn after logout, in the saved record too', async () => {
    setUpApp();
    main().setMember({ id: 1, sessionId: 's1' });
    await settle();

    main().logout();
    // Local storage already holds the text "null", while the field waits for the queued event and
    // still has id 1.
    expect([main().member?.id, localStorage.getItem('member')]).toEqual([1, 'null']);
    await settle();

    expect(main().member).toBeNull();
    expect(await saved()).toMatchObject({ brandId: 1, member: null });
  });

  it('saves its stores without their menus', async () => {
    const store = { id: 5, menu: { categories: [{ id: 'c1' }] } };
    setUpApp({ context: { store, court: { id: 3, stores: [store] } } });
    await settle();

    const record = await saved();
    expect(record).toMatchObject({ store: { id: 5 }, court: { id: 3, stores: [{ id: 5 }] } });
    expect(JSON.stringify(record)).not.toContain('"c1"');
    // The menu is left out of the saved copy only; the held store keeps its one category.
    expect(main().store?.menu?.categories).toHaveLength(1);
  });
});
