import { Injectable } from '@angular/core';
import { COUNTRIES } from './countries';

export interface Country {
  name: string;
  alpha2Code: string;
  alpha3Code: string;
  /** Three digits; null for the one country that has no number. */
  numericCode: string | null;
  callingCode: string;
}

/** Countries and their currencies, by the code of two letters. */
@Injectable({ providedIn: 'root' })
export class CountryService {
  readonly countryMap = new Map<string, Country>();
  readonly currencyMap = new Map<string, string>();
  /** Where the brands are at home. */
  readonly supportedCountries = 'HK SG MY TW CN AU CA FR ID MO BE TH PH US'.split(' ');

  constructor() {
    for (const line of COUNTRIES.trim().split('\n')) {
      const [name, alpha2Code, alpha3Code, number, callingCode, currency] = line.split('|');
      const numericCode = number || null;
      const country = { name, alpha2Code, alpha3Code, numericCode, callingCode };
      this.countryMap.set(alpha2Code, country);
      this.currencyMap.set(alpha2Code, currency);
    }
  }

  getCountry(code: string): Country | undefined {
    return this.countryMap.get(code);
  }

  getCurrency(code: string): string | undefined {
    return this.currencyMap.get(code);
  }

  getSupportedCountires(): Country[] {
    return this.supportedCountries.flatMap((code) => this.getCountry(code) ?? []);
  }
}
