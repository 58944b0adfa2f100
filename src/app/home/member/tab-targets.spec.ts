/*
 * Runs tabTarget through a table of tabs, addresses and visitors, and compares the whole target.
 * The rows also pin the precedence of the rules.
 */
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { tabTarget } from './tab-targets';

/**
 * Signed in without being a member: enough for the membership hub, but not for the member code.
 */
const guest = { brandId: 7, isSignedIn: true, isMember: false };
const member = { ...guest, isMember: true };
const nobody = { ...guest, isSignedIn: false };
/**
 * The query is left out when none is given, as in the targets of plain app pages.
 */
const page = (path: string, query?: object) => ({ opens: 'page', path, ...(query && { query }) });

describe('a tab of the member home', () => {
  // The member-qr address also contains "membership", yet must yield the code and not the hub.
  it.each<[NavItem, string, typeof guest, object | undefined]>([
    [{ match: 'home' }, '/app/home', guest, { opens: 'top' }],
    [{ displayType: 'bigBtn' }, '', guest, page('crm/brand/7/directory', { back: true })],
    [{}, '/app/queue', guest, { opens: 'dialog', path: 'directory/queue', query: { brandId: 7 } }],
    [
      { match: 'membership' },
      '/app/membership',
      guest,
      page('/crm/brand/7/membership/membershiphub', { back: true }),
    ],
    [{}, '/app/membership', nobody, { opens: 'sign-in' }],
    [{}, '/app/membership/member-qr', member, { opens: 'member-code' }],
    [{ member: true }, '/app/news', guest, { opens: 'sign-in' }],
    [{}, '#sideMenu', guest, { opens: 'side-menu' }],
    [{}, '/app/news/brand/7', guest, page('crm/brand/7/news/brand/7')],
    [{}, 'https://x.example', guest, undefined],
  ])('%j at "%s", pressed by %j', (tab, address, visitor, target) => {
    expect(tabTarget(tab, address, visitor)).toEqual(target);
  });
});
