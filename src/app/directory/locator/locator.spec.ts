import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { overStandIn } from '@test/over-stand-in';
import { type AppOptions, settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { words } from '@test/render';
import { MemberContext } from '../../core/context/member/member-context';
import type { AddressField } from '../../util/forms/form-definitions';
import { LocatorModule } from './locator.module';
import type { LocatorOptions } from './store-locator-page.component';

/**
 * Postal code and the rest are asked for in two steps; the first test waits for the label 'Floor'
 * to know that the second has come.
 */
const FIELDS: AddressField[] = [
  { name: 'postal', title: 'Postal code', autofill: true },
  { name: 'unit', title: 'Unit', required: true },
  { name: 'floor', title: 'Floor' },
  { name: 'street', title: 'Street' },
];

/** The locator at one in the afternoon, over a back end of its own. */
async function open(options: LocatorOptions, changes: AppOptions = {}, member = false) {
  // Which stores are open depends on the time. The offset fixes the instant, whatever the time
  // zone of the machine.
  vi.setSystemTime('2026-01-05T13:00+08:00');
  const { backend, provider } = overStandIn();
  // The changes are spread last and replace whole entries: a test that passes its own brand loses
  // the modes given here. The wildcard routes catch navigation away from the locator, also into
  // the modal outlet.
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
  // Has to come before the navigation, so that the guard and the page meet a member from the
  // start.
  if (member) {
    const record = backend.world.signIn(backend.world.members[0]);
    signInMei(record);
  }
  await RouterTestingHarness.create('/locator');
  return { backend };
}

/**
 * Brings the view up to date before it reads, and searches the whole document, so that popups
 * outside the page are found as well.
 */
function all<E extends HTMLElement>(selector: string): E[] {
  TestBed.tick();
  return [...document.querySelectorAll<E>(selector)];
}

const texts = (selector: string) => all(selector).map(words);

/**
 * Waits for the button or label to appear, then clicks the first one in the document that contains
 * the text. A part of its words is enough, so the text has to be distinctive.
 */
async function tap(text: string): Promise<void> {
  const find = () => all('button, label').find((each) => words(each).includes(text));
  await vi.waitFor(() => expect(find()).toBeDefined());
  find()?.click();
  await settle();
}

/**
 * Fills the inputs by their position, leaving read-only ones out. Setting value alone fires
 * nothing, so each input event is sent by hand for the form to notice.
 */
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
  // The address book is asked for only after the guest sign-in, so this request shows that the
  // session is there.
  await vi.waitFor(() => expect(backend.requestsTo('store/address.json')).toHaveLength(1));
  expect(TestBed.inject(MemberContext).member?.guest).toBeTruthy();

  await tap('Add New Address');
  type('100x102');
  await tap('Continue');
  await vi.waitFor(() => expect(texts('form label')).toContain('Floor'));
  type('A', '3');
  await tap('Continue');
  await tap('Moon Street');
  // The same URL also serves the earlier request for the address book; the type tells the new
  // address apart.
  const { params } = backend
    .requestsTo('store/address.json')
    .find((request) => request.params['type'] === 'shipping')!;
  // Unit 'A' and floor '3' go out joined as one unit, 'A,3', and the floor is not sent separately.
  expect([params['unit'], params['floor']]).toEqual(['A,3', undefined]);

  await tap('Confirm');
  await vi.waitFor(() => expect(texts('app-locator-store-row h3')).toHaveLength(1));
  expect(texts('app-locator-store-row h3')).toEqual(['Half Moon Star Street']);
});

// Here guestCanPlace is left out, so the tap on Delivery brings the popup instead of a guest
// session. The return address is noted before the login opens, so that the member can come back to
// the locator.
it('without the right to order as a guest, delivery asks to sign in', async () => {
  await open({ orderingMode: true, useLoginPopup: true });
  await tap('Delivery');
  expect(texts('app-login-popup h2')).toEqual(['Members only']);
  await tap('Sign in');
  expect(TestBed.inject(MemberContext).returnUrl).toBe('/locator');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain('modal:auth/login'));
});

const names = () => texts('app-locator-store-row h3');

/**
 * Takes the position of the select on the page and that of its option. Option 0 is none of the
 * regions, so the choices start at 1. The change event is sent by hand, because setting
 * selectedIndex fires none.
 */
async function pick(list: number, choice: number): Promise<void> {
  const select = all<HTMLSelectElement>('select')[list];
  select.selectedIndex = choice;
  select.dispatchEvent(new Event('change'));
  await settle();
}

it('lists the brand’s own stores, the nearest first once the position is known', async () => {
  const store = (id: number, latitude: number, ...modes: string[]) => ({
    ...{ id, name: `Store ${id}`, modes },
    location: { latitude, longitude: 114 },
  });
  // The position given below is latitude 22, on the same longitude. The stores then lie 2, 0 and 1
  // degrees away, which turns the order 1, 2, 3 into 2, 3, 1.
  const stores = [store(1, 24, 'takeaway'), store(2, 22, 'dinein'), store(3, 23, 'takeaway')];
  const context = { form: { search: { useGps: true } } };
  const options = { orderingMode: true, displayShowAllBtn: true };
  // With no modes of its own, the brand offers those of its stores, in the order in which they
  // first occur: takeaway, then dinein.
  await open(options, { brand: { stores, modes: [] }, context });
  expect(texts('[role=tab]')).toEqual(['All', 'Takeaway', 'Dine-in']);
  expect(names()).toEqual(['Store 1', 'Store 2', 'Store 3']);

  // Set after the page has opened, so the first order checked above is the one without a position.
  // The answer comes at once, within the call.
  TestBed.inject(MemberContext).app = {
    externalService: { getGps: (answer) => answer({ latitude: 22, longitude: 114 }) },
  };
  await tap('Find stores near me');
  expect(names()).toEqual(['Store 2', 'Store 3', 'Store 1']);
  await tap('Takeaway');
  // The filter takes Store 2 out and keeps the order by distance.
  expect(names()).toEqual(['Store 3', 'Store 1']);
});

