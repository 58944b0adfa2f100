/** For who has set the browser to text of twice the size: a phone still shows all, and takes every tap. */
import assert from 'node:assert/strict';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { journey } from '../harness/journey.ts';
import { screenFaults } from '../harness/screen-faults.ts';
import type { Visit } from '../harness/visit.ts';
import { openCheckout } from '../steps/checkout.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';

/**
 * Followed in this order within one visit, after the checkout and the menu. Each address is also
 * the key under which its faults are reported.
 */
const PAGES = [
  '/app/home/brand/1',
  '/app/ordering/brand/1',
  '/app/directory/brand/1',
  '/crm/brand/1/directory',
  '/app/rewards/brand/1',
  '/app/settings/brand/1',
  '/app/membership/brand/1',
  '/app/membership/brand/1/membershiphub',
  '/app/membership/brand/1/edit',
  '/order/store/5/order/901',
  '/order/brand/1/order-history',
  '/queue/store/5',
];

// Faults are gathered by page and compared at the end, so one run names every page that fails
// instead of stopping at the first.
journey(
  'with large text, no main page scrolls sideways or covers a button',
  async (visit) => {
    seedOrders(visit.backend.world, visit.url);
    leaveOutPopups(visit);
    await beSignedIn(visit);
    const faults: Record<string, string[]> = {};
    // Waits until the page is at rest, since boxes that still move would be measured in the wrong
    // place. A page without faults leaves no key, so an empty object means success.
    const look = async (name: string) => {
      await visit.settled();
      const found = [...(await screenFaults(visit)), ...(await buttonFaults(visit))];
      if (found.length) faults[name] = found;
    };

    // The checkout comes before the list because going back from it leads to the menu.
    await openCheckout(visit);
    await look('the checkout');
    await visit.page.goBack();
    await look('the menu');
    for (const address of PAGES) {
      await followLink(visit, address);
      await look(address);
    }
    assert.deepEqual(faults, {});
  },
  { fontSize: 32 },
);

/**
 * Runs inside the browser and hands back plain strings, as elements cannot cross to the test.
 */
function buttonFaults({ page }: Visit): Promise<string[]> {
  return page.evaluate(() => {
    const buttons = [
      ...document.querySelectorAll<HTMLElement>(
        'button:enabled:not([aria-hidden=true] *), a[href]',
      ),
    ];
    // Of 100 visible buttons the first 30 and the last 10 are tried; of 35, all are.
    const seen = buttons.filter((button) => button.checkVisibility({ visibilityProperty: true }));
    // A long menu has hundreds of the same.
    return [...seen.slice(0, 30), ...seen.slice(30).slice(-10)].flatMap((button) => {
      // A point outside the window hits nothing, so the button is first brought to the middle. A
      // smooth scroll would still be under way when the box is read.
      button.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
      const { left, top, width, height } = button.getBoundingClientRect();
      // Probes three points on the middle line: a button 200 wide that starts at 10 is hit at 40,
      // 110 and 180. A point that hits nothing gives null and counts as a fault; only undefined
      // means that all three were free.
      const covers = [0.15, 0.5, 0.85]
        .map((share) => document.elementFromPoint(left + share * width, top + height / 2))
        .find((hit) => !hit || !(button.contains(hit) || hit.contains(button)));
      const name = button.ariaLabel ?? button.innerText;
      const found = covers === undefined ? [] : [`${name} lies below ${covers?.className}`];
      // Where a box has a colour, words that stand out of it look broken.
      const bursts = [button, ...button.querySelectorAll('*')].some(
        (part) =>
          part.clientWidth > 0 &&
          [...part.childNodes].some((node) => node.nodeType === 3 && node.nodeValue?.trim()) &&
          getComputedStyle(part).overflow === 'visible' &&
          getComputedStyle(part).backgroundColor !== 'rgba(0, 0, 0, 0)' &&
          (part.scrollWidth > part.clientWidth + 1 || part.scrollHeight > part.clientHeight + 1),
      );
      return bursts ? [...found, `${name} is larger than its room`] : found;
    });
  });
}
