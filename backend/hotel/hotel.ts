import { answer, type Area } from '../area.ts';
import { sumOf } from '../ordering/money.ts';
import { roomMember } from './rooms.ts';

/** Finding a hotel's guest by room and name, and checking them out. */
export const hotel: Area = (app, world) => {
  app.post('/api/v1/pms/checkroomdetails.json', (c) => {
    const { room: roomNo = '', lastName = '', fields, grandTotal } = c.var.params;
    const room = world.rooms.find((one) => one.roomNo === roomNo.trim());
    if (room?.guest.lastName.toLowerCase() !== lastName.trim().toLowerCase()) return answer(c, []);
    if (grandTotal && room.barred) return c.text('PMS_NO_POST', 406);

    const members = [roomMember(room, world.now())];
    if (fields !== 'bill') return answer(c, members);
    return answer(c, { bills: room.bills, members, roomNumber: room.roomNo });
  });

  // The room stays occupied, so that it can be tried again.
  app.post('/api/v1/pms/checkout.json', async (c) => {
    const body = await c.req.json<{ room?: string }>();
    const room = world.rooms.find(({ roomNo }) => roomNo === body.room);
    const success = !!room && sumOf(room.bills, ({ chargeAmount }) => chargeAmount) <= 0;
    return answer(c, { success, date: world.now() });
  });
};
