/** A guest becomes a member, and says more about themselves. */
import assert from 'node:assert/strict';
import { takeaway } from '../../backend/ordering/sample-orders.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink, openMenu, signInPage } from '../steps/menu.ts';
import { openOrder, placedEarlier } from '../steps/orders.ts';
import { dialogButton, focused, HOME, pageButton } from '../steps/page.ts';

/**
 * Without its calling code: the pages show it as +852 51234567, and the request sends the two
 * parts separately.
 */
const NUMBER = '51234567';
const PASSWORD = 'Abcdef1!';

const registerPage = ({ page }: Visit) => page.locator('app-register-page');

/** Signs in by phone, as far as the answer to the number. */
async function giveNumber(visit: Visit): Promise<void> {
  await signInPage(visit).getByLabel('Phone number').fill(NUMBER);
  await pageButton(visit, 'Sign in or register').click();
}

/**
 * Presses Confirm as well, so the caller goes straight on to what follows, be it a refusal or the
 * agreements.
 */
async function choosePassword(visit: Visit, password: string): Promise<void> {
  await registerPage(visit).getByLabel('New password', { exact: true }).fill(password);
  await registerPage(visit).getByLabel('Repeat the new password').fill(password);
  await pageButton(visit, 'Confirm').click();
}

journey(
  'a new number is confirmed by code, and becomes a member with a password',
  async (visit) => {
    const { page, backend } = visit;
    const { world, faults } = backend;
    await openMenu(visit);
    await pageButton(visit, 'Coupons').click();

    // A robot gets no code.
    world.captchaScore = 0.69;
    await giveNumber(visit);
    await registerPage(visit).getByText(`+852 ${NUMBER}`).waitFor();
    await pageButton(visit, 'Send the code').click();
    await pageButton(visit, 'OK').click();
    // With a score of 0.69 the page closes after the message and the outbox stays empty, so the
    // number has to be given again.
    await registerPage(visit).waitFor({ state: 'detached' });
    assert.equal(world.outbox.length, 0);

    // The lowest score that passes, just above the 0.69 that was refused, so the two attempts fix
    // the limit from both sides.
    world.captchaScore = 0.7;
    await giveNumber(visit);
    await pageButton(visit, 'Send the code').click();
    const code = registerPage(visit).getByLabel('Code');
    await code.waitFor();
    // The code is shown in six boxes but filled through a single labelled field.
    await eventually(() => registerPage(visit).locator('.each-input').count(), 6);
    // A few seconds may pass before the look, so anything from 30 down to 20 is taken.
    await registerPage(visit)
      .getByText(/new code in (30|2\d) s/)
      .waitFor();
    await code.fill('654321');
    await pageButton(visit, 'Confirm').click();
    await registerPage(visit).getByText('This code is not right').waitFor();
    await eventually(() => code.inputValue(), '');
    // The keyboard types into whatever has the focus. Waiting for the emptied field to have it
    // shows that a second try needs no click.
    await code.and(focused(visit)).waitFor();
    await page.keyboard.type('123456');
    // The connection stays cut until end() is called. The code is not typed again afterwards, so
    // it must survive the failure.
    const end = faults.fail('smsverify', 'cut', Infinity);
    await pageButton(visit, 'Confirm').click();
    await registerPage(visit).getByText("We couldn't connect").waitFor();
    end();
    // Two quick presses must count as one confirmation and lead on to the choice of a password.
    await pageButton(visit, 'Confirm').dblclick();

    // Four of the six rules.
    await choosePassword(visit, 'abcdefg1');
    await pageButton(visit, 'OK').click();
    // Finds both password fields at once, so they can be read together here and the first one
    // alone further down.
    const fields = registerPage(visit).locator('input[autocomplete=new-password]');
    await eventually(
      () => fields.evaluateAll((all) => all.map((one) => 'value' in one && one.value)),
      ['', ''],
    );

    // This tick is what arrives below as marketing 'true'.
    await registerPage(visit).getByRole('checkbox').check();
    faults.fail('menu/member', { status: 500 });
    await choosePassword(visit, PASSWORD);
    await dialogButton(visit, 'Accept').waitFor();
    // A step back closes the agreements and leaves the form as it was, since Confirm can be
    // pressed again at once.
    await page.goBack();
    await dialogButton(visit, 'Accept').waitFor({ state: 'detached' });
    await pageButton(visit, 'Confirm').click();
    await dialogButton(visit, 'Accept').click();
    await pageButton(visit, 'OK').click();
    // After a failure of the back end the password stays, whereas the one that broke the rules was
    // cleared. The next press sends it as it is.
    await eventually(() => fields.first().inputValue(), PASSWORD);
    await pageButton(visit, 'Confirm').click();
    await dialogButton(visit, 'Accept').click();
    await page.getByText('You are a member now').waitFor();

    // Takes the last request, because the one that failed went to the same path.
    const sent = backend.requestsTo('menu/member').at(-1)?.params;
    assert.deepEqual(
      [sent?.['phone'], sent?.['countryCode'], sent?.['code'], sent?.['marketing'], sent?.['join']],
      [NUMBER, '+852', '123456', 'true', 'true'],
    );
    const member = world.members.find(({ phone }) => phone === NUMBER);
    assert.equal(world.passwords.get(member?.id ?? 0), PASSWORD);
    await pageButton(visit, 'OK').click();
    await pageButton(visit, 'Complete my profile').waitFor();

    // Signs out and comes back with the same number, which now leads to a password field instead
    // of a code. The profile is still incomplete, so it is offered again.
    await visit.open(HOME);
    await pageButton(visit, 'Menu').click();
    await pageButton(visit, 'Sign out').click();
    await pageButton(visit, 'OK').click();
    await pageButton(visit, 'Sign in').click();
    await giveNumber(visit);
    await signInPage(visit).getByLabel('Password', { exact: true }).fill(PASSWORD);
    await signInPage(visit).getByRole('button', { name: 'Sign in', exact: true }).click();
    await pageButton(visit, 'Complete profile').click();
    await page.locator('app-fill-profile-page').waitFor();
  },
);

