/*
 * Runs the crash reporting services against a fake client, so nothing is loaded or sent. Most
 * cases drive the phone service through `init` and look at the calls that reached the client; the
 * last one uses the page's service, which finds its client on `window`.
 */
import { TestBed } from '@angular/core/testing';
import { ConfigService } from '../../core/backend/profile/config.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { wait } from '../../util/time/wait';
import { LOAD_CRASH_CLIENT } from './clients/crash-client';
import { NativeSentryService } from './native-sentry.service';
import { SentryService } from './sentry.service';

/**
 * `native` decides whether the app's own name and version are used, `production` whether the
 * version gets its "u".
 */
function setUp({ native = true, production = true } = {}) {
  const client = { init: vi.fn(), setTag: vi.fn(), setUser: vi.fn() };
  const app = { getInfo: async () => ({ name: 'Demo', version: '2.3' }) };
  TestBed.configureTestingModule({
    providers: [
      { provide: LOAD_CRASH_CLIENT, useValue: async () => client },
      { provide: ShellBridge, useValue: { isNativePlatform: () => native, app } },
      { provide: ConfigService, useValue: { isPrd: () => production } },
    ],
  });
  return { client, sentry: TestBed.inject(NativeSentryService) };
}

describe('crash reporting', () => {
  afterEach(() => {
    // Both globals outlive a test: a leftover version or page client would leak into the next one.
    window.tessaly = window.Sentry = undefined;
  });

  // In the last row the app info is not asked for, and the page names no brand, so the fixed name
  // "tessaly" joins the page's version 9.
  it.each([
    { native: true, production: true, release: 'Demo@2.3', dist: '2.3' },
    { native: true, production: false, release: 'Demo@u2.3', dist: '2.3' },
    { native: false, production: true, release: 'tessaly@9', dist: '9' },
  ])('names the release $release', async ({ release, dist, ...where }) => {
    window.tessaly = { version: '9' };
    const { client, sentry } = setUp(where);
    await sentry.init('dsn');
    // The outer array also pins the number of calls: `init` must reach the client exactly once.
    expect(client.init.mock.calls).toMatchObject([[{ dsn: 'dsn', release, dist }]]);
  });

  it('drops what came before the start and keeps what comes while the client loads', async () => {
    const { client, sentry } = setUp();
    sentry.setTag('before', 1);
    // Not awaited on purpose. `init` runs up to its first `await` at once, so the queue already
    // exists when the next tag is set.
    const started = sentry.init('dsn');
    sentry.setTag('during', 2);
    await started;
    sentry.setTag('after', 3);
    expect(client.setTag.mock.calls).toEqual([
      ['during', 2],
      ['after', 3],
    ]);
  });

  it('stays off, silently, when the client fails to start', async () => {
    const { client, sentry } = setUp();
    // The throw comes after loading, inside `init`, which catches it. The promise still resolves,
    // but the client is never stored, so the later tag has nowhere to go.
    client.init.mockImplementation(() => {
      throw new Error('bad address');
    });
    await sentry.init('dsn');
    sentry.setTag('mode', 'dinein');
    expect(client.setTag).not.toHaveBeenCalled();
  });

  it('sends every event but known noise', () => {
    const { sentry } = setUp();
    // Null tells Sentry to discard the event; returning the event lets it through.
    expect(
      sentry.beforeSendHandler({ exception: { values: [{ value: 'Load failed' }] } }),
    ).toBeNull();
    expect(sentry.beforeSendHandler({})).toEqual({});
  });

  it("leaves no member with the page's client after a quick sign-out", async () => {
    const { client } = setUp();
    Object.assign(window, { Sentry: client });
    const sentry = TestBed.inject(SentryService);
    // Sign-out follows in the same turn, before any wait. The calls must still arrive in this
    // order, as a late member after the null would stay set.
    sentry.setMember({ id: 3, name: '' });
    sentry.removeMember();
    await wait();
    expect(client.setUser.mock.calls).toEqual([[{ id: 3 }], [null]]);
  });
});
