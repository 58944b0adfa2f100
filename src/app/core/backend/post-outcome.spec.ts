import { of, throwError } from 'rxjs';
import { outcomeOf } from './post-outcome';

describe('outcomeOf', () => {
  it.each([
    [{ data: { id: 1 } }, 'taken'],
    [{ message: 'Closed' }, 'refused'],
    [{ data: {} }, 'unknown'],
    [null, 'unknown'],
  ])('takes the answer %j for: %s', async (answer, kind) => {
    expect((await outcomeOf(of(answer))).kind).toBe(kind);
  });

  it.each([
    [404, '<html>', 'refused'],
    [500, { message: 'Out of stock' }, 'refused'],
    [500, '<html>', 'unknown'],
    [503, { message: 'No upstream' }, 'unknown'],
    [0, new TypeError('Failed to fetch'), 'unknown'],
    [200, new SyntaxError('Unexpected end of JSON input'), 'unknown'],
    [undefined, undefined, 'unknown'],
  ])('takes the failure %s with %s for: %s', async (status, error, kind) => {
    expect((await outcomeOf(throwError(() => ({ status, error })))).kind).toBe(kind);
  });
});
