/** Points, e-stamps and coupons that a member gives to a friend. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, localUrl, pageButton, staysAway, textsOf } from '../steps/page.ts';

const MEI = 101;
const SAM = 102;
const HUB = '/app/membership/brand/1/membershiphub';
const ESTAMPS = '/app/estamps/brand/1';

/**
 * Reads the backend's ledger and not the page, so it tells what was really booked.
 */
const balanceOf = (
  { backend }: Visit,
  memberId: number,
  account: 'points' | 'estamps' = 'points',
) => backend.world.ledger.balance(memberId, account);

const next = (visit: Visit) => pageButton(visit, 'Next');

async function enterFriend({ page }: Visit, phone: string): Promise<void> {
  await page.getByLabel('Your friend’s phone number').fill(phone);
}

/**
 * The values of the confirmation in their order: the friend's number, the balance now, the change,
 * and the balance afterwards, such as 120, -25 and 95.
 */
const facts = ({ page }: Visit) => textsOf(page.getByRole('dialog').locator('dd'));

/**
 * Stops at the open confirmation, before anything is given. The amount is the label of a preset
 * button, so it has to be one that the page offers.
 */
async function choosePoints(visit: Visit, amount: string): Promise<void> {
  await beSignedIn(visit);
  await visit.open(HUB);
  await pageButton(visit, 'Give points').click();
  await pageButton(visit, amount).click();
  await enterFriend(visit, '55120102');
  await next(visit).click();
}

