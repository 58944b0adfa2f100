/*
 * Drives the dialog with fake timers and a queue of prepared answers, and counts its requests.
 * Covered are the start of the checks when the guest returns, the states that end them, the time
 * limit and a verify address on another host.
 */
import { openOrder } from '@test/records/order-dialog';
import { DELAYS } from '../../../util/delays';
import { PaymentManualVerificationDialogComponent } from './payment-manual-verification-dialog.component';

const WAITING = ['We are confirming your payment'];
const FAILED = ['We could not confirm your payment'];

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const comeBack = () => window.dispatchEvent(new Event('focus'));

/** The checks find the order in these states, one after the other; null is no order at all. */
function open(states: (string | null)[], alipayVerifyUrl = '/api/v1/pay/verify.json?chargeId=1') {
  vi.useFakeTimers();
  const { backend, show, alert } = openOrder();
  for (const status of states) {
    backend.faults.answer('verify', { data: status ? [{ id: 7, status }] : [] });
  }
  const dialog = show(PaymentManualVerificationDialogComponent, { alipayVerifyUrl });
  return {
    ...dialog,
    alert,
    checks: () => backend.requestsTo('verify').length,
    heading: () => dialog.texts('.result-head h1'),
    async confirm() {
      await pass(DELAYS.verificationQuestion);
      dialog.tap('I have paid');
      await pass(100);
    },
  };
}

it('checks once the guest is back, until the order is paid', async () => {
  const { checks, heading, answers } = open(['paying', 'paying', 'paid']);
  // A focus before the question appears must not start a check, as the window may get it while the
  // guest is still leaving.
  comeBack();
  await pass(DELAYS.verificationQuestion);
  expect([checks(), heading()]).toEqual([0, ['Have you finished paying?']]);

  // Two returns in a row start one polling, whose first check goes out at once; the third answer,
  // "paid", ends it.
  comeBack();
  comeBack();
  await pass(DELAYS.verificationPoll - 100);
  expect([checks(), heading()]).toEqual([1, WAITING]);
  await pass(DELAYS.verificationPoll * 4);
  expect([checks(), answers]).toEqual([3, [{ order: { id: 7, status: 'paid' } }]]);
});

it.each([[['cancelled']], [['paying', 'failed']], [[null]], [[]]])(
  'fails, and asks no further, after %j',
  async (states) => {
    const { confirm, checks, heading, answers } = open(states);
    await confirm();
    await pass(DELAYS.verificationPoll * 3);
    // Without a prepared state one check is still sent, hence the `|| 1`.
    expect([checks(), heading(), answers]).toEqual([states.length || 1, FAILED, []]);
  },
);

it.each([
  ['paying', FAILED, 0],
  ['paid', WAITING, 1],
])('takes "%s" as the last word after a minute', async (last, shown, answered) => {
  // On localhost a different limit applies, so the test moves to another host.
  vi.stubGlobal('location', new URL('https://shop.test/'));
  // Thirteen answers of "paying" keep the dialog waiting. The limit is compared when an answer
  // arrives, so the fourteenth decides, even though it comes late.
  const { confirm, checks, heading, answers } = open([...Array(13).fill('paying'), last]);
  await confirm();
  await pass(DELAYS.verificationLimit);
  expect(heading()).toEqual(WAITING);
  await pass(DELAYS.verificationLimit);
  expect([checks(), heading(), answers.length]).toEqual([14, shown, answered]);
});

it('asks no other host', async () => {
  const { confirm, checks, alert } = open(['paid'], 'https://x.example/api/verify');
  await confirm();
  // The address is dropped when the dialog is built, so confirming brings an alert and no request.
  expect([checks(), alert.mock.calls]).toEqual([0, [['Waring', 'verifyUrl null?']]]);
});
