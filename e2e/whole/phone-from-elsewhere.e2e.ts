/*
 * Sets the browser to New York time and checks that five pages still show fixed days and hours to
 * a signed-in member. A page passes as soon as its text can be seen.
 */
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { journey } from '../harness/journey.ts';
import { WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';

/**
 * The patterns accept a line break where day and hour are parted.
 */
const PAGES = {
  '/app/reorder/brand/1': /2026-01-05,\s12:45/,
  '/order/store/5/order/901': /13:00\s+2026-01-04/,
  '/app/inbox/brand/1': 'Dec 24, 2025',
  '/crm/brand/1/promotions': '31-03-2027',
  [`${WALLET}/details`]: '8:12 PM',
};

journey(
  'a visitor whose phone has kept the time of home reads the days and hours of the brand',
  async (visit) => {
    seedOrders(visit.backend.world, visit.url);
    await beSignedIn(visit);
    for (const [address, text] of Object.entries(PAGES)) {
      await visit.open(address);
      await visit.page.getByText(text).first().waitFor();
    }
  },
  { timezoneId: 'America/New_York' },
);
