/** Guests of a brand whose members belong to a Vistrelle programme. */
import assert from 'node:assert/strict';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import { alertSays } from '../steps/checkout.ts';
import { signInPage } from '../steps/menu.ts';
import { HOME, localUrl, pageButton } from '../steps/page.ts';

journey(
  'a member signs in from the home page, and is greeted there',
  async (visit) => {
    const { page, backend } = visit;
    await visit.open(HOME);
    await pageButton(visit, 'Sign in').click();
    const form = page.locator('app-vistrelle-login-page');
    // Both fields are looked up within the form, in the order of the labels. The button below is
    // too, since the home page has a "Sign in" of its own.
    const [phone, password] = ['Phone number', 'Password'].map((label) =>
      form.getByLabel(label, { exact: true }),
    );
    const signIn = form.getByRole('button', { name: 'Sign in', exact: true });

    // The wait for the new tab starts before the click and is awaited after it; otherwise the tab
    // could open before anyone listens.
    const opening = page.context().waitForEvent('page');
    await pageButton(visit, 'Forgotten your password?').click();
    const outside = await opening;
    await outside.getByRole('heading', { name: 'Forgotten password' }).waitFor();
    await outside.close();

    await form.getByRole('button', { name: 'Become a member' }).click();
    await page.locator('app-vistrelle-register-page').waitFor();
    await page.goBack();

    await phone.fill('123');
    // Three digits are not enough for a phone number, so the button has to become disabled.
    // Polling allows the form time to react.
    await eventually(() => signIn.isEnabled(), false);
    await phone.fill('55120101');
    await password.fill('Moon#2025');
    await signIn.click();
    await alertSays(visit, 'You are not signed in');
    // A refused attempt must leave both entries as typed. The next one relies on it: it replaces
    // the password and leaves the phone alone.
    assert.deepEqual(
      [await phone.inputValue(), await password.inputValue()],
      ['55120101', 'Moon#2025'],
    );

    await password.fill(PASSWORD);
    await signIn.click();
    await page.getByText('Hello, Mei').waitFor();
    await signInPage(visit).waitFor({ state: 'detached' });
    assert.equal(localUrl(visit), HOME);
    // The refused attempt came first, hence the last request. The whole set of parameters is
    // compared, so an extra one fails too.
    assert.deepEqual(backend.requestsTo('store/login').at(-1)?.params, {
      countryCode: '+852',
      username: '55120101',
      password: PASSWORD,
      type: 'crm',
      brandId: '1',
      groupId: '1',
      country: 'HK',
      locale: 'en',
    });
  },
  { programme: 'vistrelle' },
);
