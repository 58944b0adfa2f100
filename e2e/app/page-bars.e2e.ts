/*
 * Exercises the navigation bar, the footer and the menus that hang from them, on phones and
 * desktops, mostly by keyboard. The keyboard journeys are chains: each key starts from the control
 * that the key before it has focused, so a step can't be moved or left out alone. Changes to the
 * back end's data come before the page is opened.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, GALLERY, HOME, staysAway } from '../steps/page.ts';

/**
 * Bound to the bar, since a button of the same name may stand elsewhere on the page, such as in a
 * dialog.
 */
const barButton = ({ page }: Visit, name: string) =>
  page.locator('app-nav-bar[nav]').getByRole('button', { name });

/** Presses a key, and waits until the focus is on the control of that name. */
async function press({ page }: Visit, key: string, name: string | RegExp): Promise<void> {
  await page.keyboard.press(key);
  // An aria-label goes before the text, as it does for a screen reader. The focus may move a
  // little after the key, so it is looked up again until the name fits.
  const focused = () =>
    page.locator(':focus').evaluate((it) => (it.ariaLabel ?? it.textContent).trim());
  await eventually(focused, name);
}

journey('of two languages, the button offers the other one', async (visit) => {
  await visit.open(`${GALLERY}?locale=en`);
  await visit.settled();
  await barButton(visit, 'Language 中文').click();
  await barButton(visit, '語言 EN').waitFor();
  // The label is in the language in use and names the other one. After the reload it still has to
  // read 語言 EN, so the choice has been kept.
  await visit.page.reload();
  await barButton(visit, '語言 EN').click();
  await barButton(visit, 'Language 中文').waitFor();
});

journey(
  'a link in the footer opens its agreement for reading',
  async (visit) => {
    await visit.open(GALLERY);
    await visit.settled();
    await visit.page
      .locator('app-footer')
      .getByRole('button', { name: 'Terms of ordering' })
      .click();

    const dialog = visit.page.getByRole('dialog');
    await dialog.getByRole('heading', { name: 'Terms of ordering' }).waitFor();
    // An agreement opened for reading asks for no consent, unlike the same kind of dialog before a
    // payment.
    await staysAway(visit, dialog.getByRole('button', { name: 'Accept' }));
    await dialog.getByRole('button', { name: 'Back' }).click();
    await eventually(() => visit.page.url(), visit.url + GALLERY);
  },
  { viewport: DESKTOP },
);

journey('behind a link that has opened a new tab, Back leads home', async ({ page, url }) => {
  await page.goto(url + HOME);
  // Listening has to begin before the window is opened, or the event could pass unnoticed.
  const opened = page.waitForEvent('popup');
  // The void keeps the window object from being the result, which the test has no use for.
  await page.evaluate(() => void window.open('/app/news/brand/1'));
  const tab = await opened;
  // The new tab has no earlier page in its history, so a plain step back would lead nowhere.
  await tab.getByRole('button', { name: 'Back', exact: true }).click();
  await eventually(() => tab.url(), url + HOME);
});

journey('on a phone, side menu and language menu work by keyboard', async (visit) => {
  // With two languages the button switches at once; a third one turns it into a menu.
  visit.backend.world.init.context['languages'] = ['en', 'zh', 'th'];
  await visit.open(GALLERY);
  await barButton(visit, 'Menu').waitFor();
  await assertAccessible(visit, 'app-nav-bar[nav], app-footer, app-footer-directory');

  await press(visit, 'Tab', 'Menu');
  // Either name will do, as the focus may rest on the dialog itself or on something in it called a
  // menu.
  await press(visit, 'Enter', /Dialog|Menu/);
  await dialogButton(visit, 'Close').waitFor();
  await press(visit, 'Tab', 'Close');
  // Closing hands the focus back to the button that opened the side menu, so the next Tab goes on
  // from there.
  await press(visit, 'Enter', 'Menu');
  await press(visit, 'Tab', 'Sign in or join');
  await press(visit, 'Tab', 'Search');
  await press(visit, 'Tab', /^Language/);

  await press(visit, 'Enter', 'English');
  // The entries run English, 繁體中文, ไทย. Up from the first wraps round to the last, and Escape then
  // leaves without choosing: the label still begins with Language.
  await press(visit, 'ArrowUp', 'ไทย');
  await press(visit, 'Escape', /^Language/);
  await press(visit, 'Space', 'English');
  await press(visit, 'ArrowDown', '繁體中文');
  await press(visit, 'Enter', /^語言/);
  await eventually(() => visit.page.getByRole('menu').count(), 0);
});

journey(
  'on a desktop, a member whose session has expired unfolds an entry and signs out by keyboard',
  async (visit) => {
    const more = { title: 'More', children: [{ title: 'Stores', route: '/stores' }] };
    visit.backend.world.configure({ nav: { 'side-menu': [more] } });
    // The back end refuses the sign-out because the session is over, and the member must end up
    // signed out all the same.
    visit.backend.faults.fail('logout.json', { status: 401 });
    await beSignedIn(visit);
    await visit.open(GALLERY);
    await barButton(visit, 'Hello Mei Chan').waitFor();

    await press(visit, 'Tab', 'Half Moon Home');
    await press(visit, 'Tab', 'More');
    // Enter unfolds the entry while the focus stays on it, so the next Tab reaches Stores.
    await visit.page.keyboard.press('Enter');
    await barButton(visit, 'Stores').waitFor();
    await press(visit, 'Tab', 'Stores');
    await press(visit, 'Escape', 'More');
    await barButton(visit, 'Stores').waitFor({ state: 'detached' });

    await press(visit, 'Tab', 'Hello Mei Chan');
    await press(visit, 'Enter', 'Coupons');
    await assertAccessible(visit, 'app-nav-bar[nav]');
    await press(visit, 'End', 'Sign out');
    // The question takes the focus once it has opened.
    await press(visit, 'Enter', 'Cancel');
    await press(visit, 'Tab', 'OK');
    // The confirmed question goes away with its button, so there is no name of a focused control
    // to wait for.
    await visit.page.keyboard.press('Enter');

    await eventually(() => visit.backend.requestsTo('logout.json').length, 1);
    await visit.settled();
    // Opening the page afresh shows that the sign-out outlasts the page on which it was made.
    await visit.open(GALLERY);
    await visit.settled();
    await barButton(visit, 'Sign in or join').waitFor();
  },
  { viewport: DESKTOP },
);

journey('themes that share a button’s markup keep their own colours', async (visit) => {
  await visit.open(GALLERY);
  const colourOf = (name: string) =>
    visit.page
      .getByRole('button', { name })
      .evaluate((button) => getComputedStyle(button).backgroundColor);
  // The colours are read once, without another try, so the page has to come to rest first.
  await visit.settled();
  assert.notEqual(await colourOf('cute'), await colourOf('kiosk-base'));
});
