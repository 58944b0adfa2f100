/*
 * Drives the debug service through mouse events on its real trigger, while the console panel and
 * the shell's answers are stubs. `setUp` has to write the brand's configuration before it
 * constructs the service, because the constructor reads it. The fake clock decides both the gaps
 * between taps and the waits for the console.
 */
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DebugService } from './debug.service';
import { DebugConsole } from './debug/debug-console';

const square = () => document.getElementById('debug-hidden-trigger')!;

/**
 * The pause comes before each tap, so it is also the gap between two taps. The press starts at x =
 * 0 and the later events lie at `move`: 3 is still a tap, 10 is past the drag threshold of 5.
 */
async function tap(times: number, { pause = 999, move = 0 } = {}) {
  for (let i = 0; i < times; i++) {
    await vi.advanceTimersByTimeAsync(pause);
    for (const type of ['mousedown', 'mousemove', 'mouseup', 'click']) {
      square().dispatchEvent(
        new MouseEvent(type, { bubbles: true, clientX: type === 'mousedown' ? 0 : move }),
      );
    }
  }
}

describe('the hidden debug console', () => {
  let service: DebugService;

  function setUp(debugConfig?: Record<string, unknown>) {
    window.tessaly = { context: { config: { data: { debugConfig } } } };
    const log = vi.fn();
    const create = vi.fn(async () => ({ log: { log }, destroy: vi.fn() }));
    const core = {
      getMember: async () => ({ member: '{name=Ann, sessionId=SECRET, phone=1}' }),
      getDeeplink: () => Promise.reject(new Error('none')),
    };
    const bridge = Object.assign(new ShellBridge(), { core });
    service = new DebugService(bridge, new DebugConsole(create));
    return { log, create };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    for (const level of ['log', 'group', 'error'] as const)
      vi.spyOn(console, level).mockReturnValue();
  });

  afterEach(() => {
    // Takes the square out of the page, or `square()` could find the one of an earlier test.
    service.destroy();
  });

  it('lets taps through to the page unless the brand switched it on', async () => {
    const { create } = setUp();
    // `dispatchEvent` takes no notice of `pointerEvents`, so these taps do reach the listener,
    // which must turn them away itself.
    await tap(5);
    expect(square().style).toMatchObject({ opacity: '0', pointerEvents: 'none' });
    expect(create).not.toHaveBeenCalled();
  });

  // The window is exclusive: gaps of 999 ms count up to five, while a gap of 1000 ms starts again
  // at one. The click that ends a drag is not counted.
  it.each([
    { pause: 999, move: 3, opened: 1 },
    { pause: 1000, move: 0, opened: 0 },
    { pause: 999, move: 10, opened: 0 },
  ])(
    'opens $opened times after five taps $pause ms apart that move $move px',
    async ({ opened, ...how }) => {
      const { create } = setUp({ enabled: true });
      await tap(5, how);
      expect(create).toHaveBeenCalledTimes(opened);
    },
  );

  it('writes the record without any session or password', async () => {
    document.head.append(
      Object.assign(document.createElement('base'), { href: '/build/byod/v/2.3.1/' }),
    );
    const { log } = setUp({ enabled: true });
    const customData = {
      sessionToken: 'SECRET',
      link: '/menu?sid=SECRET&token=SECRET&spot=3',
      orders: '/orders.json?brandId=1&session=SECRET&deviceId=SECRET&limit=5',
      failed: '/account.json?brandId=1&password=SE,CR;ET"&action=delete: 400',
    };
    // Not awaited: the method waits on the fake clock, which moves only with the next line.
    void service.showDebugInfo(customData);
    await vi.advanceTimersByTimeAsync(2000);
    const [label, text] = log.mock.calls[0] ?? [];
    expect(label).toBe('[Debug Info]');
    expect(JSON.parse(text)).toMatchObject({
      customData: {
        sessionToken: '***',
        link: '/menu?sid=***&token=***&spot=3',
        orders: '/orders.json?brandId=1&session=***&deviceId=***&limit=5',
        failed: '/account.json?brandId=1&password=***&action=delete: 400',
      },
      sdkMember: { member: '{name=Ann, sessionId=***, phone=***}' },
      'FE-Version': '(Current version: 2.3.1/)',
    });
  });

  it('closes, returns to its corner and opens again', async () => {
    const { create } = setUp({ enabled: true });
    await tap(5);
    // The 2000 ms give the square time to appear. The drag then takes it from 0 to 10px.
    await tap(1, { pause: 2000, move: 10 });
    expect(square().style).toMatchObject({ opacity: '1', left: '10px' });
    document.getElementById('debug-trigger-close')?.click();
    expect(square().style).toMatchObject({ opacity: '0', left: '50%' });
    await tap(5);
    expect(create).toHaveBeenCalledTimes(2);
  });

  it('gives up after five failed loads', async () => {
    const { create } = setUp({ enabled: true });
    create.mockRejectedValue(new Error('offline'));
    void service.showDebugInfo();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(create).toHaveBeenCalledTimes(5);
  });
});
