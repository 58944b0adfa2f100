/*
 * Opens the hub with a membership made for the case, then reads the tier line, the button for
 * sharing points, the shortcuts and the rows. `dated` makes the membership and `openHub` puts it
 * into the open page.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { words } from '@test/render';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import type { MembershipRecord } from '../../../core/context/member/member-record';
import { MembershipHubComponent } from './membership-hub.component';

/**
 * Noon in UTC, so the local date is Dec 31 even in zones many hours away.
 */
const END = Date.parse('2027-12-31T12:00Z');
/**
 * The points end 30 days before the card, on Dec 1, so the text shows which date was used. `more`
 * is spread last: even `points: undefined` replaces the 5.
 */
const dated = (name: string, more?: MembershipRecord): MembershipRecord => ({
  points: 5,
  expire: END,
  pointsExpire: END - 30 * 86_400_000,
  memberTierPolicy: { name },
  ...more,
});

async function openHub(membership: MembershipRecord, settings = {}) {
  vi.stubGlobal('innerWidth', 390);
  const hub = await openMemberPage(MembershipHubComponent, { member: members[1], settings });
  TestBed.inject(MemberContext).member!.membership = membership;
  return hub;
}

// The last column is the button's caption, 'disabled' when it can't be pressed, or empty when
// there is no button. Zero points disable it; unknown points remove it.
it.each<[string, MembershipRecord, string, string]>([
  ['a basic card', dated('Basic Card'), 'Basic Points valid until Dec 1, 2027', 'Give points'],
  ['a gold card', dated('金卡'), 'Gold Valid until Dec 31, 2027', 'Give points'],
  ['another card', dated('Jade Card'), '', 'Give points'],
  ['no points', dated('Gold Card', { points: 0 }), 'Gold Valid until Dec 31, 2027', 'disabled'],
  ['unknown points', dated('Jade Card', { points: undefined }), '', ''],
])('with %s it tells the tier, and offers to share points', async (_, membership, tier, share) => {
  const { all } = await openHub(membership);
  const [button] = all<HTMLButtonElement>('.balance-card .button');
  expect(words(all('.tier')[0]!)).toBe(tier);
  expect(button?.disabled ? 'disabled' : button ? words(button) : '').toBe(share);
});

// Seven rows come from `hubTargets`, the history and six account pages; 'Sign out' is not among
// its targets.
it('gives e-stamps the place of the history, which becomes a row', async () => {
  const { texts } = await openHub(dated('Basic Card'), { crm: { enableEstamps: true } });
  expect(texts('.shortcuts button')).toEqual(['Rewards', 'E-stamps', 'Privileges', 'Invite']);
  expect(texts('.list-row > span')).toEqual([
    'History',
    'My orders',
    'Personal details',
    'Addresses',
    'Payment methods',
    'Settings',
    'Help',
    'Sign out',
  ]);
});
