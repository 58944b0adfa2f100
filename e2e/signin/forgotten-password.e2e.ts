/** A member has forgotten the password, and chooses a new one. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { memberOfDevice } from '../steps/member.ts';
import { nameAccount, openMenu, signInPage } from '../steps/menu.ts';
import { focused, localUrl, pageButton } from '../steps/page.ts';

const STRONG = 'Abcdef1!';

const resetPage = ({ page }: Visit) => page.locator('app-forget-password-page');
const saveButton = (visit: Visit) =>
  resetPage(visit).getByRole('button', { name: 'Save password' });

async function fillPasswords(visit: Visit, password = STRONG): Promise<void> {
  await resetPage(visit).getByLabel('New password', { exact: true }).fill(password);
  await resetPage(visit).getByLabel('Repeat the new password').fill(password);
}

journey('by phone: the code of an SMS makes way for a new password', async (visit) => {
  const { backend } = visit;
  await openMenu(visit);
  await pageButton(visit, 'Coupons').click();
  await nameAccount(visit);
  await signInPage(visit).getByLabel('Password', { exact: true }).and(focused(visit)).waitFor();
  // The field that a press leaves is empty. Its error must not push the button from under the mouse.
  await pageButton(visit, 'Forgotten your password?').click({ delay: 100 });
  const code = resetPage(visit).getByLabel('Code');
  await code.fill('1234567');
  await fillPasswords(visit);
  await eventually(() => saveButton(visit).isEnabled(), false);

  // The code signs in once only. A second try has just the password left to change.
  backend.faults.fail('crm/password.json', { status: 500, message: 'Busy, please try again.' });
  await code.fill('12345678');
  await saveButton(visit).click();
  await alertSays(visit, 'Busy, please try again.');
  await saveButton(visit).click();
  await alertSays(visit, 'Your password is changed');
  const signIn = backend.requestsTo('crm/login.json').at(-1)?.params;
  assert.deepEqual([signIn?.['username'], signIn?.['password']], ['55120101', '12345678']);
  const change = backend.requestsTo('crm/password.json').at(-1)?.params;
  assert.deepEqual([change?.['action'], change?.['original']], ['resetInApp', '12345678']);

  await eventually(() => localUrl(visit), /^\/app\/home\/brand\/1/);
  assert.equal(await memberOfDevice(visit), 101);
  assert.equal(backend.world.passwords.get(101), STRONG);
});

journey('by mail: the link works once', async (visit) => {
  const { page, backend } = visit;
  // The brand's pixel reads the address as its script arrives.
  backend.world.init.context['fbPixel'] = '77';
  const body = 'window.pixelRead = location.search';
  await page.route(/fbevents/, (route) => route.fulfill({ contentType: 'text/javascript', body }));
  await openMenu(visit);
  await pageButton(visit, 'Coupons').click();
  await page.getByRole('tab', { name: 'E-mail' }).click();
  await signInPage(visit).getByLabel('E-mail').fill('member101@halfmoon.example');
  await pageButton(visit, 'Sign in or register').click();
  await pageButton(visit, 'Forgotten your password?').click();
  await alertSays(visit, 'We sent you a link');

  const link = backend.world.outbox.at(-1)?.text.match(/\/auth\S+/)?.[0] ?? '';
  await visit.open(`${link}&language=en`);
  await eventually(() => page.evaluate(() => Reflect.get(window, 'pixelRead') as unknown), '');
  // Nobody who sees the address, or gets it from a later page, can use the link. A reload still can.
  await eventually(() => localUrl(visit), '/auth/login/brand/1/forgetPassword');
  await page.reload();
  await fillPasswords(visit);
  await saveButton(visit).click();
  await resetPage(visit).getByText('Your password is changed').waitFor();
  assert.equal(backend.world.passwords.get(101), STRONG);

  await visit.open(link);
  await fillPasswords(visit);
  await saveButton(visit).click();
  await alertSays(visit, 'no longer valid');
  await eventually(
    () => resetPage(visit).getByLabel('New password', { exact: true }).inputValue(),
    '',
  );
  await eventually(() => resetPage(visit).getByLabel('Repeat the new password').inputValue(), '');

  // A mail that has lost its token still says so in its own language.
  await visit.open('/auth/login/brand/1/forgetPassword?language=zh');
  await alertSays(visit, '此連結無效');
});
