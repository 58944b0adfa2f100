/*
 * Opens both pickup dialogs over one store with two methods and two points, and plays the guest by
 * tapping visible text. `show` renders a dialog and hands back helpers along with `answers`, the
 * list of what was submitted. Each test ends by waiting until that list holds exactly one answer.
 * The inputs given to the method dialog decide where it starts, so both a fresh choice and an edit
 * are covered.
 */
import { openOrder } from '@test/records/order-dialog';
import { Data } from '../../../../model/data';
import { Location } from '../../../../model/store/location';
import { PickupMethodDialogComponent } from './pickup-method-dialog.component';
import { PickupPointDialogComponent } from './pickup-point-dialog.component';

/**
 * Compared whole in the answer, so losing a field on the way, such as `name_zh`, fails the test.
 */
const POND = { id: 2, name: 'By the pond', name_zh: '池畔' };
const method = (code: string) => ({ code, label: `byod.pickup-method.${code}` });
const VAN = { vehicle: 'Van', plate: 'AB 12', vehicleColor: 'Red', note: null };

function atGarden() {
  const order = openOrder();
  order.store.location = Data.toData(Location, {
    pickupMethod: ['counter', 'curbside'],
    pickupPoints: [{ id: 1, name: 'Main gate' }, POND],
  });
  return order;
}

describe('the pickup point', () => {
  it('is answered whole, and closing answers nothing', async () => {
    const { show, closed } = atGarden();
    const { all, tap, answers } = show(PickupPointDialogComponent);
    all('[aria-label=Close]')[0].click();
    expect(closed).toEqual(['all']);
    tap('By the pond');
    await vi.waitFor(() => expect(answers).toEqual([{ action: 'ok', result: POND }]));
  });
});

describe('the pickup method', () => {
  it('warns of a method that the payment does not serve, then asks for the vehicle', async () => {
    const { tap, fill, all, texts, answers } = atGarden().show(PickupMethodDialogComponent, {
      pickupMethod: { method: method('counter') },
      selectedConfig: { pickupMethod: ['counter'] },
    });
    tap('At the kerb');
    tap('Go back');
    expect(texts('[aria-current=true] b')).toEqual(['At the counter']);

    // The first tap led only to the notice, and going back left the counter marked, so the method
    // has to be tapped again.
    tap('At the kerb');
    tap('Change');
    fill('Van', 'AB 12');
    // Two of the three required fields are not enough; the note may stay null.
    expect(all<HTMLButtonElement>('.next')[0].disabled).toBe(true);
    fill('Van', 'AB 12', 'Red');
    tap('Confirm');
    const result = { method: method('curbside'), info: VAN };
    await vi.waitFor(() => expect(answers).toEqual([{ action: 'ok', result }]));
  });

  // Stage 2 opens on the prefilled vehicle form, so Confirm returns it unchanged. Without a stage
  // the list comes first, and the counter takes no vehicle, so `info` ends as null.
  it.each([
    ['keeps the vehicle when only that is edited', 2, 'Confirm', 'curbside', VAN],
    ['forgets it with another method', undefined, 'At the counter', 'counter', null],
  ])('%s', async (_, stage, button, code, info) => {
    const pickupMethod = { method: method('curbside'), info: VAN };
    const { tap, answers } = atGarden().show(PickupMethodDialogComponent, { pickupMethod, stage });
    tap(button);
    const result = { method: method(code), info };
    await vi.waitFor(() => expect(answers).toEqual([{ action: 'ok', result }]));
  });
});
