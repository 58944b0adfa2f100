/*
 * Describes charging a hotel room as one row with three attempts. Each starts with chargeTo, which
 * names the room and the guest and then places the order. The pair decides what comes next: 88
 * with Lee opens the room's details, 13 with Ho is refused, and 88 with Ho matches no room. Only
 * Confirm in the details leads on to the order page.
 */
import assert from 'node:assert/strict';
import type { Visit } from '../../../harness/visit.ts';
import { orderPageOpens, placeOrder } from '../../../steps/checkout.ts';
import { nameRoom } from '../../../steps/hotel.ts';
import { orderCard } from '../../../steps/orders.ts';
import { dialogButton } from '../../../steps/page.ts';
import type { ProviderRow } from '../provider-row.ts';

async function chargeTo(visit: Visit, room: string, lastName: string): Promise<void> {
  await nameRoom(visit, room, lastName);
  await placeOrder(visit);
}

async function closeDialogThatSays({ page }: Visit, text: string): Promise<void> {
  // Found by its text, so that Close is pressed in the expected dialog. Waiting until it is gone
  // keeps it out of the way of the next attempt.
  const dialog = page.getByRole('dialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: 'Close' }).click();
  await dialog.waitFor({ state: 'detached' });
}

export const ROOM: ProviderRow[] = [
  {
    config: 'pms/charge-to-room',
    name: 'Charge to room',
    component: 'app-pms-charge-to-room',
    cancel: {
      async act(visit) {
        await chargeTo(visit, '88', 'Lee');
        await closeDialogThatSays(visit, 'Room details');
      },
    },
    decline: {
      async act(visit) {
        // Two refusals in one attempt: the first is closed here, and the second is left open for
        // the text in says.
        await chargeTo(visit, '13', 'Ho');
        await closeDialogThatSays(visit, 'Nothing can be charged to this room.');
        await chargeTo(visit, '88', 'Ho');
      },
      says: 'These details match no room.',
    },
    pay: {
      async act(visit) {
        await chargeTo(visit, '88', 'Lee');
        await dialogButton(visit, 'Confirm').click();
        await orderPageOpens(visit);
        await orderCard(visit).getByText('Charge to room').waitFor();
        // A missing room gives undefined, which fails the comparison below. The bill list must
        // start with the charge of 100.
        const room = visit.backend.world.rooms.find(({ roomNo }) => roomNo === '88');
        assert.partialDeepStrictEqual(room?.bills, [{ chargeAmount: 100 }]);
      },
    },
  },
];
