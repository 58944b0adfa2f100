/*
 * Tests the comparison of versions by itself, and then the whole start of an app that a link has
 * opened. In the second part `start` brings the app as far as the update alert, and the tests
 * answer it and look at where the router stands.
 */
import { FakePhone } from '@test/fakes/fake-phone';
import { alertText, createRoot, pass, tap } from '@test/pages/root';
import { initDocument } from '@test/records/init-document';
import { AppVersionCheck } from './app-version-check';

const link = 'https://store.example/demo';

/**
 * The parts stay strings: `3.2.10` becomes `3`, `2` and `10`.
 */
function release(version: string) {
  const [major, minor, revision] = version.split('.');
  return { major, minor, revision, link };
}

describe('AppVersionCheck', () => {
  // A higher major or minor number makes the update required, a higher revision merely available.
  // Revisions compare as numbers, so 10 is above the 5 of `3.2.5-beta`. A version that lacks a
  // part, on either side, offers nothing.
  it.each([
    ['3.2.5', '3.3.0', true, true],
    ['3.2.5', '4.0.0', true, true],
    ['3.2.5-beta', '3.2.10', true, false],
    ['3.2.5', '3.2.5', false, false],
    ['3.2.5', '2.9.9', false, false],
    ['3.2', '4.0.0', false, false],
    ['3.2.5', '.9.9', false, false],
  ])('installed %s, latest %s: available %s, required %s', (installed, latest, ...expected) => {
    const record = release(latest);
    // The release may lie bare, under its platform, or under `data` and the platform.
    for (const config of [record, { ios: record }, { data: { ios: record } }]) {
      const check = new AppVersionCheck(installed, config, 'ios');
      expect([check.updateAvailable, check.requiredUpdate]).toEqual(expected);
    }
  });
});

describe('the version check of an app 1.2.3 that a link has opened', () => {
  async function start(latest: string, more: object = {}) {
    const app = await createRoot({ phone: new FakePhone() });
    // The link comes before the init document, so it has to wait first for that and then for the
    // version check.
    app.phoneApp.onAppUrlOpen('rondivov4://page/history');
    await app.answer('init.json', initDocument());
    await app.answer('config.json', { data: { data: { ios: { ...release(latest), ...more } } } });
    await pass(3000);
    return app;
  }

  it.each([
    ['Cancel', []],
    ['OK', [{ url: link }]],
  ])('holds the link back until an offer is answered with %s', async (button, opened) => {
    const { router, phone } = await start('1.2.4', { updateMessage: 'Now with dumplings' });
    expect([router.url, alertText()]).toEqual(['/', 'Now with dumplings']);
    await tap(button);
    await pass(3000);

    expect(router.url).toBe('/app/reorder/brand/1?back=true');
    expect(phone.callsOf('core.openExternalUrl')).toEqual(opened);
  });

  it('offers an update once, however often a payment page leads back', async () => {
    const { phoneApp } = await start('1.2.4');
    await tap('Cancel');
    // The answer to the first offer was noted in the session storage, so this second check
    // finishes without an alert.
    phoneApp.takeContext({ brandId: 1 });
    await pass(3000);
    expect(alertText()).toBeNull();
  });

  it('lets nobody past a required update', async () => {
    // 1.3.0 raises the minor number of 1.2.3, which makes the update required.
    const { router, phone, dialogs } = await start('1.3.0');
    await tap('OK');
    dialogs.closeAll();
    phone.emit('backButton');
    await pass(3000);

    expect(phone.callsOf('core.openExternalUrl')).toEqual([{ url: link }]);
    expect([router.url, alertText()]).toEqual(['/', 'Please update the app to carry on']);
  });
});
