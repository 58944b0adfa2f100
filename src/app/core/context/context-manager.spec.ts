/*
 * Runs the context manager against faked HTTP answers and compares what it tells its caller with
 * what reaches the bus, the main context, the settings and the stored copy. The first group loads
 * an init document: `start` loads once and hands back the open request, and `restart` does so
 * again over a stored copy, which makes the answer a refresh. The second group asks for parts of a
 * context and checks when a request goes out and which members of its answer are taken over.
 * Requests stay open until a test answers them, so a test can act in between.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { API, settle, setUpApp } from '@test/pages/app';
import { initDocument } from '@test/records/init-document';
import { makeStore } from '@test/records/store';
import { globalContext } from '../../util/tessaly';
import { ConfigService } from '../backend/profile/config.service';
import { SubscribeService } from './bus/subscribe.service';
import { ContextManager } from './context-manager';
import type { InitJson } from './init/init-document';
import { MainContext } from './main-context';
import { SettingManager } from './setting-manager';

const ADDRESS = 'https://init.example/init.json?v=4';

describe('ContextManager', () => {
  let http: HttpTestingController;
  const manager = () => TestBed.inject(ContextManager);
  const main = () => TestBed.inject(MainContext);

  describe('loading the init document', () => {
    let heard: (InitJson | null)[];

    /** Starts the application and answers the request that is then under way. */
    async function start(keepStorage: boolean) {
      ({ http } = setUpApp({ started: false, keepStorage }));
      heard = [];
      // Each load gets a different `t`, yet the tests find the stored copy under the bare
      // `ADDRESS`. The parameter must therefore stay out of the key of the copy.
      await manager().loadEmbeddedContext(`${ADDRESS}&t=${Math.random()}`, true, (document) => {
        heard.push(document);
        // Lets the bus take over the context that has just been set up. The promise is not
        // awaited, because it also covers the reading of the stored member.
        void TestBed.inject(SubscribeService).init();
      });
      // `expectOne` throws unless exactly one request is open, so this also proves that a start
      // from a stored copy still asks the server.
      return http.expectOne(({ url }) => url.startsWith(ADDRESS));
    }

    async function restart() {
      (await start(false)).flush(initDocument({ settings: { maxCharName: 10 } }));
      // Gives the write of the first document time to end; without a stored copy the second start
      // would be another first load. That start also empties `heard`, which then holds the second
      // run's answers alone.
      await settle();
      return start(true);
    }

    it('sets hosts, context and settings up from the first answer', async () => {
      (await start(false)).flush(initDocument({ settings: { maxCharName: 10 } }));

      // There is no `settle` before these checks: hosts, context and settings have to be in place
      // when `flush` returns.
      expect(heard).toMatchObject([{ app: { module: 'standard' } }]);
      expect(TestBed.inject(ConfigService).getApi()).toBe(API);
      expect(main().brand?.name18n).toBe('Demo');
      expect(TestBed.inject(SettingManager).get('maxCharName')).toBe(10);
    });

    it('answers null when there is neither a stored copy nor a connection', async () => {
      (await start(false)).error(new ProgressEvent('error'));
      expect(heard).toEqual([null]);
    });

    it('does not keep a document without `app`', async () => {
      (await start(false)).flush(initDocument({ document: { app: undefined } }));
      await settle();
      expect(await manager().readUrlCache(ADDRESS)).toBeNull();
    });

    it('stores a document only when the first screen has come to rest', async () => {
      history.replaceState(null, '', '/app/home/brand/1');
      const rest = vi.fn();
      // The stub collects the callbacks without running them, so the page never counts as idle
      // until the test says so.
      vi.stubGlobal('requestIdleCallback', rest);
      (await start(false)).flush(initDocument());
      await settle();
      expect(await manager().readUrlCache(ADDRESS)).toBeNull();

      // Plays the idle moment by running the callback that was handed over last. The copy that was
      // missing above must now appear.
      rest.mock.lastCall![0]();
      await settle();
      expect(await manager().readUrlCache(ADDRESS)).toMatchObject({ context: { brandId: 1 } });
    });

    it('serves the stored copy and says nothing of a failed refresh', async () => {
      (await restart()).error(new ProgressEvent('error'));
      // The single entry is the stored copy. A failed refresh must not add a null, which is the
      // answer for a start that has nothing to show.
      expect(heard).toMatchObject([{ context: { brandId: 1 } }]);
    });

    it('refreshes silently, keeping the bus, the member and the language', async () => {
      const request = await restart();
      const bus = TestBed.inject(SubscribeService);
      bus.next('member', { id: 7 });

      // The refresh brings a new setting and another language. The setting has to arrive, while
      // the language in use has to stay.
      request.flush(initDocument({ settings: { maxCharName: 20 }, context: { language: 'zh' } }));
      await settle();

      const english = { language: 'en', userLang: 'en', contentLang: 'en' };
      expect(heard).toHaveLength(1);
      expect(globalContext()).toBe(bus);
      expect(globalContext()).toMatchObject({ ...english, member: { id: 7 } });
      expect(main()).toMatchObject({ ...english, settings: { maxCharName: 20 } });
      expect(TestBed.inject(TranslateService).getCurrentLang()).toBe('en');
      // The copy keeps the document as the server sent it, with `zh`, and not the `en` that the
      // running page holds on to.
      expect((await manager().readUrlCache(ADDRESS))?.context?.language).toBe('zh');
    });

    it("takes the brand's new wording from a refresh, and keeps the open menu's settings", async () => {
      const request = await restart();
      const settings = TestBed.inject(SettingManager);
      // The menu's settings are merged into the brand's. A refresh that simply replaced the
      // settings would raise `maxCharName` from 10 to 20 but lose `menu.inputSeats`.
      settings.setStoreMenu(makeStore({ menu: { settings: { inputSeats: true } } }));

      const translations = { en: { global: { ok: 'Fine' } } };
      request.flush(initDocument({ settings: { maxCharName: 20, translations } }));

      expect([settings.get('maxCharName'), settings.get('menu.inputSeats')]).toEqual([20, true]);
      expect(TestBed.inject(TranslateService).instant('global.ok')).toBe('Fine');
    });

    it('only stores a refresh that comes after another region was picked', async () => {
      const request = await restart();
      const macau = initDocument({ context: { brandId: 2 } });
      // Another address and brand take over while the refresh of the first address is still open.
      manager().setContextAndCallback(`${ADDRESS}&country=MO`, macau);

      request.flush(initDocument({ settings: { maxCharName: 20 } }));

      // The late answer belongs to the first address: it must not push brand 2 aside, but it is
      // still stored under its own address for a later start.
      expect(main().brandId).toBe(2);
      expect((await manager().readUrlCache(ADDRESS))?.context?.config?.data).toEqual({
        maxCharName: 20,
      });
    });
  });

  describe('loading a context', () => {
    // `match` also takes the requests it finds off the list of open ones, so a second call in the
    // same test would not return them again.
    const requests = () => http.match(({ url }) => url.endsWith('/asset/context.json'));

    beforeEach(() => {
      ({ http } = setUpApp({
        context: { fields: ['form', 'config'] },
        settings: { maxCharName: 10 },
      }));
    });

    // The context at hand is brand 1 with `form` and `config`. The brand `'1'` counts as the same
    // brand although it is text; a missing field, another brand or no brand at all leads to a
    // request.
    it.each([
      [['form'], '1', 0],
      [['form', 'ads'], 1, 1],
      [['form'], 2, 1],
      [['form'], undefined, 1],
    ])('asked for %j of brand %j, sends %i requests', (fields, brandId, count) => {
      const callback = vi.fn();
      manager().autoContext(fields, { brandId }, callback);
      // Either a request goes out or the callback runs at once, so the two counts add up to one: 0
      // and 1 for the first row, 1 and 0 for the others.
      expect([requests().length, callback.mock.calls.length]).toEqual([count, 1 - count]);
    });

    it('takes the answer without its session and language, and leaves the settings', () => {
      const callback = vi.fn();
      manager().loadContext(['form', 'config'], { brandId: 2 }, false, callback);
      const [request] = requests();
      const config = { data: { maxCharName: 20 } };
      request.flush({ data: { groupId: 1, brandId: 2, language: 'zh', sessionId: 's', config } });

      expect(request.request.params.get('fields')).toBe('form,config');
      expect(request.request.params.get('locale')).toBe('multi');
      expect(callback.mock.calls[0][0]).toBe(main());
      expect(main()).toMatchObject({ brandId: 2, language: 'en', sessionId: null });
      expect(globalContext()).toMatchObject({ brandId: 2, language: 'en' });
      // The main context shows null for a session it lacks, so this checks the global context
      // itself, where the member must not exist at all.
      expect(globalContext()).not.toHaveProperty('sessionId');
      // The answer carries a `maxCharName` of 20, but loading a context leaves the settings in
      // force as they were.
      expect(TestBed.inject(SettingManager).get('maxCharName')).toBe(10);
    });

    // One status is an error and the other a success with an empty body. Both have to end in a
    // single callback with null, and brand 1 stays.
    it.each([500, 204])('answers null to the status %i without a context', (status) => {
      const callback = vi.fn();
      manager().loadContext([], { brandId: 2 }, false, callback);
      requests()[0].flush(null, { status, statusText: 'Nothing' });
      expect([callback.mock.calls, main().brandId]).toEqual([[[null]], 1]);
    });
  });
});
