import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { overStandIn } from '@test/over-stand-in';
import { setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render, words } from '@test/render';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { AlertDialogComponent } from '../../../shared/dialogs/alert-dialog.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { AddressField } from '../../../util/forms/form-definitions';
import { DeliveryAddAddressComponent } from './form/delivery-add-address.component';
import { prefillText } from './form/prefill-text';
import { DeliveryAddNewAddressComponent } from './pin/delivery-add-new-address.component';

const STREET: AddressField = { name: 'street', title: 'Street', required: true };
const POSTAL: AddressField = { name: 'postal', title: 'Code', input: 'number', autofill: true };
/**
 * On the form page 'gmap' makes a place search only if the form's useGmapAddressAutofill is set.
 * Here the search has to be one by keyword, because the test presses a button to start it.
 */
const KEYWORD: AddressField = { input: 'gmap', title: 'Search', autofill: true };

/** A page that takes an address in, for member 102, whose book is empty. */
function openPage(
  page: typeof DeliveryAddAddressComponent | typeof DeliveryAddNewAddressComponent,
  addressFields: AddressField[],
) {
  const { backend, provider } = overStandIn();
  setUpApp({ context: { form: { addressFields } }, providers: [provider] });
  const dialogs = TestBed.inject(DialogService);
  // A failed search reports through this service, so it gets its Material controller and alert
  // component before the page is rendered.
  dialogs.setDialogController(TestBed.inject(MatDialog));
  dialogs.setAlertComponent(AlertDialogComponent);
  const { world } = backend;
  const member = world.signIn(world.members[1]) as MemberRecord;
  signInMei(member);

  const view = render<object>(page);
  const type = (selector: string, text: string) => {
    const [input] = view.all<HTMLInputElement>(`${selector} input`);
    input.value = text;
    // Setting the value from code fires no event, and Angular's form control learns of the text
    // only through this one.
    input.dispatchEvent(new Event('input'));
  };
  // A function, so that every use looks the button up again and sees its present state.
  const next = () => view.all<HTMLButtonElement>('.next')[0];
  const book = () => world.addressBook(world.members[1]);
  return { ...view, backend, type, next, book };
}

// A JSON string is unwrapped, a JSON object gives no text, and a Chinese postal code at the end is
// cut off with the space before it.
it.each([
  ['21 Moon Street', '21 Moon Street'],
  ['"21 Moon Street"', '21 Moon Street'],
  ['天河路1号 邮政编码：510000', '天河路1号'],
  ['天河路1號郵政編碼: 510000', '天河路1號'],
  ['{"street":"Moon Street"}', ''],
  [{ street: 'Moon Street' }, ''],
  [undefined, ''],
])('searches at once for %j as "%s"', (given, text) => {
  expect(prefillText(given)).toBe(text);
});

it('sends a postal code as typed, and asks for what its place lacks', async () => {
  const { backend, type, texts, next } = openPage(DeliveryAddAddressComponent, [POSTAL, STREET]);
  // The answer names no street, so filling the form from it leaves that required field invalid,
  // and the check that follows brings it on screen with its message.
  backend.faults.answer('store/address.json', { data: { postal: '018956' } });
  type('app-address-search', '018956');
  await vi.waitFor(() => expect(texts('small .grow')).toEqual(['Please fill in: Street']));
  expect(backend.requestsTo('store/address.json')[0].params).toMatchObject({ postal: '018956' });
  expect(next().disabled).toBe(true);
  type('app-address-field', 'Moon Street');
  expect(next().disabled).toBe(false);
});

it('searches again for a text that has failed', async () => {
  const { backend, type, next, all } = openPage(DeliveryAddAddressComponent, [KEYWORD, STREET]);
  backend.faults.fail('autofill', { status: 500 });
  type('app-address-search', 'Moon Street');
  next().click();
  await vi.waitFor(() => expect(document.querySelector('app-alert-dialog')).not.toBeNull());
  // The text is unchanged, so this press finds something only if the failed search is not
  // remembered as the last one done.
  next().click();
  // Material draws the options in an overlay outside the page's own element, hence the search
  // through the whole document.
  await vi.waitFor(() => {
    all('input');
    expect([...document.querySelectorAll('mat-option')].map(words)).toEqual([
      '21 Moon Street, Wan Chai, Hong Kong Island',
    ]);
  });
});

it('shows what is wrong although the brand hides the details, and saves the point it was given', async () => {
  const fields = [POSTAL, STREET, { name: 'unit', title: 'Flat' }];
  const { type, texts, next, all, book } = openPage(DeliveryAddNewAddressComponent, fields);
  expect(all('app-map')).toEqual([]);
  type('app-address-search', '100101');
  await vi.waitFor(() => expect(next().disabled).toBe(false));
  expect(all('app-address-field')).toEqual([]);
  // The first press saves nothing and brings up the flat, though the button was enabled while no
  // field was on screen.
  next().click();
  expect(texts('app-address-field label')).toEqual(['Flat']);
  expect(book()).toEqual([]);

  type('app-address-field', '8B');
  next().click();
  await vi.waitFor(() =>
    expect(book()).toMatchObject([{ unit: '8B', latitude: 22.276, longitude: 114.168 }]),
  );
});
