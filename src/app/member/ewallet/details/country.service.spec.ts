/*
 * Holds the country table to its total and to the records that are easily spoilt when it is
 * edited, such as a missing number or a calling code with a space.
 */
import { CountryService } from './country.service';

it('knows the countries whose records differ from the others', () => {
  const countries = new CountryService();
  expect(countries.countryMap.size).toBe(250);
  expect(countries.getCountry('XK')).toEqual({
    ...{ name: 'Republic of Kosovo', alpha2Code: 'XK', alpha3Code: 'KOS' },
    ...{ numericCode: null, callingCode: '+383' },
  });
  // Codes are matched as they are written, in capitals; nothing changes the case of the argument.
  expect(countries.getCountry('hk')).toBeUndefined();
  const callingCodes = ['BV', 'VI', 'AS', 'BQ'].map(
    (code) => countries.getCountry(code)?.callingCode,
  );
  expect(callingCodes).toEqual(['+', '+1 340', '+1684', '+5997']);
  const currencies = ['AQ', 'HR', 'XK', 'ZM', 'QQ'].map((code) => countries.getCurrency(code));
  expect(currencies).toEqual(['', 'HRK', 'EUR', 'ZMK', undefined]);
  // The list follows the order of the codes in the service, so its two ends can be named here.
  const supported = countries.getSupportedCountires().map(({ alpha2Code }) => alpha2Code);
  expect([supported.length, supported[0], supported.at(-1)]).toEqual([14, 'HK', 'US']);
});