it('drops the answer to a search that another has replaced', async () => {
  const central = { name: 'Central', latitude: 22.28, longitude: 114.16 };
  const manila = { name: 'Manila', latitude: 14.6, longitude: 121 };
  const form = { search: { layout: 'region' }, regions: [{ subs: [central, manila] }] };
  const { backend } = await open({}, { context: { form } });
  await pick(0, 1);
  // Placed after the region is chosen and before its part, so that it is the search for Central
  // that hangs.
  const release = backend.faults.hold('store/store.json');
  await pick(1, 1);
  await pick(1, 2);
  // Manila's answer has to be on the screen before the held one is released; otherwise the late
  // answer would have nothing to replace.
  await vi.waitFor(() => expect(names()[0]).toBe('Half Moon Manila'));
  release();
  // Gives the late answer the time to arrive, so that the second check means something.
  await settle();
  expect(names()[0]).toBe('Half Moon Manila');
});

it('whoever signs in above the list finds the stores that they have saved', async () => {
  const { backend } = await open({}, { context: { crm: { features: ['save-store'] } } });
  // Saved before the sign-in, since signing in is what makes the page fetch the list.
  backend.world.bookmarks.set('Store 101', new Set(['6']));
  signInMei(backend.world.signIn(backend.world.members[0]));
  await vi.waitFor(() => expect(texts('.saved h3')).toEqual(['Half Moon Harbour']));
});

it('looks for a whole postal code, and for none when the field is cleared', async () => {
  const form = { search: { layout: 'postal' } };
  const { backend } = await open({}, { context: { form } });
  // Looks the field up each time and replaces its whole text, as if it had been typed in one go.
  const enter = async (code: string) => {
    const field = all<HTMLInputElement>('input[type=tel]')[0];
    field.value = code;
    field.dispatchEvent(new Event('input'));
    await settle();
  };
  // Four digits are no whole code; the single request found below shows that they started no
  // search.
  await enter('10-02');
  await enter('100201');
  await vi.waitFor(() => expect(names()[0]).toBe('Half Moon Harbour'));
  expect(backend.requestsTo('store/store.json').map(({ params }) => params['postal'])).toEqual([
    '100201',
  ]);
  all('[aria-label=Clear]')[0].click();
  // Checked without waiting: clearing the field empties the list at once and not after an answer.
  expect(names()).toEqual([]);
});

it('without an answer about a delivery, the addresses come back, and one can be removed', async () => {
  const { backend } = await open({ orderingMode: true }, {}, true);
  await tap('Delivery');
  await tap('Flat 8B');
  // Set up before the confirmation, which is what asks for the availability.
  backend.faults.fail('availability', { status: 500, message: 'No riders.' });
  await tap('Confirm');
  await vi.waitFor(() => expect(texts('.alert-dialog .message')).toEqual(['No riders.']));
  expect(texts('app-store-delivery b')).toContain('Home');
  await tap('OK');
  // The dialog has to be gone before the next steps, as a later 'OK' would otherwise hit its
  // button instead of the one that confirms the removal.
  await vi.waitFor(() => expect(all('.alert-dialog')).toEqual([]));
  await tap('Flat 8B');
  await tap('Delete');
  await tap('OK');
  await vi.waitFor(() => expect(texts('app-store-delivery b')).not.toContain('Home'));
  // The screen alone could hide an address that still exists, so the back end's own book is
  // counted as well.
  expect(backend.world.addressBook(backend.world.members[0])).toHaveLength(1);
});

it('a brand may have the locator ask first where to look', async () => {
  const form = {
    search: { layout: 'region' },
    regions: [{ name: 'Island', subs: [{ name: 'Central', latitude: 22.28, longitude: 114.16 }] }],
  };
  await open({}, { context: { form }, settings: { crm: { showStoreFilterPopup: true } } });
  await vi.waitFor(() => expect(texts('app-store-filter-popup h2')).toHaveLength(1));
  // Restricted to the popup, because the page below may have selects of its own, and looked up
  // anew each time, as the second one gets its options from the first.
  const lists = () => all<HTMLSelectElement>('app-store-filter-popup select');
  // The region has to come first: until it is chosen, the second list has no parts to offer.
  for (const position of [0, 1]) {
    lists()[position].selectedIndex = 1;
    lists()[position].dispatchEvent(new Event('change'));
    await settle();
  }
  await vi.waitFor(() => expect(names()[0]).toBe('Half Moon Garden'));
  // Choosing the part is enough to search and to close the popup; no button is tapped.
  expect(all('app-store-filter-popup')).toEqual([]);
});
