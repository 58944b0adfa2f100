/*
 * Checks what the platform service derives from address, browser globals and device. The helper
 * `open` prepares these before it injects the service, because the constructor and field
 * initialisers read them at once. Calling it again within a test acts like a new page load: the
 * service is new, but local storage and earlier stubs remain.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { PlatformService } from './platform.service';

const MINI_PROGRAM = { navigator: { userAgent: 'Wallet MiniProgram' } };

describe('PlatformService', () => {
  function open(query = '', globals: object = {}, phone = new FakePhone('web')): PlatformService {
    history.replaceState(null, '', `/${query}`);
    for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
    // Without the reset, a second call in one test would get the first service instance back.
    TestBed.resetTestingModule().configureTestingModule({ providers: [phone.provider] });
    return TestBed.inject(PlatformService);
  }

  // Both limits belong to the wider class: 600 is already a tablet and 840 a desktop. A mini
  // program counts as mobile at any width.
  it.each([
    [{ innerWidth: 599 }, 'mobile'],
    [{ innerWidth: 600 }, 'tablet'],
    [{ innerWidth: 839 }, 'tablet'],
    [{ innerWidth: 840 }, 'desktop'],
    [{ innerWidth: 840, ...MINI_PROGRAM }, 'mobile'],
  ])('%j is a %s', (globals, expected) => {
    expect(open('', globals).platform).toBe(expected);
    // The body outlives the single case, so this also proves that the previous class mark was
    // removed.
    expect(document.body.className.match(/plt-\w+/g)).toEqual([`plt-${expected}`]);
  });

  // The getters rank their facts differently. In the last row the mini program decides both
  // channels, while the source prefers the channel named in the address. Inside the brand app, the
  // address's channel is ignored.
  it.each([
    ['', {}, ['mobile', 'mobile', 'mobile']],
    ['?channel=kiosk', {}, ['kiosk', 'kiosk', 'kiosk']],
    ['?channel=kiosk', { isSDK: 1 }, ['app', 'app', 'app']],
    ['', MINI_PROGRAM, ['miniapp', 'miniapp', 'miniapp']],
    ['?channel=kiosk', MINI_PROGRAM, ['miniapp', 'miniapp', 'kiosk']],
  ])('"%s" with %j gives menu channel, channel and source %j', (query, globals, expected) => {
    const platform = open(query, globals);
    expect([platform.getMenuChannel(), platform.getChannel(), platform.getSource()]).toEqual(
      expected,
    );
  });

  it('tells the page what address and device say', () => {
    // A stored answer is taken during construction, so no trial picture has to load before the
    // check.
    localStorage.setItem('webpSupport', 'true');
    // "xnetwork=cn" counts because the raw query is searched for "network=cn" anywhere. The
    // `tessaly` object must exist beforehand, since facts are only copied into one that is there.
    const platform = open('?xnetwork=cn&onpremise=true&qrId=Q', { tessaly: {} });
    expect(tessaly).toMatchObject({ network: 'cn', referral: 'scan', webp: true });
    expect([platform.isOnPremise(), platform.getQrId()]).toEqual([true, 'Q']);
  });

  it("remembers a mini program's container from a later address", () => {
    const platform = open('', MINI_PROGRAM);
    expect(platform.getContainer()).toBeNull();
    // The field was filled at construction, so only a fresh look at the query can find this name;
    // finding it also stores it.
    history.replaceState(null, '', '/?container=abc');
    expect(platform.getContainer()).toBe('abc');
    // The address is empty again, so the name now comes from local storage.
    expect(open().getContainer()).toBe('abc');
  });

  it.each([
    ['ios', '1.2.3', [{ option: 'app' }]],
    ['android', '1.2.3', [{ option: 'application_details' }]],
    ['web', '', []],
  ] as const)(
    'on %s knows the version "%s" and opens the settings %j',
    async (os, version, opened) => {
      const phone = new FakePhone(os);
      const platform = open('', {}, phone);
      // The wait also gives the app information requested in the constructor time to arrive;
      // `getVersion` reads it without waiting.
      await platform.openSettingsPage();
      expect(platform.getVersion()).toBe(version);
      expect([
        ...phone.callsOf('nativeSettings.openIOS'),
        ...phone.callsOf('nativeSettings.openAndroid'),
      ]).toEqual(opened);
    },
  );

  it('opens outside links without a way back, and never as script', () => {
    const opened = { opener: window };
    const openWindow = vi.fn(() => opened);
    const phone = new FakePhone('ios');
    for (const device of [new FakePhone('web'), phone]) {
      const platform = open('', { open: openWindow }, device);
      platform.openExternalLink('https://brand.example');
      // URL parsing drops the leading space and the line break and lowers the case, which leaves
      // "javascript:"; a plain prefix check would miss it.
      platform.openExternalLink(' Java\nScript:alert(1)');
    }
    expect(openWindow.mock.calls).toEqual([['https://brand.example', '_blank']]);
    expect(opened.opener).toBeNull();
    expect(phone.callsOf('browser.open')).toEqual([{ url: 'https://brand.example' }]);
  });

  it('goes to an outside link itself where the browser opens no window', () => {
    const platform = open('', { open: () => null });
    const assign = vi.fn();
    // Replaced only after `open`, because the constructor needs the real location's host and
    // query. The `href` stays as the base for parsing the link.
    vi.stubGlobal('location', { href: 'https://order.example/', assign });
    platform.openExternalLink('https://brand.example');
    expect(assign).toHaveBeenCalledExactlyOnceWith('https://brand.example');
  });
});
