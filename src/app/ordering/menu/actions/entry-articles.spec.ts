/*
 * Checks, with LUNCH as the open period, that trigger and periods may be a string or a list and
 * that null sets no limit.
 */
import { entryArticles } from './entry-articles';

describe('entryArticles', () => {
  it.each([
    [{ trigger: ['enter-menu'], periods: null }, true],
    [{ trigger: 'enter-menu', periods: 'LUNCH' }, true],
    [{ trigger: ['enter-menu'], periods: ['DINNER', 'LUNCH'] }, true],
    [{ trigger: ['enter-menu'], periods: ['DINNER'] }, false],
    [{ trigger: ['home'], periods: null }, false],
  ])('at lunch shows %j: %s', (article, shown) => {
    expect(entryArticles([article], ['LUNCH']).length > 0).toBe(shown);
  });
});
