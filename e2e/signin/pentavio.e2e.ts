/** Guests of a brand whose members belong to a Pentavio programme. */
import assert from 'node:assert/strict';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { memberOfDevice } from '../steps/member.ts';
import { signInPage } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';

const NEW_PASSWORD = 'abcd1234';
const MEI = 'member101@halfmoon.example';

/**
 * The clock is taken over before the page opens, so that the countdowns started there can be moved
 * on with runFor.
 */
async function openSignIn(visit: Visit): Promise<void> {
  await visit.holdClock();
  await visit.open(HOME);
  await pageButton(visit, 'Sign in').click();
  await signInPage(visit).waitFor();
}

/**
 * Labels and names match by substring unless they are exact, so "Sign in" would also find a button
 * with a longer name that contains it.
 */
async function signIn(visit: Visit, email: string, password: string): Promise<void> {
  await signInPage(visit).getByLabel('E-mail').fill(email);
  await signInPage(visit).getByLabel('Password', { exact: true }).fill(password);
  await signInPage(visit).getByRole('button', { name: 'Sign in', exact: true }).click();
}

/**
 * Fills the form that binding a card and registering have in common. The e-mail address is left to
 * the callers, because registration has asked for it by then. A second call overwrites what the
 * first one typed.
 */
async function fillDetails(visit: Visit, phone = '51234567'): Promise<void> {
  const { page } = visit;
  const form = page.locator('app-member-details');
  await form.getByLabel('Phone number').fill(phone);
  await form.getByLabel('First name').fill('Kay');
  await form.getByLabel('Password', { exact: true }).fill(NEW_PASSWORD);
  await form.getByLabel('Repeat the password').fill(NEW_PASSWORD);
}

/**
 * Narrows the requests of one path to a single action, so other calls to that path are not
 * counted.
 */
const requests = ({ backend }: Visit, path: string, action: string) =>
  backend.requestsTo(path).filter(({ params }) => params['action'] === action);

journey(
  'a member resets the password by the code of a mail',
  async (visit) => {
    const { page } = visit;
    const reset = page.locator('app-reset-page');
    await openSignIn(visit);
    await pageButton(visit, 'Forgotten your password?').click();
    await reset.getByLabel('E-mail').fill(MEI);
    await pageButton(visit, 'Continue').click();

    const code = reset.getByLabel('Code');
    await code.waitFor();
    // Moves the countdown on by 40 seconds. The pattern below takes 20 or any smaller number,
    // since more time may have passed by itself, and the button must still be disabled at that
    // point.
    await page.clock.runFor(40_000);
    const resend = reset.getByRole('button', { name: /new code/ });
    // The clock also runs by itself, and far on a busy machine.
    await eventually(() => resend.innerText(), /\b(20|1?\d) s/);
    await eventually(() => resend.isEnabled(), false);

    // A function rather than a number, so the requests are counted at the moment of the
    // comparison.
    const checks = () => requests(visit, 'store/password', 'verifyByOtp').length;
    await code.fill('12345');
    await pageButton(visit, 'Check the code').click();
    await code.fill('654321');
    await pageButton(visit, 'Check the code').click();
    await reset.getByText('This code is not right').waitFor();
    // Two presses have made one request: the five digits of 12345 were not sent, while 654321 was
    // sent, refused and cleared from the field.
    assert.deepEqual([await code.inputValue(), checks()], ['', 1]);
    await code.fill('123456');
    await pageButton(visit, 'Check the code').click();

    const save = pageButton(visit, 'Save password');
    const fields = ['New password', 'Repeat the new password'].map((label) =>
      reset.getByLabel(label, { exact: true }),
    );
    // Both fields agree and have eight characters, but there is no digit among them, so the button
    // must stay disabled.
    for (const field of fields) await field.fill('abcdefgh');
    await eventually(() => save.isEnabled(), false);
    for (const field of fields) await field.fill(NEW_PASSWORD);
    // The one above changes last.
    await fields[0]?.fill('abcd12345');
    // abcd12345 is long enough and has a letter and a digit, but the second field still holds
    // abcd1234. The comparison must therefore run again when the first field changes, not just the
    // second.
    await eventually(() => save.isEnabled(), false);
    await fields[0]?.fill(NEW_PASSWORD);
    await save.click();
    await alertSays(visit, 'Your password is changed');

    // The old password is tried first. Its refusal shows that the reset has replaced it, and not
    // merely added another.
    await signIn(visit, MEI, PASSWORD);
    await alertSays(visit, 'You are not signed in');
    await signIn(visit, MEI, NEW_PASSWORD);
    await eventually(() => localUrl(visit), HOME);
    assert.equal(await memberOfDevice(visit), 101);
  },
  { programme: 'pentavio' },
);

