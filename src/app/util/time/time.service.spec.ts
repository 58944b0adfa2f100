/*
 * Checks the correction of the device clock and the conversions between moments and store or brand
 * clocks, on a frozen system time. Expected moments mostly come from texts or fields with a stated
 * offset. Device zone, system time and global brand are shared state that a case sets before it
 * builds or converts dates.
 */
import { Brand } from '../../model/store/brand';
import {
  convertNowDateToStoreTimeZone,
  fromBrandClock,
  fromStoreClock,
  toBrandClock,
  toStoreClock,
} from './time-zone';
import { TimeService } from './time.service';

const brandIn = (timezone?: string) => {
  // The brand clock reads its zone from this global object, so it must be set before a conversion.
  globalThis.tessaly = { context: { brand: Object.assign(new Brand(), { timezone }) } };
};

describe('time', () => {
  const now = Date.UTC(2024, 2, 1, 19, 30);
  beforeEach(() => vi.useFakeTimers({ now }));
  afterEach(() => void vi.unstubAllEnvs());

  // Leads are rounded to steps of 30 seconds, halves upwards: 75,000 ms is 2.5 steps and becomes
  // 3, while -75,000 ms becomes -2.
  it.each([
    [59_999, 0],
    [60_000, 60_000],
    [75_000, 90_000],
    [-75_000, -60_000],
    [-100_000, -90_000],
    [NaN, 0],
  ])('corrects a server lead of %d ms by %d', (lead, offset) => {
    const time = new TimeService();
    time.setServerVerifiedTime(now + lead);
    expect(time.getTime()).toBe(now + offset);
  });

  it.each([
    ['GMT+8', 2, 3],
    ['', 2, 3],
    ['GMT+5:30', 2, 0],
    ['GMT-5', 1, 14],
  ])("shows the clock of zone '%s' on any device: day %d, hour %d", (zone, day, hour) => {
    const date = convertNowDateToStoreTimeZone(zone);
    expect([date.getDate(), date.getHours(), date.getMinutes()]).toEqual([day, hour, 30]);
  });

  it("turns the store's wall clock into a moment, and back", () => {
    const time = new TimeService();
    const wallClock = new Date(2024, 2, 2, 3, 30).getTime();
    expect(time.changeStoreLocalTimeZone('GMT+8', wallClock)).toBe(now);
    // A time of 0 counts as none, so the service takes its own current time, here `now`.
    expect(time.changeStoreLocalTimeZone('GMT+8', 0, true)).toBe(wallClock);
  });

  // The phone's summer time begins or ends between now and then. Only who lives there has the same.
  it.each([
    ['Europe/London', '2026-03-27', 'GMT+8', '2026-03-30T12:30', '+08:00'],
    ['Europe/London', '2026-01-05', 'GMT+0', '2026-07-07T12:30', '+01:00'],
    ['America/New_York', '2026-11-01', 'GMT+8', '2026-11-01T18:00', '+08:00'],
    ['America/New_York', '2026-07-01', 'GMT+8', '2000-02-29T00:00', '+08:00'],
    ['Australia/Sydney', '2026-07-01', 'GMT+8', '2000-01-01T00:00', '+08:00'],
  ])(
    'a phone from %s on %s knows when a clock of %s shows %s',
    (phone, day, zone, text, offset) => {
      vi.stubEnv('TZ', phone);
      vi.setSystemTime(day);
      brandIn(zone);
      // A text without an offset is read in the device's zone, so that zone must be stubbed first.
      // London is at +60 minutes on 30 March, though at 0 on the 27th, so 480 - 60 = 420 minutes
      // separate the two values.
      const [clock, moment] = [Date.parse(text), Date.parse(text + offset)];
      expect([fromStoreClock(zone, clock), fromBrandClock(clock)]).toEqual([moment, moment]);
      expect([toStoreClock(zone, moment), toBrandClock(moment)]).toEqual([clock, clock]);
    },
  );

  // London is at offset 0 in January, so it counts as living in GMT+0 and keeps its own July
  // clock, +01:00.
  it.each([
    ['Europe/London', 'GMT+0', '+01:00'],
    ['Asia/Kolkata', 'GMT+5:30', '+05:30'],
    ['Australia/Sydney', 'GMT+5:30', '+05:30'],
    ['Asia/Bangkok', undefined, '+07:00'],
    ['Asia/Bangkok', 'Bangkok', '+07:00'],
  ])('on a phone in %s a day of a brand in zone %s begins at %s', (phone, zone, offset) => {
    vi.stubEnv('TZ', phone);
    vi.setSystemTime('2026-07-01');
    brandIn(zone);
    const midnight = Date.parse(`2000-07-07T00:00${offset}`);
    expect(fromBrandClock(new Date(2000, 6, 7).getTime())).toBe(midnight);
  });
});
