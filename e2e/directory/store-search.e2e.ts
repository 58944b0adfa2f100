/*
 * One journey follows the store search in the directory through two failures, one on opening and
 * one while scrolling for more. After each, the alert is closed and the next attempt must succeed
 * without losing what was listed. The position is granted from the start, so sorting by distance
 * needs no prompt.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { openMenu } from '../steps/menu.ts';
import { openDirectory, searchStores, storeCards, storeNames } from '../steps/stores.ts';

const AT_HARBOUR = {
  geolocation: { latitude: 22.287, longitude: 114.161 },
  permissions: ['geolocation'],
};

journey(
  'a failed search says so, and the next one lists stores; so does the next scroll',
  async (visit) => {
    const { page, backend } = visit;
    // Waits until the alert is gone, so that a later call cannot mistake the old alert for a new
    // one.
    const tellFailure = async () => {
      const alert = page.getByRole('alertdialog');
      await alert.getByText('Please try again.').waitFor();
      await alert.getByRole('button').click();
      await alert.waitFor({ state: 'detached' });
    };
    await openMenu(visit);
    backend.faults.fail('store/store.json', { status: 503, message: 'Please try again.' });
    await openDirectory(visit);
    await tellFailure();

    await searchStores(visit, 'central');
    await eventually(async () => (await storeNames(visit)).includes('Half Moon Harbour'), true);
    await page.getByRole('button', { name: 'Find stores near me' }).click();
    await eventually(async () => (await storeNames(visit)).length, 10);

    backend.faults.fail('store/store.json', { status: 503, message: 'Please try again.' });
    await storeCards(visit).last().scrollIntoViewIfNeeded();
    await tellFailure();
    assert.equal((await storeNames(visit)).length, 10);
    // Scrolling up and down again brings the end of the list back into view, which asks for more a
    // second time.
    await storeCards(visit).first().scrollIntoViewIfNeeded();
    await storeCards(visit).last().scrollIntoViewIfNeeded();
    await eventually(async () => (await storeNames(visit)).length > 10, true);
    const offsets = backend.requestsTo('store/store.json').map(({ params }) => params['offset']);
    // The failed request and its repetition both start at 10. Had the failure moved the offset on,
    // the second page of stores would be skipped.
    assert.deepEqual(offsets.slice(-2), ['10', '10']);
  },
  AT_HARBOUR,
);
