import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { LocationService } from './location.service';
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
    expect(location.getLast()).toEqual(expected);
  });

  it('does not ask in a browser without geolocation', () => {
    const phone = new FakePhone('web');
    const callback = vi.fn();
    locationOn(phone).getGps(callback);
    expect(callback).toHaveBeenCalledWith(null);
    expect(phone.calls).toEqual([]);
  });

  it.each([
    ['OK', ['political', 'street_number', 'route'], 'route'],
    ['OK', ['political', 'street_number'], 'street_number'],
    ['OK', ['postal_code'], null],
    ['REQUEST_DENIED', ['route'], null],
  ])('with status %s names a place of %j by its %s', async (status, types, expected) => {
    const address_components = types.map((type) => ({ types: [type], long_name: type }));
    const fetch = vi.fn(async () => Response.json({ status, results: [{ address_components }] }));
    vi.stubGlobal('fetch', fetch);
    const context = { gmapKey: 'K', userLang: 'zh' };
    expect(await locationOn(new FakePhone()).reverseGeocode(22.3, 114.1, context)).toBe(expected);
    expect(fetch).toHaveBeenCalledWith(
      expect.stringContaining('?latlng=22.3%2C114.1&key=K&language=zh'),
    );
  });
});
