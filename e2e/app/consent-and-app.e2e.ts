/*
 * Walks a guest through the agreements asked for before paying, a member through the code sheet,
 * and a phone user from a members' dish to the app store. The agreement and app store journeys
 * first change what the back end holds and then open the page. Brand 7 stands in that data, in the
 * gallery's address and in the session storage key, and these have to agree. In the last two
 * journeys the user agent decides which store is reached, and the clipboard carries the menu's
 * address along.
 */
import assert from 'node:assert/strict';
import { item, menu, section, store } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { ANDROID, type Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, GALLERY, pageButton, staysAway } from '../steps/page.ts';

const BRAND_GALLERY = `${GALLERY}?brandId=7`;
const MENU = '/order/store/5/mode/takeaway?back=true';
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.0 Mobile Safari/604.1';
/**
 * Reading is needed as well as writing, because the journeys look at what the page has put on the
 * clipboard.
 */
const permissions = ['clipboard-read', 'clipboard-write'];

const heading = ({ page }: Visit, name: string) => page.getByRole('heading', { name, exact: true });

/**
 * The members come last in the spread, so they replace the defaults: terms(1, { frequency:
 * 'always' }) is asked for at each payment, not once a session.
 */
const terms = (id: number, members: object = {}) => ({
  id,
  enabled: true,
  trigger: ['pay'],
  frequency: 'session',
  mime: 'text/html',
  title: `Terms ${id}`,
  body: '<p>Please tell us about allergies first.</p>',
  ...members,
});

/**
 * Changes the init document in place, so call it before the page is opened. The brand keeps its
 * other members and gets a new id; without agreements the list is emptied.
 */
function serveBrand7(visit: Visit, agreements: object[] = []): void {
  const { context } = visit.backend.world.init;
  Object.assign(context, { brandId: 7, brand: { ...context.brand, id: 7 }, agreements });
}

async function openGallery(visit: Visit, agreements: object[]): Promise<void> {
  serveBrand7(visit, agreements);
  await visit.open(BRAND_GALLERY);
  await pageButton(visit, 'Question').waitFor();
}

async function tapMembersDish(visit: Visit): Promise<void> {
  serveBrand7(visit);
  // The id 'gift' has to be that of the dish below, or the tap would not meet the rule for
  // members.
  const rules = {
    settings: { quickAlacarte: true },
    memberExclusives: { memberExclusivesForItem: ['gift'] },
  };
  const gifts = menu([section('gifts', 'Gifts', [item('gift', 'Gift box', 88)])], [], rules);
  visit.backend.world.putStore(
    store(5, 'Demo', gifts, { brandId: 7, brand: { id: 7, groupId: 1 } }),
  );
  await visit.open(MENU);
  await visit.page
    .locator('app-item-card')
    .getByRole('button', { name: /Gift box/ })
    .first()
    .click();
}

journey('only the agreement that was not yet accepted is asked for', async (visit) => {
  const { page } = visit;
  await openGallery(visit, [terms(12), terms(2)]);
  // Storage belongs to the origin of the loaded page, so this has to follow the opening. The text
  // "12-pay" also ends in "2-pay": a search for part of the text would wrongly take agreement 2 as
  // accepted.
  await page.evaluate(() => sessionStorage.setItem('7-agreement', '["12-pay"]'));

  await pageButton(visit, 'Terms before paying').click();
  await heading(visit, 'Terms 2').waitFor();
  await assertAccessible(visit, '[role=dialog]');
  await pageButton(visit, 'Accept').click();
  await page.getByText('Accepted').waitFor();

  assert.equal(await page.evaluate(() => sessionStorage['7-agreement']), '["12-pay","2-pay"]');
  assert.equal(page.url(), visit.url + BRAND_GALLERY);
});

journey('a guest steps back through agreements, and a double tap accepts once', async (visit) => {
  const { page } = visit;
  // With 'always', accepting Terms 1 in the first round does not spare the guest from it in the
  // second.
  const pdf = (id: number) =>
    terms(id, { frequency: 'always', mime: 'application/pdf', url: `/files/app-store.html?${id}` });
  await openGallery(visit, [pdf(1), pdf(2)]);

  await pageButton(visit, 'Terms before paying').click();
  await pageButton(visit, 'Accept').click();
  await heading(visit, 'Terms 2').waitFor();
  // Back goes from the second agreement to the first, and from the first out of the dialog.
  await dialogButton(visit, 'Back').click();
  await heading(visit, 'Terms 1').waitFor();
  await dialogButton(visit, 'Back').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await pageButton(visit, 'Terms before paying').click();
  await pageButton(visit, 'Accept').click();
  // Both clicks run in one script on the same element, with no waiting in between. Two separate
  // clicks by the test would look the button up anew and could miss the double tap.
  await pageButton(visit, 'Accept').evaluate((accept: HTMLElement) => [
    accept.click(),
    accept.click(),
  ]);
  await page.getByText('Accepted').waitFor();
  assert.equal(page.url(), visit.url + BRAND_GALLERY);
});

journey('a member’s code comes up in a sheet that is named by its heading', async (visit) => {
  await beSignedIn(visit);
  await visit.open('/test/shared');
  await pageButton(visit, 'Member code').click();

  const sheet = visit.page.getByRole('dialog', { name: /Show this code/ });
  await sheet.getByRole('img', { name: 'QR code' }).waitFor();
  await sheet.getByText('8801 4101').waitFor();
  await pageButton(visit, 'Done').click();
  await sheet.waitFor({ state: 'detached' });
});

journey(
  'an Android guest takes the menu’s address along to the app store',
  async (visit) => {
    const { page, url } = visit;
    await tapMembersDish(visit);
    await page.getByRole('dialog', { name: 'Get our app' }).waitFor();
    await assertAccessible(visit, '[role=dialog]');
    // The dish must not slip into the cart behind the dialog.
    await staysAway(visit, page.locator('app-item-card .count'));
    await pageButton(visit, 'OK').click();

    await page.waitForURL('**/app-store.html?android');
    // The menu's address already has a query, so the additions follow with an ampersand:
    // back=true, then the three parameters, of which bId=7 names the brand served above.
    assert.equal(
      await page.evaluate(() => navigator.clipboard.readText()),
      `${url}${MENU}&rdvohkdownloadapp=true&requireMember=true&bId=7`,
    );
  },
  { userAgent: ANDROID, permissions },
);

journey(
  'on an iPhone the address travels as a picture',
  async (visit) => {
    const { page } = visit;
    await tapMembersDish(visit);
    await pageButton(visit, 'OK').click();

    await page.waitForURL('**/app-store.html?ios');
    // The exact list means that the clipboard holds a picture and no text beside it. Writing a
    // picture may take a moment, hence the repeated look.
    await eventually(
      () => page.evaluate(async () => (await navigator.clipboard.read())[0].types),
      ['image/png'],
    );
  },
  { userAgent: IPHONE, permissions },
);