journey(
  'the holder of a card binds it to an account',
  async (visit) => {
    const { page, backend } = visit;
    const bind = page.locator('app-bind-page');
    await openSignIn(visit);
    await pageButton(visit, 'I have a member card').click();
    // Both cards are refused at the check, each with its own reason. The same field is simply
    // filled again for the next number.
    for (const [card, answer] of [
      ['88010000', 'We do not know this card'],
      ['88014101', 'This card belongs to an account already'],
    ] as const) {
      await bind.getByLabel('Card number').fill(card);
      await pageButton(visit, 'Check the card').click();
      await alertSays(visit, answer);
    }
    await bind.getByLabel('Card number').fill('88019001');
    await pageButton(visit, 'Check the card').click();

    await fillDetails(visit);
    await bind.getByLabel('E-mail').fill('kay@mail.example');
    // The answer is held from before the press, so the time that passes while the request is under
    // way can be measured below.
    const goOn = backend.faults.hold('menu/member');
    await pageButton(visit, 'Continue').click();
    // Three agreements are accepted one after another. Each is found by its title, so a press
    // waits for its own dialog and cannot land on the one before.
    for (const title of ['Privacy notice', 'Terms of membership', 'House rules']) {
      await page.getByRole('dialog').filter({ hasText: title }).getByText('Accept').click();
    }
    // The request must have arrived before the clock moves, or the 3.5 seconds would pass before
    // it was sent.
    await eventually(() => backend.requestsTo('menu/member').length, 1);
    await page.clock.runFor(3_500);
    goOn();
    const resend = bind.getByRole('button', { name: /New code in/ });
    // The wait for the answer counts towards the countdown: 57 is the highest number the pattern
    // takes, so 58 to 60 do not pass. It goes down to 10 to allow for a slow machine.
    await eventually(() => resend.innerText(), /\b(5[0-7]|[1-4]\d) s/);
    const sent = backend.requestsTo('menu/member').at(-1);
    // The card exists already, so its holder is sent as a PUT with the number of the card as
    // memberId.
    assert.deepEqual([sent?.method, sent?.params['memberId']], ['PUT', '88019001']);

    const code = bind.getByLabel('Code');
    await code.fill('654321');
    await pageButton(visit, 'Confirm and sign in').click();
    await bind.getByText('This code is not right').waitFor();
    // Here a wrong code stays in the field until Clear is pressed, unlike on the page that resets
    // a password, which empties it.
    await eventually(() => code.inputValue(), '654321');
    await pageButton(visit, 'Clear').click();
    await code.fill('123456');
    await pageButton(visit, 'Confirm and sign in').click();
    await alertSays(visit, 'Your card has an account now');

    await signIn(visit, 'kay@mail.example', NEW_PASSWORD);
    await eventually(() => localUrl(visit), HOME);
    // The new account is expected as the last of the members, and its backendId must be the number
    // of the card that was bound.
    const member = backend.world.members.at(-1);
    assert.equal(await memberOfDevice(visit), member?.id);
    assert.equal(member?.membership?.['backendId'], '88019001');
  },
  { programme: 'pentavio' },
);

journey(
  'a guest registers, and an unfinished registration goes on with its code',
  async (visit) => {
    const { page, backend } = visit;
    const register = page.locator('app-register-page');
    // Used for each address in turn. It stops after Continue, because what follows differs: an
    // error at the field, or agreements to accept.
    const check = async (email: string) => {
      await register.getByLabel('E-mail').fill(email);
      await pageButton(visit, 'Continue').click();
    };
    await openSignIn(visit);
    await pageButton(visit, 'Become a member').click();
    // The address with a plus sign is turned down on the form itself, before any agreement is
    // shown.
    await check('kay+tea@mail.example');
    await register.getByText('Enter an address like').waitFor();
    // For an address that has an account, the agreement comes first and the news of the account
    // after it.
    await check(MEI);
    await dialogButton(visit, 'Accept').click();
    await alertSays(visit, 'You have an account already');
    await check('kay@mail.example');
    await dialogButton(visit, 'Accept').click();

    // A short phone number and a password without a digit go in together, so one press must show
    // both errors and keep what was typed.
    await fillDetails(visit, '5123');
    const password = register.getByLabel('Password', { exact: true });
    await password.fill('abcdefgh');
    await pageButton(visit, 'Continue').click();
    await register.getByText('This phone number is not complete').waitFor();
    await register.getByText('Use at least 8 characters, with a letter and a digit.').waitFor();
    assert.equal(await password.inputValue(), 'abcdefgh');
    // Filling the details again also replaces the weak password with NEW_PASSWORD. The ten digits
    // belong to the calling code +44, which is chosen next.
    await fillDetails(visit, '7400123456');
    await register.getByLabel('Calling code').selectOption('+44');
    // The address has been checked and accepted by now, so it can no longer be changed on this
    // form.
    assert.equal(await register.getByLabel('E-mail').isEditable(), false);
    // A refusal costs nothing that was typed.
    backend.faults.fail('menu/member', { status: 500, message: 'Busy, please try again.' });
    await pageButton(visit, 'Continue').click();
    await alertSays(visit, 'Busy, please try again.');
    // The same button is pressed again with nothing filled in between, so this request can succeed
    // only with the values that outlived the refusal.
    await pageButton(visit, 'Continue').click();
    await register.getByLabel('Code').waitFor();
    const sent = backend.requestsTo('menu/member').at(-1)?.params;
    assert.deepEqual([sent?.['phone'], sent?.['countryCode']], ['7400123456', '+44']);
    // Leaves the registration after its details were sent and before its code was entered, which
    // is the state the second half starts from.
    await page.goBack();

    await pageButton(visit, 'Become a member').click();
    await check('kay@mail.example');
    await dialogButton(visit, 'Accept').click();
    // The details form does not come up again for this address. Filling in the sixth digit is
    // enough to send the code, as no button is pressed before the message.
    await register.getByLabel('Code').fill('123456');
    await alertSays(visit, 'You are a member now');
    // The count covers the whole journey, both the attempt that was left and the one that went on.
    assert.equal(backend.requestsTo('crm/emailverify').length, 1);

    await signIn(visit, 'kay@mail.example', NEW_PASSWORD);
    await eventually(() => localUrl(visit), HOME);
    assert.equal(await memberOfDevice(visit), backend.world.members.at(-1)?.id);
  },
  { programme: 'pentavio' },
);
