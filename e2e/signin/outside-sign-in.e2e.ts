/** Coming back from an outside member programme, and signing in with Google. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { address, followLink, openMenu, signInPage, TABLE, tile } from '../steps/menu.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const MENU = '/order/store/5/mode/byod?spot=3';
/**
 * The menu's address is encoded to travel as one value: its "?spot=3" becomes "%3Fspot%3D3" and
 * does not mix with brandId and sid.
 */
const BACK_FROM_PROGRAMME = `/auth/verify?page=${encodeURIComponent(MENU)}&brandId=1&sid=S9`;

/** At the table, and nothing of the sign-in is left in the address. */
function isBack(visit: Visit, table: string): void {
  const { path, query } = address(visit);
  assert.deepEqual([path, query['spot']], ['/order/store/5/mode/byod', table]);
  assert.deepEqual([query['sid'], query['page']], [undefined, undefined]);
}

/**
 * The dish is awaited first because isBack reads the address once and does not wait for it to
 * settle.
 */
async function arrive(visit: Visit): Promise<void> {
  await visit.open(BACK_FROM_PROGRAMME);
  await tile(visit, 'Braised beef noodles').waitFor();
  isBack(visit, '3');
}

journey('an outside programme sends its member back to the menu, signed in', async (visit) => {
  // S9 is the sid in the address, so the session must exist at the back end before the visitor
  // arrives with it.
  visit.backend.world.signIn(members[1]!, 'S9');
  await arrive(visit);
  await eventually(() => memberOfDevice(visit), 102);
});

journey(
  'the way to an outside programme and back',
  async (visit) => {
    await openMenu(visit, TABLE);
    await followLink(visit, localUrl(visit).replace('?', '(modal:auth/login/brand/1)?'));
    await signInPage(visit).getByRole('button', { name: 'Halcyra' }).click();
    // The application starts anew on the way back.
    await visit.page.waitForURL(/mode\/byod\?/);
    await eventually(() => memberOfDevice(visit), 101);
    await tile(visit, 'Braised beef noodles').waitFor();
    // Table 12 comes from the address this journey set out from, not from MENU, whose table is 3.
    isBack(visit, '12');
  },
  { programme: 'oauth' },
);

journey('a way back from a programme never replaces the member who is signed in', async (visit) => {
  await beSignedIn(visit);
  // Nobody has been signed in under S9 in this journey yet. The second arrival brings the same sid
  // when it belongs to members[1], so both cases must leave 101 in place.
  await arrive(visit);
  assert.equal(await memberOfDevice(visit), 101);

  // Somebody else has sent this link, to be given the next card or address.
  visit.backend.world.signIn(members[1]!, 'S9');
  await arrive(visit);
  assert.equal(await memberOfDevice(visit), 101);
});

journey('Google: nothing stays of an attempt whose agreements are closed', async (visit) => {
  const { page, backend } = visit;
  await openMenu(visit);
  // Kept for two comparisons: closing the agreements must leave exactly this guest on the device,
  // and accepting them must replace him.
  const guest = await memberOfDevice(visit);
  await pageButton(visit, 'Coupons').click();
  // A locator looks for its element at each use, so this one serves the dialogs of both attempts.
  const agreement = page.getByRole('dialog').filter({ hasText: 'Privacy notice' });

  await pageButton(visit, 'Sign in with Google').click();
  await agreement.getByRole('button', { name: 'Close' }).click();
  await agreement.waitFor({ state: 'detached' });
  assert.equal(await memberOfDevice(visit), guest);

  await pageButton(visit, 'Sign in with Google').click();
  await agreement.getByRole('checkbox').check();
  await agreement.getByRole('button', { name: 'Accept' }).click();
  await signInPage(visit).waitFor({ state: 'detached' });
  // The ticked box arrives as the text 'true', since the parameters of a request are compared as
  // strings.
  assert.equal(backend.requestsTo('reward/activity').at(-1)?.params['marketing'], 'true');
  // The path is compared whole, so a sign-in modal left in the address would fail here.
  assert.equal(new URL(page.url()).pathname, '/order/store/5/mode/takeaway');
  assert.notEqual(await memberOfDevice(visit), guest);
});

journey('Facebook: a member of the brand is back at once', async (visit) => {
  await openMenu(visit);
  await pageButton(visit, 'Coupons').click();
  await pageButton(visit, 'Continue with Facebook').click();
  await signInPage(visit).waitFor({ state: 'detached' });
  assert.equal(await memberOfDevice(visit), 102);
  // Accepting the agreements led to this request in the Google journey. A member who is known
  // already comes in without it.
  assert.equal(visit.backend.requestsTo('reward/activity').length, 0);
});
