/*
 * Measures for each kind of order dialog how long its first frame takes after the tap that opens
 * it. The upper half adds to a large menu the products that lead to the different dialogs, with
 * many choices in each. The lower half opens that menu on a slowed phone and hands `measure` one
 * opener after another. The dialog of unlocked categories is opened from the playground instead,
 * so it comes last.
 */
import type { Locator } from 'playwright-core';
import { group, item, option, picture, section } from '../../backend/seeds/brand/writing.ts';
import { largeMenu } from '../../backend/seeds/dishes/large-menu.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { button, openPlayground } from '../../e2e/steps/dialogs.ts';
import { openMenu, tile } from '../../e2e/steps/menu.ts';
import { median, printFigure } from '../figures.ts';
import { AT_TABLE, onSlowPhone, timeFromTap } from './slow-phone.ts';

const OPENINGS = 10;
const MAIN_BUTTON = '.foot-bar .next';

const upTo = (count: number) => [...Array(count).keys()];
const dishes = (id: string) =>
  upTo(12).map((n) => item(`${id}-${n}`, `Choice ${n + 1}`, n, picture('🥟')));

const extras = upTo(8).map((g) =>
  group(
    `extras-${g}`,
    `Extras ${g + 1}`,
    upTo(10).map((n) => option(`extra-${g}-${n}`, `Extra ${n + 1}`, n)),
    { modifier: true, min: 0, max: 5 },
  ),
);
const courses = upTo(6).map((g) => group(`course-${g}`, `Course ${g + 1}`, dishes(`course-${g}`)));
/**
 * The two sets share these six courses; `setLayout` is what leads one of them to
 * `multi-steps-combo` and leaves the other with `combo`.
 */
const asSet = { groupIds: courses.map(({ id }) => id) };

const mains = section('mains', 'Mains', [
  item('bowl', 'Bowl', 60, picture('🍜'), { mgroupIds: extras.map(({ id }) => id) }),
  item('set', 'Set', 90, picture('🍱'), asSet),
  item('steps', 'Steps', 90, picture('🍱'), asSet, { setLayout: 'multi-steps' }),
  ...['Tea', 'Pot', 'Flask'].map((name, n) => item(name, name, 20 + n, { parentId: 'Tea' })),
]);
/**
 * Four variations of one drink: `hot small` becomes the filters `hot` and `small`, one from each
 * of the two lists set on the group below. The first is named Milk, and its tile is the one
 * tapped.
 */
const drinks = section(
  'drinks',
  'Drinks',
  ['hot small', 'hot large', 'iced small', 'iced large'].map((tags, n) =>
    item(`milk-${n}`, n ? tags : 'Milk', 20 + n, { parentId: 'milk-0', filters: tags.split(' ') }),
  ),
);
Object.assign(drinks.group, { filters: ['hot', 'iced'], filters2: ['small', 'large'] });
const treats = section('treats', 'Treats', dishes('treat'), { type: 'unlock' });

const menu = largeMenu();
menu.categories.unshift(mains.category, drinks.category);
menu.groups.push(mains.group, drinks.group, treats.group, ...extras, ...courses);
Object.assign(menu.settings, { enableSearch: true });
Object.assign(menu, {
  unlocks: [treats.category],
  discounts: [{ id: 1, benefits: [{ type: 'unlock', code: 'all', max: 2 }] }],
});

/**
 * Opens and closes one dialog eleven times and prints the median of the last ten. `ready` selects
 * what must be on the screen for the dialog to count as shown.
 */
async function measure(visit: Visit, route: string, opener: Locator, ready = MAIN_BUTTON) {
  const times: number[] = [];
  // The first opening loads the dialog's code, and is not counted.
  for (let opening = 0; opening <= OPENINGS; opening++) {
    await opener.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    await visit.settled();
    // A dialog that stays beneath this one has a main button too.
    await visit.page
      .locator(ready)
      .evaluateAll((all) => all.forEach((old) => old.setAttribute('data-beneath', '')));
    const before = visit.page.url();
    times.push(await timeFromTap(opener, `app-modal-frame ${ready}:not([data-beneath])`));
    await visit.page.waitForURL(new RegExp(`order/dialog/${route}\\b`));
    await visit.page.goBack();
    // Back at the old address before the next round, or its tap could meet a dialog that is still
    // closing.
    await visit.page.waitForURL((url) => url.href === before);
  }
  printFigure(route, median(times.slice(1)), 'target 200');
}

console.log('Dialogs: from the tap to the first frame, 1,000 items, processor slowed 4 times');
await onSlowPhone(menu, async (visit) => {
  const { page } = visit;
  const plus = (name: string) => tile(visit, name).getByRole('button', { name: `Add ${name}` });
  await openMenu(visit, AT_TABLE);
  await measure(visit, 'alacarte', plus('Bowl'));
  // `Make it yours` is inside the bowl's dialog, so that one stays open beneath the measured one
  // until `goBack` closes it.
  await plus('Bowl').click();
  await measure(visit, 'all-modifiers', button(visit, /Make it yours/));
  await page.goBack();
  await measure(visit, 'combo', plus('Set'));
  await measure(visit, 'multi-steps-combo', plus('Steps'));
  await measure(visit, 'variations', plus('Tea'), 'app-dialog-frame .body button');
  await measure(visit, 'filter-variations', plus('Milk'));
  await measure(visit, 'search-item', page.getByRole('button', { name: 'Search' }), 'input');

  await openPlayground(visit);
  await measure(visit, 'unlock', page.locator('button', { hasText: 'Unlocked categories' }));
});
