/*
 * Tests `CodeStep` without a page or a back end. `start` builds one from usual options, which a
 * test overrides in part, and its default requests answer synchronously, so results can be read
 * right after subscribing. Only the interval functions are faked, which is enough to move the
 * countdown by hand.
 */
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { CodeStep, type CodeStepOptions } from './code-step';

/**
 * The error is raised at each subscription, so the tests can share this constant.
 */
const refused = throwError(() => new Error('refused'));
/**
 * Without an error handler RxJS would report the expected error as unhandled.
 */
const nothing = { error: () => undefined };

function start(options: Partial<CodeStepOptions<{ token?: string }>> = {}) {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // This one belongs to the injector of the test module, so resetting the module acts as leaving
  // the page.
  const page = TestBed.inject(DestroyRef);
  const usual = { length: 6, seconds: 30, countFrom: 'request' } as const;
  const requests = { request: () => of(null), check: () => of({ token: 'T' }) };
  return new CodeStep({ ...usual, ...requests, ...options }, page);
}

describe('CodeStep', () => {
  it('counts down to the next code with one timer', () => {
    const code = start();
    code.request().subscribe();
    vi.advanceTimersByTime(10_000);
    expect([code.secondsLeft, code.canRequest]).toEqual([20, false]);

    // Starting again has to clear the first interval. With both running, the next ten seconds
    // would take off 20 and leave 25.
    code.startCountdown(45);
    vi.advanceTimersByTime(10_000);
    expect(code.secondsLeft).toBe(35);
    vi.advanceTimersByTime(35_000);
    expect([code.secondsLeft, code.canRequest, vi.getTimerCount()]).toEqual([0, true, 0]);
  });

  it('ends its timer with the page', () => {
    start().request().subscribe();
    expect(vi.getTimerCount()).toBe(1);
    TestBed.resetTestingModule();
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each(['request', 'answer'] as const)(
    'counting from the %s, a refused request leaves the next one free',
    (countFrom) => {
      // Counting from the request, the countdown has begun and must be undone; counting from the
      // answer, it never starts.
      const code = start({ countFrom, request: () => refused });
      code.request().subscribe(nothing);
      expect(code.canRequest).toBe(true);
    },
  );

  // The phone fills in a whole code, also one that is longer than the programme says.
  it.each(['1234', '123456'])('sends the code %s when it is complete', (typed) => {
    // The arrow may name `code` before it is assigned, because it runs only once a value is set.
    const code = start({ length: 4, lastDigit: () => code.check().subscribe() });
    code.control.setValue('123');
    expect(code.answer).toBeUndefined();
    code.control.setValue(typed);
    expect(code.answer).toEqual({ token: 'T' });
  });

  it('sends a code once, also when a digit too many follows', () => {
    // Without an answer yet, the check is still running when the fifth digit comes.
    const answer = new Subject<{ token?: string }>();
    const check = vi.fn(() => answer);
    const code = start({ length: 4, check, lastDigit: () => code.check().subscribe(nothing) });
    code.control.setValue('1234');
    code.control.setValue('12345');
    expect(check.mock.calls).toEqual([['1234']]);
    // The error ends the check and empties the field, so the next whole code is sent.
    answer.error(new Error('refused'));
    code.control.setValue('5678');
    expect(check).toHaveBeenLastCalledWith('5678');
  });

  it.each([
    ['refused', { status: 400 }, '', 'codeIncorrect'],
    ['not answered', { status: 0 }, '123456', 'codeUnchecked'],
  ])('says that a code was %s until it changes', (_, failure, left, error) => {
    // Status 400 is a refusal and empties the field. Status 0 is not, and with no `lastDigit` set
    // the code stays, ready to be sent again.
    const code = start({ check: () => throwError(() => failure) });
    code.control.setValue('123456');
    code.check().subscribe(nothing);
    expect([code.control.value, code.control.errors]).toEqual([left, { [error]: true }]);
    code.control.setValue('1');
    expect(code.control.errors).toBeNull();
  });
});