journey('a member without a first name completes the profile, once', async (visit) => {
  const { page, backend } = visit;
  const fill = page.locator('app-fill-profile-page');
  const firstName = fill.getByLabel('First name');
  const save = fill.getByRole('button', { name: 'Save' });
  // A function, because the form is opened twice: to fill it in, and at the end to see that it is
  // closed to changes.
  const open = () =>
    followLink(visit, '/order/store/5/mode/takeaway(modal:auth/login/brand/1/fill)');
  await beSignedIn(
    visit,
    backend.world.members.find(({ id }) => id === 142),
  );
  await openMenu(visit);
  await open();
  await save.click();
  await fill.getByText('First name is missing').waitFor();

  // A digit is not allowed in a name. Leaving the field with Tab brings up its error without a
  // press on Save.
  await firstName.fill('A1');
  await firstName.press('Tab');
  await fill.getByLabel('Month').selectOption('2');
  await fill.getByLabel('Day').selectOption('31');
  await fill.getByText('Use up to 20 letters').waitFor();
  // The name is corrected while 31 February still stands, so the error of the date must show by
  // itself.
  await firstName.fill('Ann');
  await fill.getByText('This month has no such day').waitFor();
  await save.click();
  // The form is given no year, so 29 February has to be possible. The date is sent in the year
  // 2000, which is a leap year.
  await fill.getByLabel('Day').selectOption('29');
  await fill.getByLabel('Home district').selectOption('Central');
  // This code passes the form and is refused after Save, and the refusal must leave the rest of
  // the form filled in.
  await fill.getByLabel('Referral code').fill('NOPE');
  await save.click();
  await page.getByText('The referral code is invalid').waitFor();
  await pageButton(visit, 'OK').click();
  await eventually(() => firstName.inputValue(), 'Ann');

  await fill.getByLabel('Referral code').fill('MOON101');
  await save.click();
  await fill.waitFor({ state: 'detached' });
  const { birthdate, ...sent } = backend.requestsTo('crm/member').at(-1)?.params ?? {};
  // The birthday is sent as milliseconds, counted to midnight at +08:00: 951753600000, which is
  // still 28 February in UTC.
  assert.equal(Number(birthdate), Date.parse('2000-02-29T00:00+08:00'));
  // A gender that was not chosen is left out of the request, and the district goes as its code and
  // not as the name that was selected.
  assert.deepEqual(
    [sent['firstName'], sent['gender'], sent['livingDistrict']],
    ['Ann', undefined, 'HK-11'],
  );

  await open();
  // Once saved, the first name is shown but can no longer be edited.
  await eventually(() => firstName.isEditable(), false);
  await eventually(() => firstName.inputValue(), 'Ann');
});

