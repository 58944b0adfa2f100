/*
 * Presses pay on a whole page with Xendit's createToken replaced by a spy, so that the tests send
 * the reports themselves. press keeps the callback that the component gave to createToken and
 * wraps it as report. The tests then count the posted orders and look for leftover alerts and
 * dialogs.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { openCardPage } from '@test/pages/card-page';
import { DialogService } from '../../../../ui/dialogs/dialog.service';

/** The card is typed at a total of 100; points then pay 20, and the guest presses. */
async function press() {
  const page = openCardPage();
  const dialogs = TestBed.inject(MatDialog);
  TestBed.inject(DialogService).setDialogController(dialogs);
  await page.chooseMethod('xendit/creditcard');
  await page.typeCard();
  const { card } = await vi.waitUntil(() => window.Xendit);
  const createToken = vi.spyOn(card, 'createToken').mockReturnValue();
  // The amount falls after the card is typed, so a token made for 80 shows that it is read at the
  // press.
  page.order.chargeAmount = 80;
  const results = page.press();
  // The press has to reach createToken before it returns, or there is no first call to take apart.
  const [tokenData, answered] = createToken.mock.calls[0];
  const report = (status: string) =>
    answered(null, { id: 't1', status, payer_authentication_url: 'about:blank' });
  return { page, dialogs, results, tokenData, report };
}

it.each([
  [['IN_REVIEW', 'VERIFIED', 'VERIFIED'], 1, []],
  [['APPROVED', 'FAILED'], 1, []],
  [['IN_REVIEW', 'IN_REVIEW', 'FAILED', 'VERIFIED'], 0, [': Payment failed, please try again']],
  [['IN_REVIEW', 'FRAUD'], 0, [': Payment fraud, please try again']],
])(
  'after the reports %j, %i orders are posted and no dialog stays',
  async (reports, posts, alerts) => {
    const { page, dialogs, results, tokenData, report } = await press();
    reports.forEach(report);
    expect(tokenData).toMatchObject({ amount: 80 });
    expect([results.length, page.alerts()]).toEqual([posts, alerts]);
    await vi.waitFor(() => expect(dialogs.openDialogs).toEqual([]));
  },
);

it('posts nothing for a check that passes after the guest has chosen another method', async () => {
  const { page, results, report } = await press();
  await page.chooseMethod('cash/cash');
  // Leaving the method ends its check, so this late pass must find nobody listening.
  report('VERIFIED');
  expect(results).toEqual([]);
});
