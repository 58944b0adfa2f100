/** Every entry of the tab bars and side menus leads to a page. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { eventually, journey } from '../harness/journey.ts';
import { screenFaults } from '../harness/screen-faults.ts';
import type { Visit } from '../harness/visit.ts';
import { leaveOutPopups, openSideMenu, tabBar } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { textsOf } from '../steps/page.ts';

/** Pages whose menus differ: in the app, in a browser, and at brands with entries of their own. */
const HOMES = [
  { home: '/app/home/brand/1' },
  { home: '/crm/brand/1/home' },
  { home: '/app/home/brand/42', programme: 'quorel' },
  { home: '/app/home/brand/43', programme: 'quilo-sg' },
  { home: '/app/home/brand/48', programme: 'rondivo' },
];

/** Brands share most entries, which are tried once. */
const tried = new Set<string>();

async function tabsOf(visit: Visit): Promise<Locator> {
  await tabBar(visit).waitFor();
  return tabBar(visit).getByRole('button');
}

const entries = ({ page }: Visit) => page.locator('app-side-menu-entries');

/** The entries of the side menu, with those of its groups. */
async function entriesOf(visit: Visit): Promise<Locator> {
  await openSideMenu(visit);
  const menu = entries(visit);
  await menu.first().waitFor();
  for (const group of await menu.locator('[aria-expanded=false]').all()) await group.click();
  return menu.locator('button:not([aria-expanded])');
}

/** A link is quicker than a new start, which only the chat needs: it stays over every page. */
async function goHome(visit: Visit, home: string): Promise<void> {
  if (await visit.page.locator('#chat-widget').count()) return visit.open(home);
  await followLink(visit, home);
  await visit.settled();
}

/** Another address, or a dialog: the whole menu is one, too, that a tab may open. */
async function hasLed({ page, url }: Visit, home: string): Promise<boolean> {
  const dialogs = page.locator('[role=dialog], [role=alertdialog]').filter({ visible: true });
  return page.url() !== url + home || (await dialogs.count()) > 0;
}

for (const { home, programme } of HOMES) {
  journey(
    `each tab and each entry of the side menu leads to a page from ${home}`,
    async (visit) => {
      leaveOutPopups(visit);
      await beSignedIn(visit);
      await visit.open(home);
      const faults: Record<string, string[]> = {};
      for (const open of [tabsOf, entriesOf]) {
        await goHome(visit, home);
        const names = await textsOf(await open(visit));
        assert.ok(names.length > 3);
        for (const [position, name] of names.entries()) {
          const key = `${home.split('/')[1]} ${open.name} ${name}`;
          if (/\bhome$/i.test(name) || tried.has(key)) continue;
          tried.add(key);
          await goHome(visit, home);
          await (await open(visit)).nth(position).click();
          if (open === entriesOf) await entries(visit).first().waitFor({ state: 'detached' });
          await eventually(() => hasLed(visit, home), true);
          await visit.settled();
          const found = await screenFaults(visit);
          if (found.length) faults[name] = found;
        }
      }
      assert.deepEqual(faults, {});
    },
    { programme },
  );
}
