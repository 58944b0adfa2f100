/*
 * Runs the address dialog against a test back end, with a signed-in member whose catering order
 * has an incomplete address. One test follows a save through to the directory state, the other an
 * answer without an address. Both rely on forCatering, which prepares the session and state before
 * the dialog is shown, since the dialog reads the address on creation.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openOrder } from '@test/records/order-dialog';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { AddressDetailsComponent } from './address-details.component';

/**
 * With the address below only the floor is asked: the street is autofilled, the unit is present,
 * and the block is empty but optional.
 */
const addressFields = [
  { name: 'street', title: 'Street', required: true, autofill: true },
  { name: 'unit', title: 'Unit', required: true },
  { name: 'floor', title: 'Floor', required: true },
  { name: 'block', title: 'Block' },
];

async function forCatering() {
  const order = openOrder({ context: { form: { addressFields } } });
  const { world } = order.backend;
  world.signIn(world.members[0], 'mei');
  TestBed.inject(ConfigService).setSessionId('mei');
  const directory = TestBed.inject(DirectoryContext);
  await settle();
  const deliveryAddress = { id: 1, name: 'Home', unit: '8B', floor: '', block: '' };
  const humanScheduleTime = '06/01/26 12:00';
  directory.state = { mode: 'catering', storeId: 5, deliveryAddress, humanScheduleTime };
  // Differs from the confirmed time, so the test can tell if a time only looked at slips into the
  // order.
  directory.tempState = { humanScheduleTime: 'only looked at' };
  return { ...order, directory, dialog: order.show(AddressDetailsComponent) };
}

describe('the details of an address', () => {
  it('are asked where they lack, saved, and leave mode and time as they are', async () => {
    const { dialog, directory, backend, closed } = await forCatering();
    expect(dialog.texts('.field > span')).toEqual(['Floor', 'Note to the rider']);
    dialog.fill('9', 'Green door');
    dialog.tap('Confirm');

    await vi.waitFor(() => expect(closed).toEqual(['all']));
    const typed = { unit: '8B', floor: '9', note: 'Green door' };
    expect(backend.requestsTo('address/1')[0].params).toMatchObject({ ...typed, geocode: 'false' });
    // The street was neither typed nor in the starting state; it comes from the back end's answer,
    // which is what gets selected.
    expect(directory.state).toMatchObject({
      mode: 'catering',
      humanScheduleTime: '06/01/26 12:00',
      storeId: 5,
      deliveryAddress: { ...typed, street: 'Moon Street' },
    });
  });

  it('count as not saved when the answer holds no address', async () => {
    const { dialog, backend, alert, closed } = await forCatering();
    backend.faults.answer('address/1', { data: null });
    dialog.tap('Confirm');
    await vi.waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(/could not save/));
    // The button works again and no dialog was closed, so the guest can retry.
    expect([dialog.all<HTMLButtonElement>('.next')[0].disabled, closed]).toEqual([false, []]);
  });
});
