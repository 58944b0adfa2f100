/** A member signs in, whatever the account still lacks. */
import assert from 'node:assert/strict';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { memberOfDevice } from '../steps/member.ts';
import {
  address,
  cartShows,
  chooseFromOverview,
  followLink,
  nameAccount,
  openMenu,
  serveDemo,
  signInPage,
  TABLE,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway } from '../steps/page.ts';

/** Where the code on a table leads a guest who has no menu open yet. */
const START = '/home/store/5?mode=byod&spot=12&key=K1';

const registerPage = ({ page }: Visit) => page.locator('app-register-page');

/**
 * Needs an open menu and no member signed in: "Coupons" is then the way to the sign-in page. It
 * returns once that page is attached and visible, so callers can fill its fields straight away.
 */
async function openSignIn(visit: Visit): Promise<void> {
  await pageButton(visit, 'Coupons').click();
  await signInPage(visit).waitFor();
}

/**
 * Submits with Enter and does not wait for the outcome, so each caller waits for a message or for
 * the page to go. fill() replaces what the field held, which lets a second call follow a refused
 * guess without clearing first.
 */
async function typePassword(visit: Visit, password = PASSWORD): Promise<void> {
  const field = signInPage(visit).getByLabel('Password', { exact: true });
  await field.fill(password);
  await field.press('Enter');
}

journey('at a table, the cart is still there after signing in', async (visit) => {
  const { page, backend } = visit;
  serveDemo(visit);
  // An init script runs before the page's own scripts at each load, so it has to be registered
  // before openMenu. A full load after signing in would write the key again and upset the last
  // assertion.
  await page.addInitScript(() => localStorage.setItem('tessaly-guest-phone', '"51234567"'));
  await openMenu(visit, TABLE);
  await chooseFromOverview(visit, 'Mains');
  await tapItem(visit, 'Noodles', 2);
  // Opens the sign-in page as a modal over the menu by rewriting the address. A string pattern
  // replaces the first "?" alone: "/order/store/5/mode/byod?spot=12" becomes
  // "/order/store/5/mode/byod(modal:auth/login/brand/1)?spot=12". Without a query there would be
  // nothing to replace, and the address would stay as it is.
  await followLink(visit, localUrl(visit).replace('?', '(modal:auth/login/brand/1)?'));
  await nameAccount(visit);

  await typePassword(visit, 'guess');
  await page.getByText('Mobile no. or password incorrect').waitFor();
  await pageButton(visit, 'OK').click();
  await typePassword(visit);
  await signInPage(visit).waitFor({ state: 'detached' });

  // The wrong guess came first, so the last request is the one to look at. The three ids are split
  // off and compared by themselves; the strict comparison of the rest then fails on a parameter
  // too many as well as on one too few.
  const { brandId, groupId, courtId, ...rest } = backend.requestsTo('crm/login').at(-1)!.params;
  assert.deepEqual([brandId, groupId, courtId], ['1', '1', undefined]);
  assert.deepEqual(rest, {
    username: '55120101',
    countryCode: '+852',
    type: 'crm',
    password: PASSWORD,
    locale: 'en',
  });
  // Two noodles at $ 48 make $ 96, as before the sign-in. The table's spot and key have to survive
  // in the address too.
  await cartShows(visit, 2, '$ 96');
  const { path, query } = address(visit);
  assert.equal(path, '/order/store/5/mode/byod');
  assert.deepEqual([query['spot'], query['key']], ['12', 'K1']);
  // Runs inside the browser, so it can use nothing from this scope. An empty list means that the
  // phone stored at the start is gone along with whatever else had the guest prefix.
  const kept = () => Object.keys(localStorage).filter((key) => key.startsWith('tessaly-guest-'));
  assert.deepEqual(await page.evaluate(kept), []);
});

