/*
 * Runs the older sign-in flow through the real router and its lazily loaded module, against a
 * simulated backend. Each test opens a page in the modal outlet above '/menu', works it through
 * the elements on screen, and then looks at the address, the member context and the requests that
 * the backend received. The helpers wait for elements instead of assuming them, because pages load
 * lazily and appear some time after a navigation. The cases cover who may see which page, signing
 * in, going on as a guest, registering and completing a profile.
 */
import { TestBed } from '@angular/core/testing';
import type { MatDialogRef } from '@angular/material/dialog';
import { ANY_ROUTE, arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { words } from '@test/render';
import { of } from 'rxjs';
import type { Backend } from '../../../../../backend/backend';
import type { Member } from '../../../../../backend/records';
import { members, PASSWORD } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import type { Agreement } from '../../../model/member/agreement';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import { loadTessalyLegacyModule } from '../../index';

/**
 * The brand in this address is the same 7 that start() puts into the context; the paths of the
 * module are appended to it, as in 'auth/login/brand/7/register'.
 */
const MOUNT = 'auth/login/brand/7';

const EMAIL = 'member101@halfmoon.example';
const PHONE = '55120101';
const HK = { countryCode: '+852' };
const CODE = '123456';

/**
 * Enabled for 'register' and not passive, so submitting a registration has to ask for it in a
 * dialog.
 */
const AGREEMENT = { id: 16, enabled: true, trigger: ['register'], passive: false } as Agreement;

/**
 * Opens '/menu' with brand 7 and group 3, which come back as '7' and '3' in the login requests.
 * The programme is spread over the seeded one, so a test names just what differs, such as {
 * loginChannels: ['otp'] }. The wildcard routes come last because the router takes the first
 * match.
 */
async function start(programme: object = {}) {
  const { backend, provider } = overStandIn();
  const { crm, form } = backend.world.init.context;
  const { routing } = await visit('/menu', {
    context: {
      brandId: 7,
      groupId: 3,
      group: { id: 3 },
      crm: { ...crm, ...programme },
      form: form as FormDefinitions,
      agreements: [AGREEMENT],
    },
    brand: { id: 7 },
    providers: [provider],
    routes: [
      { path: 'menu', children: [] },
      {
        path: 'auth/login/brand/:brandId',
        outlet: 'modal',
        loadChildren: loadTessalyLegacyModule,
      },
      ...ANY_ROUTE,
    ],
  });
  const dialogs = TestBed.inject(DialogService);
  return { backend, routing, dialogs };
}

/** The elements that are on screen, as soon as there are any. */
async function shown<E extends HTMLElement>(selector: string, text = ''): Promise<E> {
  const find = () => {
    // Change detection has to run on every poll, or the search would look at a page that does not
    // show the latest state yet.
    TestBed.tick();
    const all = Array.from(document.body.querySelectorAll<E>(selector));
    // Part of the text is enough, and the default empty text fits every element, so the first
    // match in document order wins. With no match the result is undefined, which keeps waitUntil
    // polling.
    return all.find((element) => words(element).includes(text));
  };
  // Rejects after four seconds, which fails the test, so the value is there whenever this returns.
  return (await vi.waitUntil(find, 4_000))!;
}

/**
 * Asking for an enabled button makes the tap wait until the page allows it, instead of clicking a
 * disabled button without effect.
 */
const tap = async (text: string) => (await shown('button:enabled', text)).click();

async function type(selector: string, value: string) {
  const input = await shown<HTMLInputElement>(selector);
  // Setting the value fires no event by itself; the form control learns of it from the input
  // event.
  Object.assign(input, { value }).dispatchEvent(new Event('input'));
  // Leaving the field marks its control as touched, as it would for a person typing.
  input.dispatchEvent(new Event('blur'));
}

async function beSignedIn(backend: Backend, member: Member): Promise<void> {
  signInMei(backend.world.signIn(member));
  await settle();
}

const isMember = () => TestBed.inject(MemberContext).isMember();

const PAGES = 'app-login-page, app-register-page, app-reset-page, app-fill-profile-page';

// The last column is the page expected in the outlet, undefined meaning none of the four. A member
// is kept from sign-in and registration, whose routes carry SignedOutGuard, while reset and fill
// are open to both. 'changeEmail' is no path of this module.
it.each([
  ['guest', '', 'app-login-page'],
  ['guest', '/register', 'app-register-page'],
  ['guest', '/reset', 'app-reset-page'],
  ['guest', '/fill', 'app-fill-profile-page'],
  ['guest', '/changeEmail', undefined],
  ['member', '', undefined],
  ['member', '/register', undefined],
  ['member', '/reset', 'app-reset-page'],
  ['member', '/fill', 'app-fill-profile-page'],
])('shows a %s at "%s": %s', async (who, path, page) => {
  const { backend, routing } = await start();
  // Signing in has to come before the navigation, since the guards decide while the route is being
  // activated.
  if (who === 'member') await beSignedIn(backend, members[0]);
  routing.navigateModal(`${MOUNT}${path}`);
  await routerAtRest();
  expect(document.querySelector(PAGES)?.localName).toBe(page);
});

// The channel decides the shape of the record: 'tessaly' sends a username and password as type
// 'crm', 'otp' sends the contact under its own name with the code. E-mail carries the locale
// 'multi', whereas phone keeps 'en' and adds the country code.
it.each<[string, string, object]>([
  ['E-mail', 'tessaly', { username: EMAIL, password: PASSWORD, type: 'crm', locale: 'multi' }],
  ['E-mail', 'otp', { email: EMAIL, otp: CODE, type: 'otp', locale: 'multi' }],
  ['Phone', 'tessaly', { username: PHONE, ...HK, password: PASSWORD, type: 'crm', locale: 'en' }],
  ['Phone', 'otp', { phone: PHONE, ...HK, otp: CODE, type: 'otp', locale: 'en' }],
])('signs a member in by %s and channel "%s", and goes back', async (tab, channel, expected) => {
  const { backend, routing } = await start({ loginChannels: [channel] });
  routing.navigateModal(MOUNT);
  await tap(tab);
  await type(`input[type=${tab === 'Phone' ? 'tel' : 'email'}]`, tab === 'Phone' ? PHONE : EMAIL);
  await tap('Sign in or register');
  if (channel === 'otp') await type('input[autocomplete=one-time-code]', CODE);
  else await type('input[type=password]', PASSWORD);
  await tap('Sign in');
  await arrivalAt('/menu');
  expect(isMember()).toBe(true);
  // Takes the first login request and compares it in full, so an extra or missing parameter fails
  // the test too.
  const [{ params }] = backend.requestsTo('crm/login');
  expect(params).toEqual({ ...expected, brandId: '7', groupId: '3' });
});

it('takes a guest to the order that sign-in was opened for', async () => {
  const { routing } = await start();
  // Replaced so that the test ends at the call and does not run the ordering itself.
  const orderNow = vi
    .spyOn(TestBed.inject(OrderNowService), 'orderNowHandle')
    .mockReturnValue(undefined);
  const order = { storeMode: true, storeId: 5, mode: 'byod', spot: '12', key: 'K1' };
  routing.navigateModal(MOUNT, { guestLogin: true, ...order });
  await tap('Continue as a guest');
  await vi.waitUntil(() => orderNow.mock.calls.length, 4_000);
  expect(routing.isAux()).toBe(false);
  // The page also fills in fields that the opener left out, such as miniapp as false, so only the
  // given ones are compared.
  expect(orderNow.mock.calls[0]?.[0]).toMatchObject(order);
});

it('registers a new number on one form, at the second try if need be', async () => {
  const { backend, routing, dialogs } = await start();
  const alert = vi.spyOn(dialogs, 'showAlert').mockReturnValue(undefined);
  // Answers 'accept' as soon as it is subscribed to, so the consent passes without a dialog on
  // screen.
  const agreed = { afterClosed: () => of({ action: 'accept' }) } as MatDialogRef<unknown>;
  const agreement = vi.spyOn(dialogs, 'openFetched').mockReturnValue(agreed);
  routing.navigateModal(MOUNT);
  await tap('Phone');
  Object.assign(await shown('select'), { value: '+44' }).dispatchEvent(new Event('change'));
  await type('input[type=tel]', '7400123456');
  await tap('Sign in or register');
  // The number belongs to no member, so the same button leads to registration instead of asking
  // for a password or code.
  await arrivalAt(`/menu(modal:${MOUNT}/register)?from=menu`);

  await type('input[placeholder="Siu Ming*"]', 'Kim');
  await type('app-password-field:first-child input', 'abcdefg1');
  await type('app-password-field:last-child input', 'abcdefg1');
  await tap('Send the code');
  await type('input[autocomplete=one-time-code]', CODE);
  // Waits until the code has been accepted, so that the submit below is not held up by it.
  await shown('.passed');
  // Fails a single time, as no count is given: the first submit meets the error, and the second
  // goes through.
  backend.faults.fail('menu/member', { status: 500 });
  const submit = await shown('[type=submit]');
  submit.click();
  await vi.waitUntil(() => alert.mock.calls.length, 4_000);
  expect(isMember()).toBe(false);

  submit.click();
  await vi.waitUntil(isMember, 4_000);
  // Once for each submit: the agreement is asked for again after the failed try.
  expect(agreement).toHaveBeenCalledTimes(2);
  expect(alert.mock.lastCall?.[1]).toBe('Welcome! You are a member now.');
  // The last request is the one that succeeded. The parameters arrive as text, hence 'true' for
  // join and marketing.
  expect(backend.requestsTo('menu/member').at(-1)?.params).toMatchObject({
    phone: '7400123456',
    countryCode: '+44',
    firstName: 'Kim',
    password: 'abcdefg1',
    code: CODE,
    join: 'true',
    marketing: 'true',
  });
});

it('asks for the code, and before a field is saved for good', async () => {
  const { backend, routing, dialogs } = await start();
  const confirm = vi.spyOn(dialogs, 'showConfirm').mockReturnValue(of('confirm'));
  await beSignedIn(
    backend,
    members.find(({ id }) => id === 142)!,
  );
  // Leaves 'verify' and 'fillprofile' still to be done, which makes the page ask for a code
  // besides the missing details.
  TestBed.inject(MemberContext).loginFlow = ['login', 'verify', 'fillprofile'];
  // With Infinity the check fails throughout the test, so the page has to get by without its
  // answer.
  backend.faults.fail('login/check', { status: 500 }, Infinity);

  routing.navigateModal(`${MOUNT}/fill`);
  await type('input[placeholder="Siu Ming*"]', 'Kit');
  await tap('Save');
  // Saving without a code is refused at the code field, before anything is confirmed or sent.
  await shown('[role=alert]', 'This code is not right');
  await tap('Send a code by SMS');
  await type('input[autocomplete=one-time-code]', CODE);
  await shown('.passed');
  // A code that passed saves nothing yet; the details go out with the next tap on 'Save'.
  expect(backend.requestsTo('crm/member')).toEqual([]);

  await tap('Save');
  await arrivalAt('/menu');
  // The confirmation begins with the label of the field that is about to be saved for good.
  expect(confirm.mock.calls[0]?.[1]).toMatch(/^First name\n/);
  expect(TestBed.inject(MemberContext).member?.firstName).toBe('Kit');
  // Both finished steps are gone from the flow, so the member is not led back to this page.
  expect(TestBed.inject(MemberContext).loginFlow).toEqual(['login']);
});