journey(
  'points go to a friend, and the result does not wait for the new balance',
  async (visit) => {
    const { page, backend } = visit;
    // The booking brings the balance to exactly 120, whatever it was before. From 1280 the change
    // is 120 - 1280 = -1160. It has to happen before the page loads the balance.
    const spent = 120 - balanceOf(visit, MEI);
    backend.world.ledger.book({ memberId: MEI, account: 'points', change: spent, type: 'redeem' });
    await beSignedIn(visit);
    await visit.open(HUB);
    await pageButton(visit, 'Give points').click();
    await page.getByText('How many points?').waitFor();
    await assertAccessible(visit, 'app-share-point');
    const presets = page.getByRole('group', { name: 'How many points?' }).getByRole('button');
    // Of all the presets, only 250 is more than the 120 points at hand, so it alone may be
    // disabled.
    await eventually(() => textsOf(presets.and(page.locator(':disabled'))), ['250']);

    // The complete phone number goes in first. From here on, only the amount can be the reason why
    // the next step is disabled.
    await enterFriend(visit, '55120102');
    const custom = page.getByLabel('Another amount');
    // 121 is one point more than the balance, and 12a is no number. Each has a hint of its own,
    // and both block the next step.
    for (const [entry, hint] of [
      ['121', 'Choose 1 or more, up to what you have.'],
      ['12a', 'Please use digits only.'],
    ]) {
      await custom.fill(entry);
      await page.getByText(hint).waitFor();
      await eventually(() => next(visit).isDisabled(), true);
    }
    // A preset replaces the typed amount and empties its field. With a valid amount chosen, the
    // phone number alone blocks the next step below.
    await pageButton(visit, '25').click();
    await eventually(() => custom.inputValue(), '');
    await enterFriend(visit, '21234567');
    await page.getByText('This phone number is not complete.').waitFor();
    await eventually(() => next(visit).isDisabled(), true);

    await enterFriend(visit, '55120102');
    await next(visit).click();
    await eventually(() => facts(visit), ['+852 55120102', '120', '-25', '95']);
    await assertAccessible(visit, 'app-gift-confirmation');
    // The answer with the member's new balance is held back from before the gift until release is
    // called. If the result waited for that balance, its text would not appear and the journey
    // would stop there.
    const release = backend.faults.hold('crm/member.json');
    await dialogButton(visit, 'Give now').click();
    await page.getByText('You gave 25 points.').waitFor();
    release();
    // Taking the first request apart from the others shows that there was exactly one. The country
    // code goes without a plus sign here, whereas the gift of a coupon sends +852.
    const [{ params }, ...others] = backend.requestsTo('sharepoint.json');
    const { countryCode, phone, point } = params;
    assert.deepEqual([countryCode, phone, point, others.length], ['852', '55120102', '25', 0]);
    // The same 25 points leave one account and reach the other: 120 becomes 95, and the friend's
    // 100 becomes 125.
    assert.deepEqual([balanceOf(visit, MEI), balanceOf(visit, SAM)], [95, 125]);

    await dialogButton(visit, 'Back to your account').click();
    await eventually(() => localUrl(visit), HUB);
    // The new balance may arrive late, as it was held back, so the page is given time to show it.
    await page.locator('app-membership-hub').getByText('95', { exact: true }).waitFor();
    await page.locator('app-share-point').waitFor({ state: 'detached' });

    // Neither way through the history may lead to the gift again.
    await page.goBack();
    // The step back arrives at the choice of an amount, and the confirmation must not open over
    // it, or the same gift could be sent once more.
    await page.getByText('How many points?').waitFor();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
);

journey('nobody is told that a gift has failed while its answer is lost', async (visit) => {
  const { page, backend } = visit;
  await choosePoints(visit, '50');
  // Unlike a plain failure, this fault lets the backend book the gift and loses only the answer.
  // That is why the ledger stands at 1230 below although the page received a 504.
  backend.faults.spoil('sharepoint.json', { status: 504 });
  await dialogButton(visit, 'Give now').dblclick();
  await alertSays(visit, /We could not confirm|may have/i);
  // The confirmation keeps the figures from before the gift, so the member can still read what was
  // asked for.
  assert.deepEqual(await facts(visit), ['+852 55120102', '1280', '-50', '1230']);
  assert.equal(backend.requestsTo('sharepoint.json').length, 1);
  assert.equal(balanceOf(visit, MEI), 1230);
  await dialogButton(visit, 'Close').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Back at the choice, the page shows the balance as the backend has it, 1280 - 50 = 1230, and no
  // longer the one it started with.
  await eventually(() => page.locator('app-gift-choice .big-figure').innerText(), '1230');
});

journey('a friend who is no member gets nothing, and the entries stay', async (visit) => {
  const { page } = visit;
  await choosePoints(visit, '50');
  // Closing the confirmation leads back to the form, which still has the amount. Only the phone
  // number is changed before going on.
  await dialogButton(visit, 'Close').click();
  await enterFriend(visit, '55129999');
  await next(visit).click();
  await dialogButton(visit, 'Give now').click();
  await alertSays(visit, 'No member has this phone number.');
  assert.equal(balanceOf(visit, MEI), 1280);
  await dialogButton(visit, 'Close').click();
  await eventually(() => page.getByLabel('Your friend’s phone number').inputValue(), '55129999');
});

journey('e-stamps go to a friend, and their page shows what is left', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(ESTAMPS);
  const total = page.locator('.total .big-figure');
  await eventually(() => total.innerText(), '18');
  await assertAccessible(visit, 'app-estamp-page');
  // Set once the page has shown its total, so the failure meets the loading of the gift form. It
  // strikes once, and the second try gets through.
  backend.faults.fail('vkr/estamp', { status: 503 });
  await pageButton(visit, 'Give e-stamps').click();
  await alertSays(visit, 'Something went wrong.');
  await pageButton(visit, 'Try again').click();
  await pageButton(visit, '5').click();
  await enterFriend(visit, '55120102');
  await next(visit).click();
  await eventually(() => facts(visit), ['+852 55120102', '18', '-5', '13']);
  await dialogButton(visit, 'Give now').click();
  await dialogButton(visit, 'Back to e-stamps').click();
  await eventually(() => localUrl(visit), ESTAMPS);
  await eventually(() => total.innerText(), '13');
  // The friend had no e-stamps before, so the balance is exactly the gift.
  assert.equal(balanceOf(visit, SAM, 'estamps'), 5);

  // Told to check whether a gift has arrived, the member finds what is left now.
  await pageButton(visit, 'Give e-stamps').click();
  await pageButton(visit, '2').click();
  await enterFriend(visit, '55120102');
  await next(visit).click();
  // The gift form loads over this same path, as the failure above shows. The fault may therefore
  // be set only when the confirmation is open, or it would hit that loading instead of the gift.
  backend.faults.spoil('vkr/estamp', { status: 504 });
  await dialogButton(visit, 'Give now').click();
  await alertSays(visit, /We could not confirm/);
  await dialogButton(visit, 'Close').click();
  // The gift was booked although its answer was lost: 18 - 5 - 2 = 11.
  await eventually(() => page.locator('app-gift-choice .big-figure').innerText(), '11');
});

