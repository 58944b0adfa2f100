/** The settings: what is to read, the language, and the way out. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton, staysAway, textsOf } from '../steps/page.ts';

const SETTINGS = '/crm/brand/1/settings';

const settings = ({ page }: Visit) => page.locator('app-settings-home');
const article = ({ page }: Visit) => page.locator('app-settings-info');

journey('the brand’s texts open at once, and the language stays chosen', async (visit) => {
  const { page, backend } = visit;
  await visit.open(SETTINGS);
  await pageButton(visit, 'Our story').waitFor();
  await assertAccessible(visit, 'app-settings-home');

  // A function, because the count is taken twice: once when the settings stand, and again after
  // two texts have been read. Equal counts show that opening a text asks the back end for nothing
  // more.
  const asked = () => backend.requestsTo('article.json').length;
  const before = asked();
  await pageButton(visit, 'Our story').click();
  await article(visit).getByText('Half Moon opened in 1987').waitFor();
  assert.match(localUrl(visit), /settings\/info\/article\/about-us\?.*back=true/);
  await pageButton(visit, 'Back').click();
  await pageButton(visit, 'Terms and conditions').click();
  await article(visit).getByText('Your order goes to the kitchen').waitFor();
  await pageButton(visit, 'Back').click();
  // Waits until the list is back, so that both visits to a text are over when the requests are
  // counted.
  await pageButton(visit, 'Our story').waitFor();
  assert.equal(asked(), before);

  await pageButton(visit, '繁體中文').click();
  await pageButton(visit, '我們的故事').waitFor();
  // The reload throws away what the page held in memory, so the Chinese label afterwards shows
  // that the choice was kept elsewhere.
  await page.reload();
  await pageButton(visit, '我們的故事').waitFor();
});

journey('a trigger that is one text serves two entries', async (visit) => {
  const { world } = visit.backend;
  // With no articles, the one agreement has to supply the text for both entries. Its trigger is a
  // plain string here, not a list.
  world.articles = [];
  world.init.context['agreements'] = [
    { id: 1, trigger: 'app-privacy', mime: 'BodyText', title: 'House rules', body: 'Be kind.' },
  ];
  await visit.open(SETTINGS);
  for (const entry of ['Terms and conditions', 'Privacy']) {
    await pageButton(visit, entry).click();
    await article(visit).getByText('Be kind.').waitFor();
    await pageButton(visit, 'Back').click();
  }
  await pageButton(visit, 'Contact us').waitFor();
  // With the articles gone, Our story must be missing from the list too.
  await eventually(
    () => textsOf(settings(visit).locator('app-about-us-group .grow')),
    ['Terms and conditions', 'Privacy', 'Contact us'],
  );
});

journey('whoever signs out is signed out, also when the back end fails', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(HOME);
  await page.locator('app-tab-bar').waitFor();
  await followLink(visit, `${HOME}(modal:crm/brand/1/settings)`);
  // Set before the click, so that the request to sign out is answered with status 500.
  backend.faults.fail('logout.json', { status: 500 });
  await settings(visit).getByRole('button', { name: 'Sign out' }).click();
  await dialogButton(visit, 'OK').click();
  await settings(visit).waitFor({ state: 'detached' });

  // A device without a member counts as 0, which is below 9000, so the wait goes on until a number
  // from 9000 upwards is there.
  await eventually(async () => ((await memberOfDevice(visit)) ?? 0) >= 9000, true);
  await followLink(visit, SETTINGS);
  // The page must be drawn first, or the missing button would prove nothing.
  await pageButton(visit, 'Our story').waitFor();
  await staysAway(visit, pageButton(visit, 'Sign out'));
});
