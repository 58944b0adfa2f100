/*
 * Moves a delivery from lunchtime to the next evening and checks what becomes of a dish that is
 * sold at lunch alone. The menu and the store are given the same two periods; the page must name
 * the dish that falls out, and drop it once the change is confirmed.
 */
import { delivers, item } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { cartShows, chooseTime, modeBar, openMenu, serveDemo, tapItem } from '../steps/menu.ts';

journey('a delivery to a saved address is moved to tomorrow, without the lunch', async (visit) => {
  // The location is read before the demo store takes the place of store 5, and is handed on to it
  // below.
  const [hour, location] = [3_600_000, visit.backend.world.store(5)?.['location']];
  const periods = [
    {
      id: 1,
      code: 'LUNCH',
      startTime: '11:00',
      endTime: '14:59',
      start: 11 * hour,
      end: 14.99 * hour,
    },
    {
      id: 2,
      code: 'LATER',
      startTime: '15:00',
      endTime: '23:00',
      start: 15 * hour,
      end: 23 * hour,
    },
  ];
  // The noodles are bound to no period. The lunch box belongs to LUNCH, so 19:25, which lies in
  // LATER, rules it out.
  const items = [
    item('i1', 'Noodles', 48),
    item('i2', 'Lunch box|午餐飯盒', 60, { periods: ['LUNCH'] }),
  ];
  serveDemo(visit, { items, menu: { periods }, store: { ...delivers, location, periods } });
  await openMenu(visit, '/order/store/5/mode/delivery?brandId=1&addressId=1');
  await eventually(() => modeBar(visit).innerText(), /Moon Street|Home/);
  await tapItem(visit, 'Noodles');
  await tapItem(visit, 'Lunch box');

  await modeBar(visit).locator('.time').getByRole('button').click();
  // The courier takes 25 minutes.
  await chooseTime(visit, '19:25', 6);
  const question = visit.page.getByRole('dialog', { name: 'Before you go on' });
  await eventually(() => question.getByRole('listitem').allInnerTexts(), ['Lunch box']);
  await assertAccessible(visit);
  await question.getByRole('button', { name: 'Change time' }).click();

  // Of the two dishes the noodles at 48 remain.
  await cartShows(visit, 1, '$ 48');
  await eventually(() => modeBar(visit).innerText(), /06\/01\/2026 19:25/);
});
