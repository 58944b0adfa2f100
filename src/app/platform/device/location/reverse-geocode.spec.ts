/*
 * Runs `reverseGeocode` against an in-process back end that takes the place of `fetch`. Each case
 * calls `online` before the lookup, and the tests that need a special answer or a failure set it
 * on the back end which that call returns.
 */
import { Backend } from '../../../../../backend/backend';
import { reverseGeocode } from './reverse-geocode';

const GEOCODING = '/stand-ins/geocode';
const CONTEXT = { gmapKey: 'stand-in', userLang: 'en' };

function online(): Backend {
  const backend = new Backend();
  // Passes on the address alone, which is enough because `reverseGeocode` gives `fetch` no
  // options.
  vi.stubGlobal('fetch', (address: string) => backend.app.request(address));
  return backend;
}

describe('reverseGeocode', () => {
  it.each([
    [22.2765, CONTEXT, 'Moon Street'],
    [22.2765, { ...CONTEXT, userLang: 'zh' }, '月街'],
    [22.2765, { ...CONTEXT, gmapKey: 'of another project' }, null],
    [22.2765, { userLang: 'en' }, null],
    [0, CONTEXT, null],
  ])('at latitude %d with %j answers %s', async (latitude, context, name) => {
    online();
    expect(await reverseGeocode(latitude, 114.1675, context)).toBe(name);
  });

  it.each([
    [['political', 'street_number', 'route'], 'route'],
    [['political', 'street_number'], 'street_number'],
    [['postal_code'], null],
  ])('names a place of %j by its %s', async (types, expected) => {
    const address_components = types.map((type) => ({ types: [type], long_name: type }));
    // The least wanted part comes first: `political` leads the list, yet `route` is expected, so
    // the ranking decides and not the order of the answer.
    online().faults.answer(GEOCODING, { status: 'OK', results: [{ address_components }] });
    expect(await reverseGeocode(22.3, 114.1, CONTEXT)).toBe(expected);
  });

  it('has no name when the service is out of order', async () => {
    online().faults.fail(GEOCODING, 'malformed');
    expect(await reverseGeocode(22.3, 114.1, CONTEXT)).toBeNull();
  });
});
