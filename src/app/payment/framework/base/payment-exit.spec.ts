/*
 * Carries out a finish with the real `PaymentExit` and watches what reaches the document: the
 * submitted fields, the alert, the overlay and the lock on further orders. The helper `carryOut`
 * sets up fake timers and catches the submit event, and the tests then move the clock or send
 * browser events to see how the state goes on.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { Finish } from './finish';
import { PaymentExit } from './payment-exit';
import { PaymentScope } from './payment-scope';

const action = 'https://pay.test/form';

function carryOut(finish: Finish) {
  vi.useFakeTimers();
  const { alert, context } = openBistro();
  const overlay = vi.spyOn(TestBed.inject(DialogService), 'superloading');
  const posts: object[] = [];
  // Cancelling the event keeps the test page from navigating. Passing the submitter adds the
  // button's name and value, which a bare form does not have.
  const catchPost = (event: SubmitEvent) => {
    event.preventDefault();
    const form = event.target as HTMLFormElement;
    posts.push(Object.fromEntries(new FormData(form, event.submitter)));
  };
  // Listening during the call is enough, because the click on the button dispatches the submit
  // event before `carryOut` returns.
  document.addEventListener('submit', catchPost);
  TestBed.inject(PaymentExit).carryOut(finish, TestBed.inject(PaymentScope));
  document.removeEventListener('submit', catchPost);
  // The overlay is a function because it changes after this returns: it tells the latest state at
  // the time of asking.
  return { alert, context, posts, isOverlayOn: () => overlay.mock.lastCall?.[0] };
}

it.each([
  [false, { ref: '7', submit: 'Confirm' }],
  [true, { ref: '7' }],
])('posts a form (bare: %s) and holds further orders back for 15 s', (bare, fields) => {
  // The number 7 of the JSON text arrives as the string '7', as each value is turned into text for
  // its input.
  const { posts, context } = carryOut({ post: { action, fields: '{"ref":7}', bare } });
  expect(posts).toEqual([fields]);
  vi.advanceTimersByTime(14_999);
  expect(context.submitingRedirectForm).toBe(true);
  vi.advanceTimersByTime(1);
  expect(context.submitingRedirectForm).toBe(false);
});

it('ends the overlay when the browser brings the page back', () => {
  const { isOverlayOn } = carryOut({ post: { action, fields: {} } });
  expect(isOverlayOn()).toBe(true);
  // This ends the overlay only while the exit is leaving, a state that the post above has set.
  window.dispatchEvent(new Event('pageshow'));
  expect(isOverlayOn()).toBe(false);
});

// The cases fail in different checks: a script address despite its space and capitals, an address
// without a host, a missing action, text that is no JSON, and JSON that is an array.
it.each<Finish>([
  { goTo: ' JavaScript:alert(1)' },
  { goTo: 'https://' },
  { post: { action: 'javascript:alert(1)', fields: {} } },
  { post: { action: undefined, fields: {} } },
  { post: { action, fields: 'https://pay.test/page' } },
  { post: { action, fields: '[1]' } },
])('refuses %j with the failure alert', (finish) => {
  const { alert, posts, context, isOverlayOn } = carryOut(finish);
  expect(alert).toHaveBeenCalledExactlyOnceWith('Payment failed', expect.any(String));
  // The overlay must be false, not undefined: it has been ended expressly, even though it was
  // never started here.
  expect([posts, isOverlayOn(), context.submitingRedirectForm]).toEqual([[], false, false]);
});
