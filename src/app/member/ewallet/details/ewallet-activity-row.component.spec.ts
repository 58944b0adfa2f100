/*
 * Renders one row of the e-wallet's history, once for money in and once for money out, and checks
 * its texts.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { EwalletActivityRowComponent } from './ewallet-activity-row.component';

it.each([
  ['add', 'gain', '+ $ 100'],
  ['pay', 'loss', '- $ 100'],
])('an activity "%s" shows as a %s', (subtype, colour, amount) => {
  // The record brings no currency sign, so the row falls back on this one.
  setUpApp({ context: { currencySign: '$' } });
  // Without a zone, the text is read as local time.
  const create = new Date('2024-12-31T15:05').getTime();
  const record = { create, subtype, details: 'xyz', amount: 100 };
  const { texts } = render(EwalletActivityRowComponent, { record });
  expect(texts('small span')).toEqual(['31/12/2024', '3:05 PM - xyz']);
  expect(texts(`.row-end.${colour}`)).toEqual([amount]);
});
