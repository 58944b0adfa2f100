/*
 * Runs the service in a test app on a fake phone and checks topic names, token registration and
 * the permission answer. The tests control the phone's replies, the member on the bus and the HTTP
 * answers, then look at what the service sends, stores or calls back.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { API, type AppOptions, settle, setUpApp } from '@test/pages/app';
import { NativeNotificationService } from './native-notification.service';

function start(phone: FakePhone, options?: AppOptions) {
  // The phone's provider replaces any `providers` given in `options`, because it is spread first.
  const app = setUpApp({ ...options, providers: [phone.provider] });
  return { ...app, service: TestBed.inject(NativeNotificationService) };
}

describe('NativeNotificationService', () => {
  it.each([
    ['zh', true, 'B123-zh'],
    ['zh-cn', false, 'B123-zh-cn-test'],
    [undefined, false, 'B123-test'],
  ])('names the topic of %s, production %s: %s', async (language, production, topic) => {
    const { service } = start(new FakePhone(), { document: { profile: { production } } });
    // `subscribeTopic` is a field of the instance, so the spy has to sit there and not on the
    // prototype.
    const subscribe = vi.spyOn(service, 'subscribeTopic');
    // The empty list makes the delay zero, so no timer has to be moved on.
    await service.subscribeGlobalTopic(123, language, []);
    expect(subscribe.mock.calls).toEqual([[topic]]);
  });

  it('registers the token for a member only, and remembers it once it is accepted', async () => {
    const { service, http, bus } = start(new FakePhone());
    const url = `${API}/api/v1/crm/pushregister.json`;
    await service.registerPushToken('T1');
    http.expectNone(url);

    bus.next('member', { id: 4 });
    await settle();
    // Resolves while the request is still open, since the service subscribes to the post without
    // awaiting it; that allows the check for null before `flush`.
    await service.registerPushToken('T1');
    const sent = http.expectOne(url);
    expect(sent.request.body).toBe('brandId=1&token=T1&app=com.example.demo&locale=en');
    expect(localStorage.getItem('lastRegToken')).toBeNull();
    sent.flush({ data: true });
    // The inner quotes belong to the value, which is stored as JSON.
    expect(localStorage.getItem('lastRegToken')).toBe('"T1"');
  });

  it.each([
    ['ios', 'granted', true],
    ['ios', 'denied', false],
    ['web', 'granted', false],
  ] as const)('on %s with "%s" has permission: %s', async (platform, display, expected) => {
    const phone = new FakePhone(platform).answer('core.checkNotificationPermissions', { display });
    const { service } = start(phone);
    expect(await new Promise((done) => service.hasPermission(done))).toBe(expected);
  });
});
