import type { Backend } from '../../backend/backend.ts';
import { listen } from '../../backend/listen.ts';
import { startKitchen } from '../../backend/ordering/kitchen.ts';
import { takeaway } from '../../backend/ordering/sample-orders.ts';
import { startCalling } from '../../backend/queueing/line.ts';
import { keepOrder, seedOrders } from '../../backend/seeds/orders/orders.ts';
import { linkLines } from './links.ts';

/** Serves a built application and the stand-in back end from one address, and says what to open. */
export async function show(backend: Backend, site: string): Promise<void> {
  const port = Number(process.env['PORT'] ?? 4200);
  try {
    await listen(backend, site, { port });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(
      `Port ${port} is taken. Choose another, for example: PORT=${port + 100} npm start`,
    );
    process.exit(1);
  }
  const origin = `http://localhost:${port}`;
  seedOrders(backend.world, origin);
  // The link to the garden's bill leads to one.
  const meal = takeaway({ type: 'byod', storeId: 70, spot: '8' });
  keepOrder(backend.world, origin, { record: meal, statuses: ['scheduled'] });
  startKitchen(backend.world);
  startCalling(backend.world);
  console.log(`\n${linkLines(port).join('\n')}`);
  console.log('\nCtrl-C ends it.');
  process.on('SIGINT', () => process.exit(0));
}
