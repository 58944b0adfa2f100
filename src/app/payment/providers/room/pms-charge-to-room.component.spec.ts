import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { overStandIn } from '@test/over-stand-in';
import { openPayingPage } from '@test/pages/paying-page';
import { openBistro } from '@test/records/bistro';
import { words } from '@test/render';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { CheckRoomField } from '../../../util/forms/form-definitions';

const ROOM = { name: 'room', title: 'Room', input: 'text', required: true };
const NAME = { name: 'lastName', title: 'Name', input: 'text', required: true };
const MAIL = { name: 'email', title: 'Mail', input: 'email' };
/**
 * The option's value is 1 while its display text is "East", so a test can tell which of them is
 * drawn.
 */
const WING = {
  name: 'wing',
  title: 'Wing',
  input: 'text',
  options: [{ value: 1, display: 'East' }],
};
/**
 * The id is what lets this record fill the form; the room and last name match the field names
 * above.
 */
const LEE = { id: 9, room: 88, lastName: 'Lee' };

/**
 * Without a second argument the guest has already proved room 88, so the form starts out filled.
 */
async function open(checkRoomFields: CheckRoomField[] | undefined, provedRoom: object = LEE) {
  const { backend, provider } = overStandIn();
  const { alert, orders } = openBistro({
    context: { form: { checkRoomFields } },
    providers: [provider],
    routes: [{ path: '**', children: [] }],
  });
  // Reaches the back end as the text "100" in the parameters of the room check.
  orders.order!.grandTotal = 100;
  TestBed.inject(DialogService).setDialogController(TestBed.inject(MatDialog));
  // Has to be stored before the method is chosen, because the component reads the proved room
  // once, as it initialises.
  LocalStorageService.setLocal('authHotelRoom', provedRoom);
  const page = openPayingPage();
  const payment = await page.choose({ gateway: 'pms', method: 'charge-to-room' });
  /** Waits for these parts of the open dialog. */
  const inDialog = (selector: string) =>
    vi.waitFor(() => {
      page.set();
      const parts = document.querySelectorAll<HTMLElement>(`[role=dialog] :is(${selector})`);
      // A failed expectation makes waitFor try again, so this waits until the dialog has opened.
      expect(parts.length).toBeGreaterThan(0);
      return Array.from(parts);
    });
  return { backend, alert, page, payment, inDialog };
}

// Each row gives the fields, the stored room, the expected validity and the messages under the
// form after touching. In the last row the required field has no value and shows no message, yet
// the form stays invalid.
it.each([
  ['a proved room fills the form', [ROOM, NAME], LEE, true, []],
  ['a record without an id does not', [ROOM], { room: 88 }, false, ['Please fill this in.']],
  ['an address is checked', [MAIL], { id: 9, email: 'lee' }, false, [expect.stringContaining('@')]],
  [
    'a field that is not drawn still counts',
    [{ ...WING, input: 'date', required: true }],
    LEE,
    false,
    [],
  ],
])('%s', async (_, fields, provedRoom, isValid, errors) => {
  const { page, payment } = await open(fields, provedRoom);
  payment.touchFields();
  expect([payment.isValid(), page.texts('[role=alert] .grow')]).toEqual([isValid, errors]);
});

// An optional list has an extra "None" and is valid untouched; a required one offers only "East"
// and is invalid until chosen.
it.each([
  [false, ['None', 'East']],
  [true, ['East']],
])('a list that is required (%s) offers %j', async (required, choices) => {
  const { page, payment } = await open([{ ...WING, required }]);
  expect([page.texts('app-room-form option'), payment.isValid()]).toEqual([choices, !required]);
});

it('cannot be paid with where the brand names no fields, and says so', async () => {
  const { payment, alert } = await open(undefined);
  expect(payment.isValid()).toBe(false);
  expect(alert).toHaveBeenCalledExactlyOnceWith('', expect.stringContaining('not defined'));
});

// Three fields are defined but the mail has no value, so the dialog lists just the room and the
// name.
it("has the filled fields confirmed, then names the room's guest beside the charge", async () => {
  const { backend, payment, inDialog } = await open([ROOM, NAME, MAIL]);
  const started = vi.fn();
  payment.startPayment(started, vi.fn());
  expect((await inDialog('dt, dd')).map(words)).toEqual(['Room', '88', 'Name', 'Lee']);
  expect(backend.requestsTo('pms')).toMatchObject([
    { params: { storeId: '5', grandTotal: '100', room: '88', lastName: 'Lee' } },
  ]);
  // The check alone must not start the payment; that waits for the press on the confirm button.
  expect(started).not.toHaveBeenCalled();

  (await inDialog('.primary'))[0].click();
  await vi.waitFor(() => expect(started).toHaveBeenCalledOnce());
  expect(started.mock.lastCall).toMatchObject([
    { async: false, charge: { gateway: 'pms' }, pmsMember: { id: 8801, lastName: 'Lee' } },
  ]);
});

it("tells the hotel's reason for a failed check, and leads back to the cart", async () => {
  const { backend, payment, inDialog } = await open([ROOM, NAME]);
  const back = vi.spyOn(TestBed.inject(Location), 'back');
  // The message of the failed answer should reach the dialog unchanged, with no retry button
  // beside it.
  backend.faults.fail('pms', { status: 503, message: 'The night audit is running.' });
  payment.startPayment(vi.fn(), vi.fn());
  const [message, ...buttons] = await inDialog('p, .button');
  expect([message, ...buttons].map(words)).toEqual(['The night audit is running.', 'Back to cart']);

  buttons[0].click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
});

it('opens the page of an order that comes back unpaid', async () => {
  const { page } = await open([ROOM, NAME]);
  await page.comesBackUnpaid();
  await vi.waitFor(() => expect(page.address()).toContain('/order/store/5/order/7'));
});
