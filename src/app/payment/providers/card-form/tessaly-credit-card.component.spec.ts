/*
 * Types text into a card form that is rendered alone, and compares what each field shows with the
 * card that the form has emitted. openForm makes a fresh form for each case and keeps the last
 * emitted card, which stays an empty object as long as nothing is emitted. The tables cover the
 * formatting, the selected logos and unfinished dates.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import type { ExpiryFormat } from './card-format';
import { type CreditCard, TessalyCreditCardComponent } from './tessaly-credit-card.component';

const NUMBER = '#tessaly-card-number-input';
const EXPIRY = '#tessaly-exp-date-input';

/**
 * The year's letter sets the length of a whole date: five characters for 'y' (MM/YY), seven for
 * 'Y' (MM/YYYY).
 */
function openForm(year: ExpiryFormat[1] = 'y') {
  setUpApp();
  const inputs = { componentClassKey: '-test', expDateFormat: ['m', year] as ExpiryFormat };
  const view = render(TessalyCreditCardComponent, inputs);
  let record: CreditCard = {};
  view.component.creditcardChange.subscribe((card) => (record = card));
  return {
    ...view,
    record: () => record,
    /** Types each text in turn, leaves the field, and answers what it shows. */
    type(selector: string, ...texts: string[]) {
      const [input] = view.all<HTMLInputElement>(selector);
      // Each text replaces the whole value, so '0830' and then '08/3' stands for a finished date
      // that is being edited.
      for (const value of texts) Object.assign(input, { value }).dispatchEvent(new Event('input'));
      input.dispatchEvent(new Event('blur'));
      return input.value;
    },
  };
}

it.each([
  ['', '', '', ['visa', 'master']],
  ['4242-4242 4242x4242 99', '4242 4242 4242 4242', '4242424242424242', ['visa']],
  ['55555', '5555 5', '55555', ['master']],
  ['343434343434343', '3434 343434 34343', '343434343434343', []],
])('the number "%s" shows as "%s"', (typed, shown, number, logos) => {
  const form = openForm();
  expect([form.type(NUMBER, typed), form.record()]).toEqual([shown, { number }]);
  const coloured = form.all<HTMLImageElement>('img.selected');
  expect(coloured.map(({ src }) => /(\w+)_logo/.exec(src)?.[1])).toEqual(logos);
});

// An unfinished date is not emitted. With 'Y', '0830' shows as '08/30', five characters where
// seven are needed, so the record stays empty. After '0830', the shorter '08/3' leaves month 08
// and year 30 as they were.
it.each([
  ['y', ['0830'], '08/30', { month: '08', year: '30' }, []],
  ['y', ['1330'], '12/30', { month: '12', year: '30' }, []],
  ['y', ['8'], '08', {}, ['MM/YY']],
  ['y', ['0830', '08/3'], '08/3', { month: '08', year: '30' }, ['MM/YY']],
  ['y', ['0830', ''], '', { month: '', year: '' }, []],
  ['Y', ['0830'], '08/30', {}, ['MM/YYYY']],
  ['Y', ['082030'], '08/2030', { month: '08', year: '2030' }, []],
] as const)(
  'with the year as %s, the expiry %j shows as "%s"',
  (year, typed, shown, record, hints) => {
    const form = openForm(year);
    expect([form.type(EXPIRY, ...typed), form.record()]).toEqual([shown, record]);
    expect(form.texts('[role=alert] .grow')).toEqual(hints.map((hint) => `Write it as ${hint}.`));
  },
);

it('marks the fields that are still empty once the guest has tried to pay', () => {
  const form = openForm();
  form.type(NUMBER, '4242');
  expect(form.texts('.wrong > span')).toEqual([]);
  // The number has been typed, so only the other three fields may be marked.
  form.component.touch();
  expect(form.texts('.wrong > span')).toEqual(['Name on the card', 'Expiry', 'Security code']);
});
