import { TestBed } from '@angular/core/testing';
import { API, type AppOptions, setUpApp } from '@test/pages/app';
import { SubscribeService } from '../../context/bus/subscribe.service';
import { ConfigService } from './config.service';

function configOf(options?: AppOptions): ConfigService {
  setUpApp(options);
  return TestBed.inject(ConfigService);
}

describe('ConfigService', () => {
  afterEach(() => {
    delete window.appConfig;
  });

  describe('profiles', () => {
    it.each([
      ['/', 'https://cn.example', API],
      ['/?network=cn', 'https://cn.example', 'https://cn.example'],
      ['/?network=cn', undefined, API],
    ])('at %s with the mainland host %s asks %s', (address, api2, expected) => {
      history.replaceState(null, '', address);
      expect(configOf({ document: { profile: { api: API, api2 } } }).getApi()).toBe(expected);
      expect(tessaly?.profile?.api).toBe(API);
    });

    it("keeps the hosting page's region when the console opened the application", () => {
      window.appConfig = Object.assign(
        { local: { api: 'https://local.example' }, default: { api: API } },
        { domains: { localhost: 'local' } },
      );
      setUpApp({ started: false });
      Object.assign(tessaly!, { referer: 'https://console.example' });
      const config = TestBed.inject(ConfigService);
      expect(config.getApi()).toBe('https://local.example');
      expect(config.getLocal('config.region')).toBe('local');
    });

    it.each([
      ['/api/v1/crm/member.json', true],
      ['https://api.example/x', true],
      ['https://cn.example/x', true],
      ['http://menu.example:8080/x', true],
      ['https://o.example/qr', true],
      ['https://table.O.example/qr', true],
      ['http://api.example/x', false],
      ['http://table.o.example/qr', false],
      ['https://api.example:444/x', false],
      ['https://sub.api.example/x', false],
      ['https://api.example.evil.com', false],
      ['https://api.example@evil.com', false],
      ['https://evil.com#.o.example', false],
      ['https://evil.com\\.o.example/', false],
      ['https://foo.example', false],
      ['table 5', false],
    ])('isOwnHost(%s) is %s', (address, expected) => {
      const config = configOf({
        document: { profile: { api: API, api2: 'https://cn.example' } },
        context: { domain: { name: 'o.example' } },
        settings: { menuApiUrl: 'http://menu.example:8080' },
      });
      expect(config.isOwnHost(address)).toBe(expected);
    });

    it('sees through paths that leave the origin of the page', () => {
      const config = configOf({ document: { profile: { api: '' } } });
      const paths = ['/api/x', '//evil.com/x', '/\\evil.com/x'];
      expect(paths.map((path) => config.isOwnHost(path))).toEqual([true, false, false]);
    });
  });

  describe('session', () => {
    it('follows the bus, and falls back to the stored one until that is cleared', () => {
      const config = configOf();
      config.setSessionId('stored');
      TestBed.inject(SubscribeService).next('sessionId', 'published');
      expect(config.getSessionId()).toBe('published');
      config.clearAll();
      expect(config.getSessionId()).toBe('stored');
      config.clearSessionId();
      expect(config.getSessionId()).toBeNull();
    });

    it('keeps a made-up session and device id over a restart', () => {
      const first = configOf();
      const ids = [first.getAnonSessionId(), first.getDeviceId()];
      first.setDeviceId('');
      const second = configOf({ keepStorage: true });
      expect([second.getSessionId(), second.getDeviceId()]).toEqual(ids);
    });
  });

  describe('scripts', () => {
    const scripts = () => [...document.head.querySelectorAll('script')];
    const end = (event: string) => scripts().at(-1)?.dispatchEvent(new Event(event));
    afterEach(() => scripts().forEach((script) => script.remove()));

    it('loads a script once, also for callers who come while it loads', async () => {
      const config = configOf();
      const loads = [config.loadJavaScript('/maps.js'), config.loadJavaScript('/maps.js')];
      end('load');
      expect(await Promise.all(loads)).toEqual([true, true]);

      const onLoad = vi.fn();
      config.loadScript('/maps.js', onLoad);
      expect(onLoad).toHaveBeenCalled();
      expect(scripts()).toHaveLength(1);
    });

    it.each([
      ['/maps.js', 'error', 'rejected'],
      ['/pay/session.js', 'load', 'fulfilled'],
    ])('fetches %s anew after "%s"', async (url, event, outcome) => {
      const config = configOf();
      const load = config.loadJavaScript(url);
      const [first] = scripts();
      end(event);
      expect(await Promise.allSettled([load])).toMatchObject([{ status: outcome }]);

      void config.loadJavaScript(url);
      expect(scripts()).toHaveLength(1);
      expect(scripts()[0]).not.toBe(first);
    });

    it('fetches a script anew that has broken off before it defined anything', async () => {
      const config = configOf();
      const library = {};
      const find = vi.fn().mockReturnValueOnce(undefined).mockReturnValue(library);
      const load = () => config.loadLibrary('/maps.js', find);
      const first = load();
      end('load');
      await expect(first).rejects.toThrow('/maps.js');

      const second = load();
      end('load');
      expect(await second).toBe(library);
    });
  });

  it.each([
    ['/pay', '/pay'],
    ['/pay?error=1&msgHash=a', '/pay'],
    ['/pay?a=x%3Ay&&b=x%2Fy&c&', '/pay?b=x%2Fy&c'],
    ['/pay?a=1?error=2', '/pay?a=1'],
  ])('removeErrorParam(%s) is %s', (address, expected) => {
    expect(configOf().removeErrorParam(address)).toBe(expected);
  });
});
