/** Places whose records come when the guest has gone on. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { checkout, goToCheckout } from '../steps/checkout.ts';
import { followLink, tapItem } from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

for (const [place, address] of [
  ['a table’s store', '/home/store/70?mode=byod&spot=5&key=K9'],
  ['a food court', '/home/court/3'],
]) {
  journey(`${place} that comes late leaves the next order alone`, async (visit) => {
    const { page, backend } = visit;
    const release = backend.faults.hold('asset/context');
    await visit.open(address);
    await eventually(() => backend.requestsTo('asset/context').length, 1);
    await followLink(visit, '/order/store/5/mode/takeaway?brandId=1');
    await tapItem(visit, 'Curry chicken rice');
    release();
    await visit.settled();
    await goToCheckout(visit);
    await checkout(visit).getByText('Half Moon Star Street').waitFor();
    assert.equal(backend.requestsTo('calculate.json').at(-1)?.params['courtId'], undefined);

    // Nobody has taken it, so the way back loads it anew.
    await page.evaluate(() => history.go(-3));
    await pageButton(visit, 'Order now').waitFor();
  });
}
