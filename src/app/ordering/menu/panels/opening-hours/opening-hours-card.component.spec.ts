/*
 * Checks the opening-hours card by its rendered texts: the folded week, today's meals, the notice
 * about a stopped meal and the periods of a mode. Small builders for weeks and periods keep the
 * cases short.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpApp } from '@test/pages/app';
import { bistroStore } from '@test/records/bistro';
import { render } from '@test/render';
import { Data } from '../../../../model/data';
import { Period } from '../../../../model/time/period';
import { OpeningHoursCardComponent } from './opening-hours-card.component';

const DAYS: Record<string, object> = {
  a: { startTime: '11:00', endTime: '22:00', type: 'open' },
  b: { startTime: '09:00', endTime: '23:00', type: 'open' },
  x: { startTime: '11:00', endTime: '22:00', type: 'close' },
  '?': { type: 'unknown' },
};
/** One letter for each day, Sunday first. */
const week = (days: string) => ({ weekdays: [...days].map((day) => DAYS[day]) });
/**
 * Serves from 07:00 to 11:00 unless `more` overrides it.
 */
const period = (code: string, more?: object) =>
  Data.toData(Period, { code, startTime: '07:00', endTime: '11:00', ...more });

// `void` hides the return value from Vitest, which would take a returned function for a cleanup.
beforeEach(() => void setUpApp());

// In `aaaaaab` the last letter is Saturday. Sunday has Monday's hours but stands at the other end
// of the displayed week, so it forms a run of its own. An unknown day, as in `b?bbbbb`, keeps its
// name and shows no hours.
it.each([
  [{ always: true, ...week('aaaaaaa') }, ['Open around the clock']],
  [week('aaaaaaa'), ['Monday to Sunday', '11:00 - 22:00']],
  [week('xaaaaaa'), ['Monday to Saturday', '11:00 - 22:00', 'Sunday', 'Closed']],
  [
    week('aaaaaab'),
    ['Monday to Friday', '11:00 - 22:00', 'Saturday', '09:00 - 23:00', 'Sunday', '11:00 - 22:00'],
  ],
  [week('b?bbbbb'), ['Monday', 'Tuesday to Sunday', '09:00 - 23:00']],
  [{}, []],
])('folds the week into runs (%#)', (openings, texts) => {
  // Starting from a different week proves that the change replaces the old runs, also when the new
  // record is empty.
  const card = render(OpeningHoursCardComponent, { openings: week('bbbbbbb') });
  card.set({ openings });
  expect(card.texts('p:not(.run), .run > *')).toEqual(texts);
});

// `ALL` is no meal and gets no line. The weekday's hours win over the period's own, so dinner
// shows 09:00-23:00; unknown weekdays fall back to 07:00-11:00. Closed days, equal start and end,
// and openings without weekdays each leave a meal out.
it.each([
  [
    [period('B'), period('ALL'), period('D', { openings: week('bbbbbbb') })],
    ['Breakfast: 07:00-11:00', 'Dinner: 09:00-23:00'],
  ],
  [[period('L', { openings: week('???????') })], ['Lunch: 07:00-11:00']],
  [
    [
      period('B', { openings: week('xxxxxxx') }),
      period('L', { endTime: '07:00' }),
      period('T', { openings: {} }),
    ],
    ['No meals are served today.'],
  ],
])("lists today's meals (%#)", (periods, lines) => {
  const store = bistroStore({ menu: { periods } });
  expect(
    render(OpeningHoursCardComponent, { errorType: 'periodUnavailable', store }).texts('p'),
  ).toEqual(lines);
});

it('names the meal that has stopped, in the language of the moment', () => {
  // `LATE` is not a known meal code, so the text for dinner stands in.
  const card = render(OpeningHoursCardComponent, {
    errorType: 'periodUnavailable',
    period: period('LATE'),
  });
  expect(card.texts('p')).toEqual(['Dinner orders have ended.']);
  TestBed.inject(TranslateService).use('zh');
  expect(card.texts('p')).toEqual(['晚餐已截單。']);
});

it('lists the periods that serve a mode', () => {
  const servicePeriod = [period('B'), period('L', { startTime: '12:00', endTime: '14:00' })];
  const card = render(OpeningHoursCardComponent, { errorType: 'modeUnavailable', servicePeriod });
  expect(card.texts('p')).toEqual(['07:00 - 11:00', '12:00 - 14:00']);
});