journey(
  'an account without a password proves its phone once, and sets one',
  async (visit) => {
    const { backend } = visit;
    await openMenu(visit);
    await openSignIn(visit);
    await nameAccount(visit, 143);
    await signInPage(visit).getByLabel('Code', { exact: true }).fill('123456');
    // Infinity keeps the connection cut however often the page tries, until end() lifts the fault.
    // Lifting it before the second press makes that press the first to get through.
    const end = backend.faults.fail('smsverify', 'cut', Infinity);
    await pageButton(visit, 'Check the code').click();
    await visit.page.getByText("We couldn't connect").waitFor();
    end();
    await pageButton(visit, 'OK').click();
    // The code is not typed again: the field has to keep it through the failed check.
    await pageButton(visit, 'Check the code').click();
    await registerPage(visit).getByLabel('New password', { exact: true }).fill('Abcdef1!');
    await registerPage(visit).getByLabel('Repeat the new password').fill('Abcdef1!');
    await registerPage(visit).getByRole('checkbox').check();
    await pageButton(visit, 'Confirm').click();
    await dialogButton(visit, 'Accept').click();
    await registerPage(visit).waitFor({ state: 'detached' });
    await eventually(() => memberOfDevice(visit), 143);
    assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
    // One message in the outbox shows that the cut connection did not cost the member a second
    // code.
    assert.equal(backend.world.outbox.length, 1);
  },
  { viewport: DESKTOP },
);

journey(
  'an account of another programme joins this one, at the second try if need be',
  async (visit) => {
    const { page, backend } = visit;
    await openMenu(visit);
    await openSignIn(visit);
    await nameAccount(visit, 141);
    // Nothing lifts this fault, and yet the next try succeeds: without a count it is used up by
    // one request.
    backend.faults.fail('reward/activity', { status: 500, message: 'The register is closed.' });
    await typePassword(visit);
    await page.getByText('The register is closed.').waitFor();
    await pageButton(visit, 'OK').click();

    await pageButton(visit, 'Join and sign in').click();
    await signInPage(visit).waitFor({ state: 'detached' });
    assert.equal(await memberOfDevice(visit), 141);
    // Still one login after two tries: the second press repeats the joining and does not send the
    // password again.
    assert.equal(backend.requestsTo('crm/login').length, 1);
    // The fallback to "{}" and the optional chaining give undefined while nothing is stored, so
    // eventually() can go on polling where a plain read would throw.
    const stored = () => JSON.parse(localStorage.getItem('member') ?? '{}').membership?.status;
    await eventually(() => page.evaluate(stored), 'active');
  },
  { viewport: DESKTOP },
);

journey(
  'where a code is the way in, another one can be asked for',
  async (visit) => {
    const { faults, world } = visit.backend;
    const sent = signInPage(visit).getByText('Enter the code that we sent to +852 55120101');
    await openMenu(visit);
    await openSignIn(visit);
    // The two failures are used up by the code sent on naming the account and by the first press
    // of "Send a new code". The second press is the first to deliver.
    faults.fail('smsverify', { status: 503, message: 'No messages at the moment.' }, 2);
    await nameAccount(visit);
    await pageButton(visit, 'OK').click();
    await signInPage(visit).getByText("We couldn't send a code").waitFor();
    // A code that could not be sent must not be answered with a complaint about an empty field.
    await staysAway(visit, signInPage(visit).getByText('Code is missing.'));
    await pageButton(visit, 'Send a new code').click();
    await pageButton(visit, 'OK').click();
    await pageButton(visit, 'Send a new code').click();
    await sent.waitFor();
    // The two refused attempts have left no message, so the count starts at 1 here and the next
    // request raises it to 2.
    assert.equal(world.outbox.length, 1);
    await pageButton(visit, 'Send a new code').click();
    await eventually(() => world.outbox.length, 2);
    const code = signInPage(visit).getByLabel('Code', { exact: true });
    await code.fill('123456');
    await code.press('Enter');
    await signInPage(visit).waitFor({ state: 'detached' });
    assert.equal(await memberOfDevice(visit), 101);
  },
  { programme: 'otp' },
);