journey('a step back while the profile is being saved loses nothing of it', async (visit) => {
  const { page, backend } = visit;
  const fill = page.locator('app-fill-profile-page');
  await beSignedIn(
    visit,
    backend.world.members.find(({ id }) => id === 142),
  );
  await openMenu(visit);
  await followLink(visit, '/order/store/5/mode/takeaway(modal:auth/login/brand/1/fill)');
  await fill.getByLabel('First name').fill('Ann');
  await fill.getByLabel('Month').selectOption('2');
  await fill.getByLabel('Day').selectOption('28');
  await fill.getByLabel('Home district').selectOption('Central');
  // Holds the answer so that the step back falls between the request and its answer.
  const release = backend.faults.hold('crm/member.json');
  await fill.getByRole('button', { name: 'Save' }).click();
  // Waits until the PUT has really gone out. Going back earlier could leave the page before
  // anything was sent.
  await eventually(() => backend.requestsTo('crm/member').at(-1)?.method, 'PUT');
  await page.goBack();
  await fill.waitFor({ state: 'detached' });
  release();
  // The page that sent the profile has gone, yet its answer must still reach the device. The
  // pattern wants Ann before the next comma after firstName, so a match elsewhere in the storage
  // does not count.
  await eventually(() => page.evaluate(() => JSON.stringify(localStorage)), /firstName[^,]*Ann/);
});

journey(
  'a programme that verifies addresses registers by e-mail',
  async (visit) => {
    const { page, backend } = visit;
    await openMenu(visit);
    await pageButton(visit, 'Coupons').click();
    await page.getByRole('tab', { name: 'E-mail' }).click();
    await signInPage(visit).getByLabel('E-mail').fill('kay@mail.example');
    await pageButton(visit, 'Sign in or register').click();
    await pageButton(visit, 'Send the code').click();
    await registerPage(visit).getByLabel('Code').fill('123456');
    await pageButton(visit, 'Confirm').click();
    // This journey, too, ticks the box before the password, since choosePassword goes straight on
    // to Confirm.
    await registerPage(visit).getByRole('checkbox').check();
    await choosePassword(visit, PASSWORD);
    await dialogButton(visit, 'Accept').click();
    await page.getByText('You are a member now').waitFor();
    // The last mail must have gone to the address that was typed, and the newest member must carry
    // that same address.
    assert.equal(backend.world.outbox.at(-1)?.to, 'kay@mail.example');
    assert.equal(backend.world.members.at(-1)?.['email'], 'kay@mail.example');
  },
  { programme: 'email' },
);

journey('after an order, its guest registers with the number of the order', async (visit) => {
  // The order carries the phone number, and the guest does not type it again: the sign-in page
  // must have it filled in.
  const order = placedEarlier(visit, {
    record: takeaway({ phone: NUMBER }),
    statuses: ['paid'],
  });
  await openOrder(visit, order);
  await pageButton(visit, 'Join in a minute and collect points').click();
  await eventually(() => signInPage(visit).getByLabel('Phone number').inputValue(), NUMBER);
  await pageButton(visit, 'Sign in or register').click();
  await registerPage(visit).getByText(`+852 ${NUMBER}`).waitFor();
});

journey(
  'who comes to register without a number is asked for it, and may have an account',
  async (visit) => {
    await openMenu(visit);
    // Opens the registration directly, without the sign-in page that would have passed a number on
    // to it.
    await followLink(visit, '/order/store/5/mode/takeaway(modal:auth/login/brand/1/register)');
    // This number belongs to a member already, so the dialog leads to the sign-in page instead of
    // a second account.
    await registerPage(visit).getByLabel('Phone number').fill('55120101');
    await pageButton(visit, 'Continue').click();
    await dialogButton(visit, 'OK').click();
    await signInPage(visit).waitFor();
  },
);