journey('a step back during the gift of a coupon is not followed by another', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open('/app/rewards/brand/1');
  await page.getByRole('tab', { name: 'My coupons' }).click();
  const tea = page.locator('app-offer-item').filter({ hasText: 'A tea on us' });
  await tea.getByRole('button', { name: 'Share' }).click();
  await enterFriend(visit, '55120102');
  await next(visit).click();
  const answer = backend.faults.hold('shareoffer.json');
  await dialogButton(visit, 'Give now').click();
  // The step back may come only after the request has reached the backend. Earlier, it would test
  // leaving the form and not leaving during a gift.
  await eventually(() => backend.requestsTo('shareoffer.json').length, 1);
  await page.goBack();
  await page.locator('app-share-coupon').waitFor({ state: 'detached' });
  answer();
  // The result still appears after the form has been left. Its button has to stay on the rewards,
  // since the step back has been made already and a second one would leave them.
  await dialogButton(visit, 'Back to rewards').click();
  await tea.waitFor({ state: 'detached' });
  assert.equal(localUrl(visit), '/app/rewards/brand/1');
});

// The two widths are neighbours on either side of the limit between sheet and dialog, and each
// form has a confirmation address of its own. The constant tuples keep width a number, which the
// viewport needs.
for (const [width, form, confirmation] of [
  [839, 'sheet', 'crm/brand/1/membership/share-coupon'],
  [840, 'dialog', 'crm/brand/1/reward/shareConfirm'],
] as const) {
  journey(
    `at a width of ${width}, a coupon goes to a friend through a ${form}`,
    async (visit) => {
      const { page, backend } = visit;
      const card = (name: string) => page.locator('app-offer-item').filter({ hasText: name });
      // Counts the loads of the rewards and of the coupons separately, so that the comparison at
      // the end notices a missing or doubled load of either.
      const loads = () =>
        ['reward/reward.json', 'crm/offer.json'].map((path) => backend.requestsTo(path).length);
      const tea = backend.world.offers.find(({ id }) => id === 71)!;
      // A coupon that leaves this open can still be shared. The object is the backend's own
      // record, so the change has to come before the page loads.
      tea['isTransferable'] = null;
      await beSignedIn(visit);
      await visit.open('/app/rewards/brand/1');
      await page.getByRole('tab', { name: 'My coupons' }).click();
      // Waiting for the card first gives the absence of its button a meaning. On a page that is
      // still empty, the button would be absent anyway.
      await card('Tea refills at your table').waitFor();
      const share = (name: string) => card(name).getByRole('button', { name: 'Share' });
      await staysAway(visit, share('Tea refills at your table'));
      await share('A tea on us').click();
      await enterFriend(visit, '55120102');
      await assertAccessible(visit, 'app-share-coupon');
      await next(visit).click();
      await page.getByText('Your coupon goes to').waitFor();
      assert.ok(localUrl(visit).includes(`(modal:${confirmation}`), localUrl(visit));
      await assertAccessible(visit, 'app-reward-share-confirm-page');

      await dialogButton(visit, 'Give now').click();
      await page.getByText('They now have A tea on us.').waitFor();
      const [{ params }, ...others] = backend.requestsTo('shareoffer.json');
      assert.deepEqual([params['countryCode'], others.length], ['+852', 0]);
      // The record changed above is still the backend's own, so its owner is now the friend.
      assert.equal(tea.memberId, SAM);

      // Counted while the result is still open. The way back must then load each of the two lists
      // exactly once, so both counts rise by one.
      const before = loads();
      await dialogButton(visit, 'Back to rewards').click();
      await card('A tea on us').waitFor({ state: 'detached' });
      await eventually(() => localUrl(visit), '/app/rewards/brand/1');
      assert.deepEqual(
        loads(),
        before.map((count) => count + 1),
      );
    },
    { viewport: { width, height: 800 } },
  );
}
