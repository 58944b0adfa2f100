/*
 * Tests the event bus as the page's global context: the language it starts in, the context members
 * it takes over, the order of clearing caches and telling subscribers, and the late arrival of a
 * stored member. The bus does its first work while it is constructed, so whatever that work reads
 * has to be in place before `setUpApp`.
 */
import { TestBed } from '@angular/core/testing';
import { publishDocument, settle, setUpApp } from '@test/pages/app';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { globalContext } from '../../../util/tessaly';
import { StorageService } from '../../backend/storage/storage.service';

describe('SubscribeService', () => {
  // A language in the address beats the stored one, except on a reload, where `zh` stays although
  // the address still says `fr`. `constructor` is a name that every plain object inherits, so a
  // careless lookup would take it for a language. The stored `th` yields to `en` here, but holds
  // when the list of languages is empty.
  it.each([
    { query: '?locale=fr', stored: 'zh', context: {}, expected: 'fr' },
    { query: '?locale=fr', stored: 'zh', context: {}, load: 'reload', expected: 'zh' },
    { query: '?locale=zh-HK', stored: 'zh-HK', context: {}, load: 'reload', expected: 'zh-HK' },
    { query: '?locale=constructor', stored: 'zh', context: {}, expected: 'zh' },
    { query: '', stored: 'zh', context: {}, expected: 'zh' },
    { query: '', stored: 'th', context: {}, expected: 'en' },
    { query: '', stored: 'th', context: { languages: [] }, expected: 'th' },
    { query: '', stored: 'th', context: { language: undefined }, expected: 'zh' },
  ])('starts in $expected: $query, stored $stored, $context', (row) => {
    history.replaceState(null, '', `/${row.query}`);
    const load = { type: row.load } as PerformanceNavigationTiming;
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([load]);
    localStorage.clear();
    localStorage.setItem('locale', JSON.stringify(row.stored));

    const { bus } = setUpApp({ keepStorage: true, context: row.context });

    expect(bus.getObservable('language').value).toBe(row.expected);
    expect(globalContext().userLang).toBe(row.expected);
    // The choice is written back as JSON, quotes included, so the next start reads it as the
    // stored language.
    expect(localStorage.getItem('locale')).toBe(JSON.stringify(row.expected));
  });

  it('is the global context and survives members that are named like its operations', () => {
    // Three of these names are also methods of the bus. Copied as they are, they would hide the
    // methods, and the call of `bus.next` below would meet the string `x`.
    const context = { country: 'HK', update: 1712, next: 'x', init: true };
    const { bus } = setUpApp({ context });

    bus.update();
    bus.next('menuLoaded', true);

    expect(globalContext()).toBe(bus);
    expect(globalContext().country).toBe('HK');
    expect(bus.get('menuLoaded')).toBe(true);
  });

  it('drops remembered answers before the subscribers of a member change run', () => {
    const { bus } = setUpApp();
    const sizes: number[] = [];
    CacheMapService.DataImageUrlMap.set('key', 'address');
    // `loginSuccess` is not among the events that clear the caches, so the entry is still there
    // when the subscription starts.
    bus.next('loginSuccess', true);
    bus.getObservable('member').subscribe(() => sizes.push(CacheMapService.DataImageUrlMap.size));

    bus.next('member', { id: 1 });

    // Subscribing runs the callback at once with the current value, which gives the 1. The 0 shows
    // that the maps were emptied before the new member was handed out; the other order would give
    // 1 twice.
    expect(sizes).toEqual([1, 0]);
  });

  describe('with a stored member', () => {
    async function restartWithStoredMember() {
      const { bus } = setUpApp({ started: false });
      expect(bus.getMemberKey()).toBe('type=member');
      const record = { member: { id: 7 }, session: 's7' };
      // The record lies under the key with the `crm` parts, which the bus can form only after the
      // document below has supplied them. Until then it looks under `type=member`.
      await TestBed.inject(StorageService).setStorage('type=member&crm=club&source=hq', record);
      publishDocument({ context: { crm: { type: 'club', source: 'hq' } } });
      return bus;
    }

    it("publishes the programme's member and session", async () => {
      const bus = await restartWithStoredMember();
      await settle();

      expect([bus.get('member'), bus.get('sessionId')]).toEqual([{ id: 7 }, 's7']);
    });

    it('leaves a member alone who signed in while the record was read', async () => {
      const bus = await restartWithStoredMember();
      bus.next('member', { id: 8 });
      await settle();

      // The sign-in raised the count of member changes, so the record is dropped as a whole. Its
      // session is not published either and stays undefined, which keeps `s7` from being paired
      // with member 8.
      expect([bus.get('member'), bus.get('sessionId')]).toEqual([{ id: 8 }, undefined]);
    });
  });
});
