/*
 * Runs the location role over a fake phone, with the same factory behind the base token that the
 * native class offers. It checks the answer given to the callback and, for measured positions,
 * what getLast returns afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { getLast, LocationService } from './location.service';
import { NativeLocationService } from './native-location.service';

function locationOn(phone: FakePhone): LocationService {
  const role = {
    provide: LocationService,
    useFactory: NativeLocationService.locationServiceFactory,
  };
  TestBed.configureTestingModule({ providers: [phone.provider, role] });
  return TestBed.inject(LocationService);
}

describe('the location role', () => {
  // Coordinates are rounded to four decimals, not cut: 114.16946 becomes 114.1695. A latitude of 0
  // counts as no position, like a refused measurement.
  it.each([
    [
      { coords: { latitude: 22.31934, longitude: 114.16946 } },
      { latitude: 22.3193, longitude: 114.1695 },
    ],
    [{ coords: { latitude: 0, longitude: 114 } }, null],
    [new Error('denied'), null],
  ])('answers and stores %j as %j', async (measured, expected) => {
    const phone = new FakePhone().answer('geolocation.getCurrentPosition', measured);
    const location = locationOn(phone);
    expect(await new Promise((done) => location.getGps(done))).toEqual(expected);
    expect(getLast()).toEqual(expected);
  });

  it('does not ask in a browser without geolocation', () => {
    const phone = new FakePhone('web');
    const callback = vi.fn();
    locationOn(phone).getGps(callback);
    // Checked without waiting, so the null has to come before getGps returns.
    expect(callback).toHaveBeenCalledWith(null);
    expect(phone.calls).toEqual([]);
  });
});
