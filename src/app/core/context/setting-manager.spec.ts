/*
 * Checks how settings are looked up by path, layered and remembered. Each test publishes a brand's
 * settings through `setUpApp` before it injects the manager, whose constructor reads the global
 * context at once. A store's menu then goes on top, until another document replaces both.
 */
import { TestBed } from '@angular/core/testing';
import { publishDocument, setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { SettingManager } from './setting-manager';
import type { Settings } from './settings';

describe('SettingManager', () => {
  const store = makeStore({
    pos: { requireSpot: true },
    menu: { settings: { inputSeats: true }, config: { maxCharName: 20 } },
  });
  let settings: SettingManager;

  beforeEach(() => {
    // Zero, false and the empty string must come back as set; only null or absent values give way
    // to the fallback.
    const sent = {
      maxCharName: 10,
      orderHistoryInDays: 0,
      taxCollapse: false,
      locatorPreSelectedMode: '',
      crm: { maxFetchStore: 1 },
      menuApiUrl: null,
      app: null,
    };
    setUpApp({ settings: sent as unknown as Settings });
    settings = TestBed.inject(SettingManager);
  });

  it.each([
    ['basic.maxCharName', 10],
    ['crm.maxFetchStore', 1],
    ['brand.name', 'Demo'],
    ['orderHistoryInDays', 0],
    ['taxCollapse', false],
    ['locatorPreSelectedMode', ''],
    ['menuApiUrl', 'default'],
    ['app.appSentryDsn', 'default'],
    ['menu.inputSeats', 'default'],
  ])('reads %s as %j', (path, value) => {
    // The cast picks one key whose fallback may be a string, so that every path in the table
    // compiles.
    expect(settings.get(path as 'menuApiUrl', 'default')).toBe(value);
  });

  it('takes no other path, and no other default', () => {
    // @ts-expect-error -- misspelt
    expect(settings.get('mandatoryLogn')).toBe(false);
    // @ts-expect-error -- on, where nobody has set it
    expect(settings.get('showMemberMarketing', false)).toBe(false);
  });

  it("lays a store's menu over the brand's settings until the next document", () => {
    const read = () => [
      settings.get('maxCharName'),
      settings.get('menu.inputSeats'),
      settings.get('pos.requireSpot'),
    ];

    // Nothing is read before this call, since a remembered 10 would hide the menu's 20.
    settings.setStoreMenu(store);
    expect(read()).toEqual([20, true, true]);
    publishDocument({ settings: { maxCharName: 15 } });
    expect(read()).toEqual([15, false, false]);
  });

  it('remembers its last answer until the next click', () => {
    settings.get('maxCharName');
    settings.setStoreMenu(store);
    expect(settings.get('maxCharName')).toBe(10);
    document.body.click();
    expect(settings.get('maxCharName')).toBe(20);
  });
});
