/*
 * Checks the display pipes by calling `transform` directly, without a template. Before each test
 * the injector gets a fresh context object and a small English key table; tests then add the
 * settings, rates or global court that a pipe reads, and build the pipe afterwards. Several tables
 * hold cases where the first source of a text or rate is absent, to show which one comes next.
 */
import { SecurityContext, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { makeLine } from '@test/records/order';
import { MainContext } from '../../core/context/main-context';
import { SettingManager } from '../../core/context/setting-manager';
import { Court } from '../../model/store/court';
import { ItemPricePipe } from './amounts/item-price.pipe';
import { NumberDisplayPipe } from './amounts/number-display.pipe';
import { PointToCashPipe } from './amounts/point-to-cash.pipe';
import { PriceDisplayPipe } from './amounts/price-display.pipe';
import { DateLocalePipe } from './date-locale.pipe';
import { FormErrorMessagePipe } from './form-error-message.pipe';
import { FormTranslatePipe } from './form-translate.pipe';
import { HtmlTextPipe } from './html-text.pipe';
import { LocaleStringPipe } from './locale-string.pipe';
import { CombineOrderStatusPipe } from './order/combine-order-status.pipe';
import { FlattenItemPipe } from './order/flatten-item.pipe';
import { RemoveItemVariationsPipe } from './order/remove-item-variations.pipe';
import { ResortOrFilterUnlockItemPipe } from './order/resort-or-filter-unlock-item.pipe';
import { StatusDisplayPipe } from './order/status-display.pipe';
import { SubStoreNamePipe } from './order/sub-store-name.pipe';
import { SafeHtmlPipe } from './safe-html.pipe';
import { SanitizePipe } from './sanitize.pipe';

/**
 * Pipes that call `inject()` in their fields can be built only inside an injection context.
 */
const make = <T>(pipe: Type<T>) => TestBed.runInInjectionContext(() => new pipe());
const line = (members: object) => makeLine(members);

describe('display pipes', () => {
  let context: object;
  beforeEach(() => {
    context = {};
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: MainContext, useValue: context },
      ],
    });
    // Keys are left out on purpose: a status, field or error without an entry here has to take its
    // fallback.
    TestBed.inject(TranslateService).setTranslation('en', {
      status: { byod: { ready: 'Ready' } },
      forms: { register: { email: { name: 'E-mail' } } },
      form: { errorMsg: { regex: 'Format', default: 'Check' } },
      nameformat: 'Letters only',
    });
  });

  it('reads the words of markup, each paragraph as a word of its own', () => {
    const text = make(HtmlTextPipe).transform('<p>Pier <b>7</b> &amp; 8.</p><p>By ferry</p>');
    expect(text.replace(/\s+/g, ' ')).toBe('Pier 7 & 8. By ferry');
  });

  const twoPlaces = { itemPricePrecision: 2 };
  // The row with 1.005 shows rounding by decimal digits: `toFixed(2)` would give "1.00", as the
  // binary value lies just below. "HK$" is not in the table of positions and so stands before the
  // number. A zero is hidden only when both the argument and the setting ask for it, hence "$
  // 0.00" in the row before the last.
  it.each<[object, Parameters<PriceDisplayPipe['transform']>, string]>([
    [{}, [1234.5], '$ 1,234.5'],
    [{}, [0.1234], '$ 0.123'],
    [twoPlaces, [1.005, false], '1.01'],
    [twoPlaces, [12.5, true, { currencySign: '€' }], '12.50 €'],
    [twoPlaces, [12.5, true, { store: { currencySign: 'HK$' } }, false, ''], 'HK$12.50'],
    [twoPlaces, [0, true, {}, true], '$ 0.00'],
    [{ menu: { hideZeroItemPrice: true } }, [null, true, {}, true], ''],
  ])('writes a price with settings %j and arguments %j as "%s"', (settings, args, text) => {
    TestBed.inject(SettingManager).merge(settings);
    expect(make(PriceDisplayPipe).transform(...args)).toBe(text);
  });

  // In the first row the member's factor of 10 beats the programme's 7, so 1,234 is cut to 1,230;
  // the unit of 100 then gives 12.3, shown with two places. In the second the unit of 0 counts as
  // 1, and 1,234 / 2 is 617.
  it.each([
    [
      {
        membership: { redeemPointFactor: 10 },
        crm: { redeemPointFactor: 7, smallestPointsUnit: 100 },
      },
      '$\u00a012.30',
    ],
    [{ crm: { pointToMoneyRatio: 2, smallestPointsUnit: 0 } }, '$\u00a0617'],
    [{}, '$\u00a01,234'],
  ])('values 1,234 points with %j at %s', (rates, text) => {
    // Filled in place, because the provider holds this very object, and before the pipe is made,
    // because its constructor reads the rates.
    Object.assign(context, { currency: 'HKD' }, rates);
    expect(make(PointToCashPipe).transform(1234)).toBe(text);
  });

  it('writes numbers', () => {
    // `transform` is handed over without its pipe, which works only as long as it uses no `this`.
    const texts = [1234567, -1234, 999, 0.1234, null].map(make(NumberDisplayPipe).transform);
    expect(texts).toEqual(['1,234,567', '-1,234', '999', '0.1234', undefined]);
    // A quantity of 0 counts as one item.
    expect([0, 3].map((count) => make(ItemPricePipe).transform({ price: '12.5' }, count))).toEqual([
      12.5, 37.5,
    ]);
  });

  // "paid" ranks below "ready", while "cancelled" and "failed" have no rank and are passed over.
  // With no ranked status left, the order's own is used.
  it.each([
    [['ready', 'paid', 'cancelled'], 'paid'],
    [['failed', 'cancelled'], 'own'],
    [[], 'own'],
  ])('combines the statuses %j to "%s"', (statuses, combined) => {
    const order = { status: 'own', subs: statuses.map((status) => ({ status })) };
    expect(make(CombineOrderStatusPipe).transform(order)).toBe(combined);
  });

  it("prefers a brand's own status names in English and Chinese", () => {
    const brand = { config: [{ general: { ready: { nameEn: 'Come!', nameZh: '請取餐' } } }] };
    const name = (language: string) =>
      make(StatusDisplayPipe).transform('ready', 'pos', language, { brand });
    // Thai has no brand name, so the key table answers, where the type "pos" is looked up under
    // `byod`.
    expect(['en', 'zh-cn', 'th'].map(name)).toEqual(['Come!', '請取餐', 'Ready']);
  });

  it('picks the texts of records by language', () => {
    const store = { id: 5, name: 'A', name_zh: 'B', name_th: '' };
    // `SubStoreNamePipe` injects nothing and finds its stores through the global context, so the
    // court is placed there.
    globalThis.tessaly = { context: { court: Object.assign(new Court(), { stores: [store] }) } };
    const languages = ['en', 'zh', 'th'];
    // The empty Thai name counts as none and gives way to `name`.
    const names = ['A', 'B', 'A'];
    expect(languages.map((code) => make(LocaleStringPipe).transform(store, code))).toEqual(names);
    // The id is a text here and a number in the record, and must still match.
    expect(languages.map((code) => make(SubStoreNamePipe).transform('5', code))).toEqual(names);
  });

  it('falls back from the key table for the texts of forms', () => {
    const label = (title: string) =>
      make(FormTranslatePipe).transform({ title, name_zh: '暱稱' }, 'zh');
    // Both records carry a Chinese name, but "email" has an entry in the key table, which wins
    // even for "zh".
    expect(['email', 'nickname'].map(label)).toEqual(['E-mail', '暱稱']);
    const message = (key: string) => make(FormErrorMessagePipe).transform(key);
    // "form" leads to a branch of the key table and not to a text, so it too must end at the
    // general message.
    expect(['nameformat', 'phone-regex', 'form'].map(message)).toEqual([
      'Letters only',
      'Format',
      'Check',
    ]);
  });

  it("writes dates in the store's zone", () => {
    const date = (value: number | string, language: string) =>
      make(DateLocalePipe).transform(value, language, 'mediumDate', 'GMT+8');
    // Months count from 0, so this is 1 March, 16:30 UTC, which is already 00:30 on 2 March at
    // GMT+8.
    const time = Date.UTC(2024, 2, 1, 16, 30);
    expect([date(time, 'zh-cn'), date(time, 'ja'), date('soon', 'en')]).toEqual([
      '2024年3月2日',
      'Mar 2, 2024',
      null,
    ]);
  });

  it('reshapes order lines without changing them', () => {
    // Only the first dish has modifiers and variations, so both pipes also meet a dish without
    // them.
    const dishes = [
      { id: 1, mgroups: [{ items: [{ id: 'x' }] }], variations: [{ id: 3 }] },
      { id: 2 },
    ];
    const set = line({ groups: [{ items: dishes }] });
    const ids = (modifiers: boolean) =>
      make(FlattenItemPipe)
        .transform(set, modifiers)
        .map(({ id }) => id);
    expect([ids(true), ids(false)]).toEqual([
      [1, 'x', 2],
      [1, 2],
    ]);

    const extra = line({ category: { type: 'unlock' } });
    expect(make(ResortOrFilterUnlockItemPipe).transform([extra, null, set])).toEqual([set, extra]);
    expect(make(ResortOrFilterUnlockItemPipe).transform([extra, set], true)).toEqual([set]);

    // A dish that had no variations is not given an empty list.
    expect(
      make(RemoveItemVariationsPipe)
        .transform(dishes)
        .map((dish) => dish.variations),
    ).toEqual([[], undefined]);
    // The source keeps its variation, which shows that the pipe emptied a copy.
    expect(dishes[0].variations).toHaveLength(1);
  });

  it('trusts outside HTML only without its scripts, style sheets and forms', () => {
    const kept = '<b style="color:red">Hi</b><a href="/terms" target="_blank">Terms</a>';
    const html = make(SafeHtmlPipe).transform(
      `${kept}<img src=x onerror=steal()><script>steal()</script>` +
        '<style>body{display:none}</style><form action="//x.hk"><input name="password"></form>',
    );
    // Angular's own sanitizing of a plain string would drop the `style` attribute. That it
    // survives shows that the pipe's result passes through here unaltered, so the comparison is
    // with what the pipe itself kept.
    expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, html)).toBe(
      `${kept}<img src="x">`,
    );
  });

  it('lets only harmless addresses into a frame', () => {
    const harmless = ['terms.pdf', 'https://x.hk/a', 'http://x.hk', 'blob:https://x.hk/1'];
    // The second address hides its scheme behind a space, mixed case and a line break, which URL
    // parsers disregard; the last cannot be parsed at all.
    const harmful = [
      'javascript:steal()',
      ' JaVa\nScript:steal()',
      'data:text/html,<p>',
      'http://[',
    ];
    // For a resource URL Angular throws on a plain string, so the pipe has to return a value
    // marked for that use, or nothing.
    const framed = (url: string) =>
      TestBed.inject(DomSanitizer).sanitize(
        SecurityContext.RESOURCE_URL,
        make(SanitizePipe).transform(url),
      );
    // Refused addresses come out empty and are filtered away; the others must keep their exact
    // spelling and order.
    expect([...harmless, ...harmful].map(framed).filter(Boolean)).toEqual(harmless);
  });
});
