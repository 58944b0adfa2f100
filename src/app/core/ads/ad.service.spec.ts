/*
 * Checks AdService against a fixed clock and the browser's real storage keys. Each call of
 * startOnMonday sets the time and builds a new app, which stands for a start of the app; storage
 * survives it when keepStorage is true. The tests cover the marks of seen ads, the filter rules,
 * the display order and the choice of a picture.
 */
import { TestBed } from '@angular/core/testing';
import { publishDocument, setUpApp } from '@test/pages/app';
import { Data } from '../../model/data';
import { Ad } from '../../model/store/ad';
import type { AdFilterOptions } from './ad-rules';
import { AdService } from './ad.service';

/**
 * The given members come last and can replace the id and the trigger.
 */
const ad = (members: object) => Data.toData(Ad, { id: 1, trigger: ['popup'], ...members });
/**
 * Weekdays are indexed as getDay counts them, with Sunday at 0, so the entry at index 1 is Monday
 * and Sunday has none.
 */
const mondays = (type: string) => ({
  weekdays: [null, { startTime: '09:00', endTime: '09:30', type }],
});

function startOnMonday(clock: string, keepStorage = false): AdService {
  // The date is a Monday. Without a zone the text is read as local time, which is also what
  // isAdOpen compares with.
  vi.setSystemTime(new Date(`2026-01-05T${clock}`));
  setUpApp({ keepStorage });
  return TestBed.inject(AdService);
}

