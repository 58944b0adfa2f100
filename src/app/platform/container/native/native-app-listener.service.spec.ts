/*
 * Plays the native shell with a fake phone and checks what registered screens hear from it. Events
 * pass from the phone through the service to the listeners, with fake timers standing in for the
 * delay before a link is handed on.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { NativeAppListenerService } from './native-app-listener.service';

function listenersOn(phone: FakePhone): NativeAppListenerService {
  // The service subscribes to the phone in its constructor, so it has to be injected before a test
  // emits anything.
  TestBed.configureTestingModule({ providers: [phone.provider] });
  return TestBed.inject(NativeAppListenerService);
}

describe('NativeAppListenerService', () => {
  it('numbers its listeners from 100, and reuses only the highest number', () => {
    const service = listenersOn(new FakePhone());
    const heard: number[] = [];
    const register = (): number => {
      const id = service.setAppLinkListener({ onAppHomePage: () => heard.push(id) });
      return id;
    };
    expect([register(), register(), register()]).toEqual([100, 101, 102]);
    service.unsubscribe(102);
    expect(register()).toBe(102);
    // Removing 100 leaves 101 and 102. The next id is the last one plus one, so it is 103 and the
    // gap is not filled.
    service.unsubscribe(100);
    register();

    service.fireAppHomePage();
    expect(heard).toEqual([101, 102, 103]);
  });

  it.each([
    ['ios', [{ isActive: true }, 'app://menu']],
    ['web', []],
  ] as const)('on %s a screen hears %j, the link a second late', (platform, expected) => {
    vi.useFakeTimers();
    const phone = new FakePhone(platform);
    const service = listenersOn(phone);
    const heard: unknown[] = [];
    const hear = (event: unknown) => heard.push(event);

    phone.emit('appUrlOpen', { url: 'app://menu' });
    vi.advanceTimersByTime(999);
    // Registering at 999 ms is early enough, because listeners are looked up when the delay ends.
    // The state change is not delayed and so overtakes the link.
    service.setAppLinkListener({ onAppUrlOpen: hear, onAappStateChange: hear });
    phone.emit('appStateChange', { isActive: true });
    vi.advanceTimersByTime(1);
    expect(heard).toEqual(expected);
  });

  it('keeps the link that has started the app until a screen listens for links', () => {
    vi.useFakeTimers();
    const phone = new FakePhone();
    const service = listenersOn(phone);
    const heard: string[] = [];

    phone.emit('appUrlOpen', { url: 'app://menu' });
    vi.advanceTimersByTime(5000);
    // This listener takes the waiting link out and starts a timer for it, though it cannot hear
    // links. The timer fires after all three registrations, so both later listeners get the link,
    // once each.
    service.setAppLinkListener({});
    service.setAppLinkListener({ onAppUrlOpen: (link) => heard.push(link) });
    service.setAppLinkListener({ onAppUrlOpen: (link) => heard.push(`again ${link}`) });
    vi.advanceTimersByTime(1);
    expect(heard).toEqual(['app://menu', 'again app://menu']);
  });
});
