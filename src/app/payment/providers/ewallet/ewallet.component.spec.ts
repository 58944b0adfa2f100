/*
 * Starts an e-wallet payment with the guest's answer fixed in advance, and checks which question
 * was asked, whether success was called and whether the top-up page opened.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { of } from 'rxjs';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { EwalletComponent } from './ewallet.component';

// The order costs 100, so a balance of exactly 100 is enough and 99.9 is not. In the last row a
// confirm agrees to the top-up, so no payment starts.
it.each([
  [100, 'confirm', 'Pay from your e-wallet?', [[{ async: false, charge: null }]], 0],
  [100, 'cancel', 'Pay from your e-wallet?', [], 0],
  [99.9, 'confirm', 'Your balance is too low', [], 1],
] as const)('a balance of %d for 100, and "%s"', (balance, answer, question, results, topUps) => {
  const { orders, opened } = openBistro();
  orders.order!.eqvEcreditAmt = 100;
  signInMei({ ecredit: { balance } });
  const ask = vi.spyOn(TestBed.inject(DialogService), 'showConfirm').mockReturnValue(of(answer));
  const success = vi.fn();
  render(EwalletComponent).component.startPayment(success);

  expect(ask.mock.lastCall?.[0]).toBe(question);
  expect(success.mock.calls).toEqual(results);
  expect(opened.filter(({ route }) => route.includes('top-up'))).toHaveLength(topUps);
});