describe('AdService', () => {
  it('shows a "once" popup one time, across a restart, and only in its opening window', () => {
    const ads = [ad({ frequency: 'once', openings: mondays('open') })];
    const first = startOnMonday('09:05');
    expect(first.filterAds(ads, 'popup', { checkFreq: true })).toEqual(ads);
    first.markAdsAsSeen(ads);

    // A restart ends the session but keeps localStorage, where the "once" marks are.
    sessionStorage.clear();
    const restarted = startOnMonday('09:10', true);
    expect(restarted.filterAds(ads, 'popup', { checkFreq: true })).toEqual([]);
    // Without checkFreq the marks are not looked at, so the seen ad comes back.
    expect(restarted.filterAds(ads, 'popup')).toEqual(ads);

    // 09:45 lies after the end at 09:30. As checkFreq is missing, the window alone leaves the ad
    // out.
    expect(startOnMonday('09:45').filterAds(ads, 'popup')).toEqual([]);
  });

  it('keeps the marks by brand and by frequency, whatever was stored', () => {
    const service = startOnMonday('09:05');
    // This is valid JSON but a plain string, not a map; the service starts from an empty map
    // instead.
    localStorage.setItem('1-freq-once-ad', '"broken"');
    // The index serves as id: "once" is 0, "session" is 1 and "always" is 2, which gets no mark.
    const ads = ['once', 'session', 'always'].map((frequency, id) => ad({ id, frequency }));
    service.markAdsAsSeen(ads);

    expect(localStorage.getItem('1-freq-once-ad')).toBe('{"0":true}');
    expect(sessionStorage.getItem('1-freq-session-ad')).toBe('{"1":true}');
    expect(ads.map((each) => service.checkAdFreq(each))).toEqual([false, false, true]);
    // The marks in memory belong to brand 1. A new brandId makes the service read the keys of
    // brand 2, where nothing is stored, so each ad may show again.
    publishDocument({ context: { brandId: 2 } });
    expect(ads.map((each) => service.checkAdFreq(each))).toEqual([true, true, true]);
  });

  // A limit whose option is missing shuts the ad out, as with modes ['dinein'] and no orderMode,
  // while an empty list sets no limit. Store ids are compared as whole texts: 42 matches "42" but
  // not "4".
  it.each<[object, AdFilterOptions, boolean]>([
    [{ trigger: ['banner'] }, {}, false],
    [{ openings: mondays('closed') }, {}, false],
    [{ openings: { weekdays: [] } }, {}, false],
    [{ openings: { always: true } }, {}, true],
    [{ brandOnly: true }, {}, true],
    [{ brandOnly: true }, { checkBrandOnly: true }, false],
    [{}, { checkBrandOnly: true, isBrandOnly: true }, false],
    [{ images: { default: {} } }, { checkBanner: true }, false],
    [{ images: { banner: {} } }, { checkBanner: true }, true],
    [{ modes: ['dinein'] }, {}, false],
    [{ modes: ['dinein'] }, { orderMode: 'dinein' }, true],
    [{ users: ['member', 'guest'] }, {}, false],
    [{ users: ['guest'] }, { isSignIn: false }, true],
    [{ users: ['guest'] }, { isSignIn: true }, false],
    [{ storeIds: [42] }, { storeId: '42' }, true],
    [{ storeIds: [42] }, { storeId: '4' }, false],
    [{ devices: ['kiosk'] }, {}, false],
    [{ devices: [], modes: [], users: [] }, {}, true],
  ])('an ad with %j, asked for with %j, shows: %s', (members, options, shows) => {
    expect(startOnMonday('09:05').filterAds([ad(members)], 'popup', options).length > 0).toBe(
      shows,
    );
  });

  it('orders by priority, then featured, then the later start', () => {
    const ads = [
      ad({ id: 'no start', priority: 1 }),
      ad({ id: 'no start either', priority: 1 }),
      ad({ id: 'older', priority: 1, start: '2024-01-01' }),
      ad({ id: 'plain', featured: true }),
      ad({ id: 'newer', priority: 1, start: Date.parse('2024-03-01') }),
      ad({ id: 'featured', priority: 1, featured: true }),
      ad({ id: 'urgent', priority: 2 }),
    ];
    const ids = startOnMonday('09:05')
      .filterAds(ads, 'popup')
      .map(({ id }) => id);
    // Priority 2 leads, then the featured ad among those with 1, then the later start. Ads without
    // a start rank as the oldest and, being equal, keep their given order. "plain" is featured but
    // has priority 0, so it comes last.
    expect(ids.join()).toBe('urgent,featured,newer,older,no start,no start either,plain');
    // The filter makes a new list before sorting, so the caller's array keeps its order.
    expect(ads[0].id).toBe('no start');
  });

  // "ZH-CN " is trimmed and lowered to zh-cn, with zh as its family. In the second row the blank
  // surl is skipped and the family's surl in "others" wins over source; in the fifth, url_en is no
  // candidate, so the plain url serves.
  it.each([
    [{ 'surl_zh-cn': 'a', surl_zh: 'b' }, 'a'],
    [{ 'surl_zh-cn': '  ', others: { surl_zh: ' b ' }, source: 'c' }, 'b'],
    [{ source: 'c', url_zh: 'd' }, 'c'],
    [{ url_zh: 'd', url: 'e' }, 'd'],
    [{ url_en: 'd', url: 'e' }, 'e'],
    [{}, undefined],
  ])('of the picture %j a reader of "ZH-CN " gets %s', (image, address) => {
    expect(startOnMonday('09:05').getLocalizedImageUrl(image, 'ZH-CN ')).toBe(address);
  });

  it('finds a seasonal picture by variant, and in a closed ad when no other is there', () => {
    const service = startOnMonday('09:45');
    const closed = ad({ openings: mondays('open'), images: { url: 'bare' } });
    const open = ad({ images: { banner: { url: 'wide' }, icon: { url: 'small' } } });

    // The closed ad is filtered out at 09:45. The open one has no background or default picture,
    // so the banner is the first match.
    expect(service.getSeasonalAdImageUrl([closed, open], 'popup')).toBe('wide');
    // The variant "default" tries the small kinds, where the icon comes up before any banner
    // could.
    expect(service.getSeasonalAdImageUrl([closed, open], 'popup', 'en', 'default')).toBe('small');
    // With no ad passing the filter, the first one with the trigger serves. Its images hold no
    // named picture, so the object itself is taken as the picture.
    expect(service.getSeasonalAdImageUrl([closed], 'popup')).toBe('bare');
    expect(service.getSeasonalAdImageUrl(undefined, 'popup')).toBeUndefined();
  });
});
