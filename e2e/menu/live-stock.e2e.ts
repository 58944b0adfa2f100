import assert from 'node:assert/strict';
import { item } from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import { cartShows, openMenu, serveDemo, tapItem, tile } from '../steps/menu.ts';

journey('a dish sells out, and comes back, while the menu shows', async (visit) => {
  const { world, faults } = visit.backend;
  const { id } = serveDemo(visit, {
    items: [item('i1', 'Noodles', 48), item('i2', 'Rice', 30)],
    menu: { settings: { inventory: 'live' } },
  });
  const isSoldOut = (name: string) => tile(visit, name).getByText('Sold out').isVisible();
  const soldOut = () => Promise.all(['Noodles', 'Rice'].map(isSoldOut));
  // Browsers give up on a stream that is refused once, so the application has to ask again.
  faults.fail('/live/document', { status: 503 });
  const streams: number[] = [];
  visit.page.on('response', (answer) => {
    if (answer.url().includes('/live/')) streams.push(answer.status());
  });
  await openMenu(visit);
  assert.deepEqual(await soldOut(), [false, false]);

  world.setStock(id, { i1: 0 });
  await eventually(soldOut, [true, false]);

  world.setStock(id, { i1: 5, i2: 0 });
  await eventually(soldOut, [false, true]);
  await tapItem(visit, 'Noodles');
  await cartShows(visit, 1, '$ 48');
  assert.deepEqual(streams, [503, 200]);
});
