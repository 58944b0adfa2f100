import { openMemberPage } from '@test/pages/member-page';
import { words } from '@test/render';
import type { Settings } from '../../../../core/context/settings';
import { MembershipHubNavComponent } from './membership-hub-nav.component';

/** The captions in the row, with an asterisk at the marked cell, and those in the menu. */
async function cells(activeRoute: string, settings: Settings) {
  const { set, all } = await openMemberPage(MembershipHubNavComponent, { settings });
  set({ activeRoute });
  // Without the icon font's signs.
  const caption = (cell: Element) => words(cell).replace(/[\ue000-\uf8ff] /, '');
  const row = all('nav > button, .more > button').map(
    (cell) => caption(cell) + (cell.hasAttribute('aria-current') ? '*' : ''),
  );
  all('.more > button')[0]?.click();
  return [row.join(), all('[role=menuitem]').map(caption).join()];
}

const nav = (...tabs: string[]) => ({ 'membership-hub-nav': tabs });

it.each<[string, Settings, string, string]>([
  [
    'home',
    {},
    '*,Rewards,Privileges,History,Invite,More',
    'Inbox,My orders,Personal details,Addresses,Payment methods',
  ],
  [
    'inbox',
    { crm: { enableEstamps: true } },
    ',Rewards,E-stamps,Privileges,History,More*',
    'Invite,Inbox,My orders,Personal details,Addresses,Payment methods',
  ],
  [
    'inbox',
    nav('inbox', 'coupon', 'reorder', 'account'),
    ',Inbox*,Rewards,My orders,Personal details',
    '',
  ],
  // A key without a cell takes its place all the same.
  [
    'none',
    nav('inbox', 'karaoke', 'coupon', 'reorder', 'account'),
    ',Inbox,Rewards,My orders,More',
    'Personal details',
  ],
])('marks "%s" among the tabs of %j', async (activeRoute, settings, row, menu) => {
  expect(await cells(activeRoute, settings)).toEqual([row, menu]);
});
