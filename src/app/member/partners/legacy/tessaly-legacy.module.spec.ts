import { TestBed } from '@angular/core/testing';
import { settle } from '@test/app';
import { arrivalAt, visit } from '@test/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { words } from '@test/render';
import { of } from 'rxjs';
import { members, PASSWORD } from '../../../../../backend/seeds/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { DialogService } from '../../../core/ui/dialog.service';
import type { FormDefinitions } from '../../../core/util/forms/form-definitions';
import { loadTessalyLegacyModule } from '../../index';

const MOUNT = 'auth/login/brand/1';

async function start() {
  const { backend, provider } = overStandIn();
  const { crm, form } = backend.world.init.context;
  const { routing } = await visit('/menu', {
    context: { crm, form: form as FormDefinitions },
    providers: [provider],
    routes: [
      { path: 'menu', children: [] },
      {
        path: 'auth/login/brand/:brandId',
        outlet: 'modal',
        loadChildren: loadTessalyLegacyModule,
      },
    ],
  });
  const dialogs = TestBed.inject(DialogService);
  return { backend, routing, dialogs };
}

/** The elements that are on screen, as soon as there are any. */
async function shown<E extends HTMLElement>(selector: string, text = ''): Promise<E> {
  const find = () => {
    TestBed.tick();
    const all = Array.from(document.body.querySelectorAll<E>(selector));
    return all.find((element) => words(element).includes(text));
  };
  return (await vi.waitUntil(find, 4_000))!;
}

const tap = async (text: string) => (await shown('button:enabled', text)).click();

async function type(selector: string, value: string) {
  const input = await shown<HTMLInputElement>(selector);
  Object.assign(input, { value }).dispatchEvent(new Event('input'));
  input.dispatchEvent(new Event('blur'));
}

const isMember = () => TestBed.inject(MemberContext).isMember();

it('signs a member in by e-mail address and password, and goes back', async () => {
  const { backend, routing } = await start();
  routing.navigateModal(MOUNT);
  await type('input[type=email]', 'member101@halfmoon.example');
  await tap('Sign in or register');
  await type('input[type=password]', PASSWORD);
  await tap('Sign in');
  await arrivalAt('/menu');
  expect(isMember()).toBe(true);
  expect(backend.requestsTo('crm/login')[0]?.params).toMatchObject({
    username: 'member101@halfmoon.example',
    type: 'crm',
    locale: 'multi',
  });
});

it('registers a new number on one form', async () => {
  const { backend, routing, dialogs } = await start();
  const alert = vi.spyOn(dialogs, 'showAlert').mockReturnValue(undefined);
  routing.navigateModal(MOUNT);
  await tap('Phone');
  await type('input[type=tel]', '61234567');
  await tap('Sign in or register');
  await arrivalAt(`/menu(modal:${MOUNT}/register)?from=menu`);

  await type('input[placeholder="Siu Ming*"]', 'Kim');
  await type('app-password-field:first-child input', 'abcdefg1');
  await type('app-password-field:last-child input', 'abcdefg1');
  await tap('Send the code');
  await type('input[autocomplete=one-time-code]', '123456');
  await shown('.passed');
  (await shown('[type=submit]')).click();
  await vi.waitUntil(() => alert.mock.calls.length, 4_000);
  expect(isMember()).toBe(true);
  expect(backend.requestsTo('menu/member').at(-1)?.params).toMatchObject({
    phone: '61234567',
    countryCode: '+852',
    firstName: 'Kim',
    join: 'true',
    marketing: 'true',
  });
});

it('asks for the code, and before a field is saved for good', async () => {
  const { backend, routing, dialogs } = await start();
  const confirm = vi.spyOn(dialogs, 'showConfirm').mockReturnValue(of('confirm'));
  const ho = members.find(({ id }) => id === 142)!;
  TestBed.inject(MemberContextManager).setMemberData(backend.world.signIn(ho));
  await settle();
  TestBed.inject(MemberContext).loginFlow = ['login', 'verify', 'fillprofile'];
  backend.faults.fail('login/check', { status: 500 }, Infinity);

  routing.navigateModal(`${MOUNT}/fill`);
  await type('input[placeholder="Siu Ming*"]', 'Kit');
  await tap('Save');
  await shown('[role=alert]', 'This code is not right');
  await tap('Send a code by SMS');
  await type('input[autocomplete=one-time-code]', '123456');
  await shown('.passed');
  expect(backend.requestsTo('crm/member')).toEqual([]);

  await tap('Save');
  await arrivalAt('/menu');
  expect(confirm.mock.calls[0]?.[1]).toMatch(/^First name\n/);
  expect(TestBed.inject(MemberContext).member?.firstName).toBe('Kit');
  expect(TestBed.inject(MemberContext).loginFlow).toEqual(['login']);
});
