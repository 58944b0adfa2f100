import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { type AppOptions, settle, setUpApp } from '@test/app';
import { overStandIn } from '@test/over-stand-in';
import { words } from '@test/render';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { AddressField } from '../../core/util/forms/form-definitions';
import { LocatorModule } from './locator.module';
import type { LocatorOptions } from './store-locator-page.component';

const FIELDS: AddressField[] = [
  { name: 'postal', title: 'Postal code', autofill: true },
  { name: 'unit', title: 'Unit', required: true },
  { name: 'floor', title: 'Floor' },
  { name: 'street', title: 'Street' },
];

/** The locator at one in the afternoon, over a back end of its own. */
async function open(options: LocatorOptions, changes: AppOptions = {}, member = false) {
  vi.setSystemTime('2026-01-05T13:00+08:00');
  const { backend, provider } = overStandIn();
  setUpApp({
    brand: { modes: ['takeaway', 'delivery'] },
    routes: [
      { path: 'locator', loadChildren: () => LocatorModule, data: { options } },
      { path: '**', children: [] },
      { path: '**', outlet: 'modal', children: [] },
    ],
    providers: [provider],
    ...changes,
  });
  if (member) {
    const record = backend.world.signIn(backend.world.members[0]);
    TestBed.inject(MemberContextManager).setMemberData(record);
  }
  await RouterTestingHarness.create('/locator');
  return { backend };
}

function all<E extends HTMLElement>(selector: string): E[] {
  TestBed.tick();
  return [...document.querySelectorAll<E>(selector)];
}

const texts = (selector: string) => all(selector).map(words);

async function tap(text: string): Promise<void> {
  const find = () => all('button, label').find((each) => words(each).includes(text));
  await vi.waitFor(() => expect(find()).toBeDefined());
  find()?.click();
  await settle();
}

function type(...values: string[]): void {
  const inputs = all<HTMLInputElement>('form input:not([readonly])');
  for (const [index, value] of values.entries()) {
    inputs[index].value = value;
    inputs[index].dispatchEvent(new Event('input', { bubbles: true }));
  }
}

it('a guest has an address, whose nearest open store is listed', async () => {
  const { backend } = await open(
    { orderingMode: true, guestCanPlace: true },
    { context: { form: { addressFields: FIELDS } } },
  );
  await tap('Delivery');
  await vi.waitFor(() => expect(backend.requestsTo('store/address.json')).toHaveLength(1));
  expect(TestBed.inject(MemberContext).member?.guest).toBeTruthy();

  await tap('Add New Address');
  type('100x102');
  await tap('Continue');
  await vi.waitFor(() => expect(texts('form label')).toContain('Floor'));
  type('A', '3');
  await tap('Continue');
  await tap('Moon Street');
  const { params } = backend
    .requestsTo('store/address.json')
    .find((request) => request.params['type'] === 'shipping')!;
  expect([params['unit'], params['floor']]).toEqual(['A,3', undefined]);

  await tap('Confirm');
  await vi.waitFor(() => expect(texts('app-locator-store-row h3')).toHaveLength(1));
  expect(texts('app-locator-store-row h3')).toEqual(['Half Moon Star Street']);
});

it('without the right to order as a guest, delivery asks to sign in', async () => {
  await open({ orderingMode: true, useLoginPopup: true });
  await tap('Delivery');
  expect(texts('app-login-popup h2')).toEqual(['Members only']);
  await tap('Sign in');
  expect(TestBed.inject(MemberContext).returnUrl).toBe('/locator');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain('modal:auth/login'));
});
