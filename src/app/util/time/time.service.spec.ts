import { convertNowDateToStoreTimeZone } from './time-zone';
import { TimeService } from './time.service';

describe('time', () => {
  const now = Date.UTC(2024, 2, 1, 19, 30);
  beforeEach(() => vi.useFakeTimers({ now }));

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
    expect(time.changeStoreLocalTimeZone('GMT+8', 0, true)).toBe(wallClock);
  });
});
