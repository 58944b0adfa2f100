/*
 * Holds the whole payment table against the texts, the icons and the seeded counter. Both tests
 * collect what is missing and expect an empty list, so a failure names every gap at once.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpApp } from '@test/pages/app';
import { payCounter } from '../../../../backend/seeds/orders/payments';
import { paymentIcon } from '../framework/methods/payment-icons';
import { fitsPattern, type PaymentRow } from '../framework/methods/payment-row';
import { PAYMENT_ROWS } from './payment-rows';

it('every way to pay has a name and an icon, unless its configuration brings them', () => {
  setUpApp();
  const texts = TestBed.inject(TranslateService);
  const faults = ({ name, icons, gateway, method, sub }: PaymentRow) => {
    // A sub may be a word, a list or a function. A list such as ['direct', 'decrypt'] is tried by
    // its first entry, and a function is not called.
    const config = { gateway, method, sub: typeof sub === 'function' ? '' : [sub].flat()[0] };
    const own = typeof name === 'function' ? name(config) : name;
    const keys = typeof icons === 'function' ? icons(config) : icons;
    const title = `payments.${own}`;
    // The translator gives back the key itself when it has no text, so an unchanged title means a
    // missing name. A name of null is accepted.
    const isNamed = own === null || texts.instant(title) !== title;
    const unknown = keys.filter((key) => key && !paymentIcon(key));
    // An empty list of icons is a fault, but an empty key within a list is let through.
    const missing = [...(isNamed ? [] : [title]), ...(keys.length ? unknown : ['no icon'])];
    return missing.length ? [`${gateway}/${method}: ${missing.join()}`] : [];
  };
  expect(TestBed.inject(PAYMENT_ROWS).flatMap(faults)).toEqual([]);
});

/** Journeys pay by every configuration of that counter. A way to pay without one would be tried by nobody. */
it('the pay counter of the stand-in takes every way to pay', () => {
  setUpApp();
  const { payments } = payCounter.brand;
  const untried = TestBed.inject(PAYMENT_ROWS).filter(
    (row) =>
      // The aggregator's channels come with its answer.
      row.gateway !== 'bizforest' && !payments.some((config) => fitsPattern(config, row)),
  );
  // Compares class names, so the failure says which components lack a configuration.
  expect(untried.map(({ component }) => component.name)).toEqual([]);
});
