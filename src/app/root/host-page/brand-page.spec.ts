/*
 * Checks where a visit to the bare address is sent, and what happens once the init document has
 * loaded: styles, logging and the pixel. `tessalyInit` only marks a visit as due, and `delayInit`
 * reports it later, so the tests call them in that order. The console, the storage, the head and
 * the window's globals are shared, and are reset around each test.
 */
import { delayInit, homeRedirect, tessalyInit } from './brand-page';
import { enableLog } from './log-switch';

describe('homeRedirect', () => {
  it.each([
    ['/app/home/brand/12', '/?locale=en', 'https://order.example/app/home/brand/12?locale=en'],
    ['/app/home/brand/12?a=1', '/?locale=en', 'https://order.example/app/home/brand/12?a=1'],
    ['https://brand.example/', '/', 'https://brand.example/'],
    ['/app/home/brand/12', '/order/store/5', null],
    [undefined, '/', null],
    ['/', '/', null],
    ['javascript:alert(1)', '/', null],
  ])('with the home %s sends %s to %s', (home, address, expected) => {
    expect(homeRedirect(home, `https://order.example${address}`)).toBe(expected);
  });
});

describe('tessalyInit', () => {
  const ownLog = console.log;
  const log = vi.fn();

  beforeEach(() => {
    console.log = log;
    localStorage.clear();
    document.head.innerHTML = '<script id="first"></script>';
  });

  afterEach(() => {
    // Goes first, because it puts the held function back on the console and would otherwise
    // overwrite the real one restored next.
    enableLog();
    console.log = ownLog;
    window.tessaly = window.fbq = window._fbq = undefined;
  });

  it("applies the brand's styles in order, and stays at an alias address", () => {
    window.tessaly = {
      aliasUrl: '/x',
      css: 'a{}',
      sheets: ['/1.css', '/2.css'],
      context: { domain: { home: '/home' } },
    };
    tessalyInit();
    const added = [...document.head.children].slice(1);
    expect(added.map((element) => element.getAttribute('href') ?? element.textContent)).toEqual([
      'a{}',
      '/1.css',
      '/2.css',
    ]);
    expect(window.fbq).toBeUndefined();
  });

  it('loads the pixel once, ahead of all scripts, and tells it of pages without secrets', () => {
    window.tessaly = { context: { fbPixel: '77' } };
    const before = location.href;
    // Each round is one load followed by two calls for its page. The first two addresses carry a
    // secret, so no pixel exists yet. The third queues `init` and `track`, its second call adds
    // nothing, and the fourth brings the queue to 4.
    const told = ['?token=T', '?spot=5&phone=9', '?spot=5', '?spot=6'].map((query) => {
      tessalyInit();
      history.replaceState(null, '', query);
      delayInit();
      delayInit();
      return window.fbq?.queue.length;
    });
    history.replaceState(null, '', before);
    expect(told).toEqual([undefined, undefined, 2, 4]);
    expect([...document.scripts].map((script) => script.id)).toEqual(['', 'first']);
    expect(window.fbq?.queue.slice(2)).toEqual([
      ['init', '77'],
      ['track', 'PageView'],
    ]);
  });

  it('goes on where the browser refuses its storage', () => {
    const refusal = vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
      throw new DOMException('Access is denied', 'SecurityError');
    });
    window.tessaly = {};
    try {
      tessalyInit();
    } finally {
      // Restored before the clean-up and the later tests, which need the storage themselves.
      refusal.mockRestore();
    }
    expect(console.log).not.toBe(log);
  });

  it('switches logging off until it is asked for, even after two loads', () => {
    window.tessaly = {};
    tessalyInit();
    // The second load finds the silent function on the console. It must not be held in place of
    // the real one, or `enableLog` would bring back silence.
    tessalyInit();
    expect(console.log).not.toBe(log);
    enableLog();
    tessalyInit();
    expect(console.log).toBe(log);
  });
});
