/*
 * Browser journeys for the tags that filter a takeaway menu. Each one puts a store with tagged
 * dishes into the simulated backend, opens its menu, and taps tags; a shared check then compares
 * the pressed tags, the headings of the result and the presence of the normal grid. Around this
 * core they test the way back, the wide layout, and the notices and questions that guard a
 * category.
 */
import assert from 'node:assert/strict';
import { item, menu, section, store } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { cartShows, tapItem, TAKEAWAY } from '../steps/menu.ts';

/**
 * Another parameter is appended with &, so TAKEAWAY has to contain a query already.
 */
const MENU = `${TAKEAWAY}&back=true`;

/**
 * Spreads the tags so that each selection gives a different result: Noodles has one, Tofu both,
 * Greens only the other, and Rice none, so Rice must vanish as soon as a tag is on.
 */
async function openTaggedMenu(visit: Visit): Promise<void> {
  const sections = [
    section('mains', 'Mains', [
      item('noodles', 'Noodles', 48, { tags: ['Spicy'] }),
      item('tofu', 'Tofu', 40, { tags: ['Spicy', 'Vegan'] }),
      item('rice', 'Rice', 12),
    ]),
    section('sides', 'Sides', [item('greens', 'Greens', 30, { tags: ['Vegan'] })]),
  ];
  // The ids come from the position, 0 for Spicy and 1 for Vegan, while the dishes refer to their
  // tags by name.
  const badges = ['Spicy', 'Vegan'].map((name, id) => ({ id, name, type: 'item' }));
  const settings = { quickAlacarte: true };
  visit.backend.world.putStore(store(5, 'Demo', menu(sections, [], { badges, settings })));
  await visit.open(MENU);
  // The reminder is left open: it may cover no tag.
  await visit.page.getByRole('button', { name: 'Got it' }).waitFor();
}

const tags = ({ page }: Visit) => page.getByRole('group', { name: 'Tags' });
const tapTag = (visit: Visit, name: string) => tags(visit).getByRole('button', { name }).click();

/** Waits until these tags are on, and the result lists these categories and dishes. */
async function shows(visit: Visit, selection: string[], results: string[]): Promise<void> {
  const marked = tags(visit).getByRole('button', { pressed: true });
  // Keeps only the first line of a button's text, so further lines inside the button do not
  // disturb the comparison.
  const names = async () => (await marked.allInnerTexts()).map((text) => text.split('\n')[0]);
  await eventually(names, selection);
  const headings = visit.page.locator('app-tags-filter-result').getByRole('heading');
  // Categories and dishes are both headings, so one flat list in page order checks the grouping
  // too.
  await eventually(() => headings.allInnerTexts(), results);
  // The result replaces the normal grid: with results there must be no grid, and with an empty
  // list exactly one.
  await eventually(() => visit.page.locator('app-item-grid').count(), results.length ? 0 : 1);
}

journey('tags narrow the menu, and back clears them before it leaves the page', async (visit) => {
  const { page } = visit;
  // Gives the browser history a page before the menu, which the second step back at the end
  // returns to.
  await visit.open('/app/home/brand/1');
  await visit.settled();
  await openTaggedMenu(visit);

  await tapTag(visit, 'Spicy');
  await shows(visit, ['Spicy'], ['Mains', 'Noodles', 'Tofu']);
  await tapTag(visit, 'Vegan');
  // Two tags widen the result instead of narrowing it: a dish needs only one of them. Tofu has
  // both and is still listed once, and Noodles leaves when Spicy is switched off again.
  await shows(visit, ['Spicy', 'Vegan'], ['Mains', 'Noodles', 'Tofu', 'Sides', 'Greens']);
  await tapTag(visit, 'Spicy');
  await shows(visit, ['Vegan'], ['Mains', 'Tofu', 'Sides', 'Greens']);

  // The force option skips Playwright's checks before a click, among them whether another element
  // would receive it; the reminder is still open at this point. The click alone puts the dish in
  // the cart.
  await page.getByRole('heading', { name: 'Greens' }).click({ force: true });
  // The s flag lets the dot cross line breaks, so the pattern spans the whole bar from the count
  // of 1 to the price.
  await eventually(() => page.locator('app-cart-action').innerText(), /^1\s.*View cart\s\$ 30$/s);
  await assertAccessible(visit);

  const back = page.getByRole('button', { name: 'Back' });
  await back.click();
  // The first step back only returns the selection to All and brings the grid back. The address
  // has to be that of the menu still, and the second step leaves it.
  await shows(visit, ['All'], []);
  assert.match(page.url(), /mode\/takeaway/);
  await back.click();
  await eventually(() => page.url(), /home\/brand\/1/);
});

journey(
  'on a desktop, the result of a tag takes the room of side menu and cart too',
  async (visit) => {
    // Counts only visible columns, so a column that is hidden but still in the page counts as
    // gone.
    const columns = visit.page
      .locator('app-category-side-select, app-cart')
      .filter({ visible: true });
    await openTaggedMenu(visit);
    await eventually(() => columns.count(), 2);

    await tapTag(visit, 'Vegan');
    await shows(visit, ['Vegan'], ['Mains', 'Tofu', 'Sides', 'Greens']);
    await eventually(() => columns.count(), 0);

    // Returning to All has to bring both columns back.
    await tapTag(visit, 'All');
    await eventually(() => columns.count(), 2);
  },
  { viewport: DESKTOP },
);

journey('a tag is no way round the notice or the questions of a category', async (visit) => {
  const { page, backend } = visit;
  // Uses the name as the id as well, and gives every dish the one tag, so a single tap brings up
  // both guarded categories.
  const chilled = (name: string, price: number) => [item(name, name, price, { tags: ['Chilled'] })];
  const sections = [
    section('wines', 'Wines', chilled('Rosé', 60), {
      warning: 'Adults only',
      verificationGroupIds: ['age'],
    }),
    section('oysters', 'Oysters', chilled('Oyster', 25), { verificationGroupIds: ['raw'] }),
  ];
  const badges = [{ id: 1, name: 'Chilled', type: 'item' }];
  const settings = { quickAlacarte: true };
  backend.world.putStore(store(5, 'Demo', menu(sections, [], { badges, settings })));
  Object.assign(backend.world.init.context.brand, {
    verificationGroups: [
      { id: 'age', message: 'Are you 18 or older?' },
      { id: 'raw', message: 'Do you eat raw food?' },
    ],
  });
  // Waits for the dialog to go, so the next tap cannot meet one that is still closing.
  const answer = async (question: string, name: string) => {
    const dialog = page.getByRole('dialog').filter({ hasText: question });
    await dialog.getByRole('button', { name }).click();
    await dialog.waitFor({ state: 'detached' });
  };
  await visit.open(MENU);
  await page.getByRole('button', { name: 'Got it' }).click();
  await tapTag(visit, 'Chilled');

  const notice = page
    .locator('app-tags-filter-result')
    .getByRole('button', { name: 'Adults only' });
  await notice.click();
  // After a No the notice is still there to be tapped, and the dish is tried only once the answer
  // is Yes.
  await answer('18 or older', 'No');
  await notice.click();
  await answer('18 or older', 'Yes');
  await tapItem(visit, 'Rosé');
  await cartShows(visit, 1, '$ 60');

  // This category has no notice, so tapping the dish itself raises the question. A No adds
  // nothing; after the Yes the dish goes in without a further tap, making 60 + 25 = 85.
  await tapItem(visit, 'Oyster');
  await answer('raw food', 'No');
  await tapItem(visit, 'Oyster');
  await answer('raw food', 'Yes');
  await cartShows(visit, 2, '$ 85');
});