journey(
  'where sign-in asks for everything at once, no account is looked up first',
  async (visit) => {
    await openMenu(visit);
    await openSignIn(visit);
    await signInPage(visit).getByLabel('Phone number').fill('55120102');
    await typePassword(visit);
    await signInPage(visit).waitFor({ state: 'detached' });
    assert.equal(await memberOfDevice(visit), 102);
    assert.equal(visit.backend.requestsTo('login/check').length, 0);
  },
  { programme: 'direct' },
);

journey('the captcha answers the page that asks, however many were open', async (visit) => {
  const { page, backend } = visit;
  await openMenu(visit);
  // Seven rounds, from 0 to 6, each open the register page and go back. The first six also close
  // the sign-in page; the seventh leaves it open for the steps after the loop.
  for (let openings = 0; openings < 7; openings++) {
    await openSignIn(visit);
    await signInPage(visit).getByLabel('Phone number').fill('51234567');
    await pageButton(visit, 'Sign in or register').click();
    await registerPage(visit).waitFor();
    await page.goBack();
    await signInPage(visit).waitFor();
    if (openings < 6) await pageButton(visit, 'Close').click();
  }
  await nameAccount(visit);
  await pageButton(visit, 'Forgotten your password?').click();
  await page.locator('app-forget-password-page').waitFor();
  // Seven visits to the register page precede this, and none may have caused a check. The single
  // one must carry the action of the page that asked, not that of a page opened earlier.
  const checks = backend.requestsTo('recaptcha').map(({ body }) => JSON.parse(body).action);
  assert.deepEqual(checks, ['password_reset']);
  await staysAway(visit, page.getByRole('alertdialog'));
});

journey(
  'a captcha that cannot be had is asked for again, and a failed check leads back once',
  async (visit) => {
    const { page, backend } = visit;
    const problem = page.getByRole('alertdialog').getByText('that you are human');
    const forgotten = pageButton(visit, 'Forgotten your password?');
    // The route has to be in place before anything loads the script. It is removed while the alert
    // is still open, so that the next press finds the script available.
    await page.route('**/recaptcha.js', (route) => route.abort());
    await openMenu(visit);
    await openSignIn(visit);
    await nameAccount(visit);
    await forgotten.click();
    await problem.waitFor();
    await page.unroute('**/recaptcha.js');
    await pageButton(visit, 'OK').click();
    // The locator is looked up anew at each use. If the first alert were still there, the wait
    // after the second press would be met by the old one.
    await problem.waitFor({ state: 'detached' });

    backend.faults.fail('recaptcha.json', { status: 500 });
    await forgotten.click();
    await problem.waitFor();
    // Counted while the alert is open: there must be exactly one sign-in page, not a second on top
    // of the first.
    await eventually(() => signInPage(visit).count(), 1);
    await pageButton(visit, 'OK').click();
    await signInPage(visit).waitFor({ state: 'detached' });
    // One step too many would leave the menu. Settling first gives such a step time to happen
    // before the path is read.
    await visit.settled();
    assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
    assert.equal(backend.world.outbox.length, 0);
  },
);

journey('a guest hears what members get, and is not asked at the next round', async (visit) => {
  visit.backend.world.init.context['ads'] = [];
  await visit.open(START);
  await pageButton(visit, 'Order now').click();
  await pageButton(visit, 'Continue as a guest').click();
  await visit.page.getByRole('dialog').getByText('Members collect points').waitFor();
  await pageButton(visit, 'Go on as a guest').click();
  await eventually(() => address(visit).path, '/order/store/5/mode/byod');

  // No button for guests is pressed this time. If the question came up again, the menu's path
  // would not be reached and the wait would fail.
  await followLink(visit, START);
  await pageButton(visit, 'Order now').click();
  await eventually(() => address(visit).path, '/order/store/5/mode/byod');
});
