import type { Backend } from '../../backend/backend.ts';
import { listen } from '../../backend/listen.ts';
import { startKitchen } from '../../backend/ordering/kitchen.ts';
import { startCalling } from '../../backend/queueing/line.ts';
import { smallBrands } from '../../backend/seeds/editions/brands.ts';
import { PASSWORD, members } from '../../backend/seeds/members/members.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';

const LINKS = {
  "The brand's home": '/',
  'Code, phone width': '/home/store/5?mode=byod&spot=12&key=K1',
  'A table': '/order/store/5/mode/byod?spot=12&key=K1',
  Takeaway: '/order/store/5/mode/takeaway?brandId=1',
  Delivery: '/order/store/5/mode/delivery?brandId=1&addressId=1',
  'Finding a store': '/crm/brand/1/directory',
  'The food court': '/home/court/3',
  'An address by pin': '/order/store/51/mode/takeaway?brandId=1',
  'List of stores': '/crm/brand/1/store-list',
  'Store locator': '/crm/brand/1/locator',
  'Garden, takeaway': '/order/store/70/mode/takeaway?brandId=1',
  'Garden, code 1234': '/order/store/70/mode/byod?spot=8&key=K1',
  'Every way to pay': '/order/store/90/mode/takeaway?brandId=1',
  'Hotel, room 88 (Lee)': '/order/store/91/mode/takeaway?brandId=1',
  'Manila, all benefits': '/order/store/92/mode/takeaway?brandId=1',
  'Open payments': '/stand-ins/pay',
  'A pre-order': '/order/store/5/mode/preorder',
  'History (member 101)': '/order/brand/1/order-history',
  'Recent orders': '/app/reorder/brand/1',
  'Garden, the bill': '/order/brand/1/order-history?mode=byod&storeId=70&spot=8&key=K1',
  'A queue': '/queue/store/5?brandId=1',
  'The inbox': '/crm/brand/1/inbox',
  'The member home': '/crm/brand/1/home',
  'The member hub': '/app/membership/brand/1/membershiphub',
  Rewards: '/app/rewards/brand/1',
  'The e-wallet': '/crm/brand/1/ewallet/details',
  'Stamp cards': '/app/stamps/brand/1',
  'The settings': '/crm/brand/1/settings',
  'Sent texts and mails': '/stand-ins/outbox',
  'The test area': '/test/module/store/500',
};

/** Its banner leads to sign-in: no visit begins with a dialog. */
const HOME = '/app/home/brand/1';

/** The brand's other programmes, each tried by signing in. */
const PROGRAMMES = {
  otp: 'Sign in by code',
  email: 'Register by e-mail',
  oauth: 'An outside programme',
  direct: 'Sign in at once',
  wallet: 'Pay from the e-wallet',
  pentavio: 'Pentavio members',
  quadrell: 'Quadrell members',
  vistrelle: 'Vistrelle members',
  'member-id': 'Sign in by member ID',
};

/** Brands with an edition of their own. */
function showEditions(port: number): void {
  console.log('\n  Brand editions');
  for (const { host, name, country } of smallBrands) {
    if (!country)
      console.log(`  ${name.split('|')[0].padEnd(22)}http://${host}.localhost:${port}/`);
  }
}

/** Serves a built application and the stand-in back end from one address, and says what to open. */
export async function show(backend: Backend, site: string): Promise<void> {
  const port = Number(process.env['PORT'] ?? 4200);
  try {
    await listen(backend, site, port);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(
      `Port ${port} is taken. Choose another, for example: PORT=${port + 100} npm start`,
    );
    process.exit(1);
  }
  seedOrders(backend.world, `http://localhost:${port}`);
  startKitchen(backend.world);
  startCalling(backend.world);
  console.log();
  for (const [name, address] of Object.entries(LINKS)) {
    console.log(`  ${name.padEnd(22)}http://localhost:${port}${address}`);
  }
  for (const [programme, name] of Object.entries(PROGRAMMES)) {
    console.log(`  ${name.padEnd(22)}http://${programme}.localhost:${port}${HOME}`);
  }
  showEditions(port);
  console.log(`\n  Member 101 signs in with ${members[0]['phone']} and ${PASSWORD}`);
  console.log('\nCtrl-C ends it.');
  process.on('SIGINT', () => process.exit(0));
}
