/** Pages keep the room of what is on its way, so that nothing moves from under a finger. */
import assert from 'node:assert/strict';
import { journey } from '../harness/journey.ts';
import { DESKTOP, PHONE } from '../harness/visit.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';

/** From here on people notice: the sum of the shifts, as shares of the screen. */
const LIMIT = 0.1;

interface LayoutShift extends PerformanceEntry {
  value: number;
}

const PAGES = [
  ['the page behind a table’s code', '/home/store/6?mode=byod&spot=5&key=K9', PHONE],
  ['the address book', '/app/membership/brand/1/address', DESKTOP],
] as const;

for (const [name, address, viewport] of PAGES) {
  journey(
    `${name} stands still while it loads`,
    async (visit) => {
      const { page } = visit;
      leaveOutPopups(visit);
      await page.addInitScript(() => {
        const total = globalThis as unknown as { shift: number };
        total.shift = 0;
        new PerformanceObserver((list) => {
          for (const entry of list.getEntries()) total.shift += (entry as LayoutShift).value;
        }).observe({ type: 'layout-shift', buffered: true });
      });
      await beSignedIn(visit);
      await visit.open(address);
      await visit.settled();
      const shift = await page.evaluate(() => (globalThis as unknown as { shift: number }).shift);
      assert.ok(shift < LIMIT, `It has moved by ${shift}.`);
    },
    { viewport },
  );
}
