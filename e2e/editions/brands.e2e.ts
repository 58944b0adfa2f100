/** Each brand of the build, at its own address. */
import assert from 'node:assert/strict';
import { smallBrands } from '../../backend/seeds/editions/brands.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { journey } from '../harness/journey.ts';
import { screenFaults } from '../harness/screen-faults.ts';
import { leaveOutPopups, openSideMenu } from '../steps/home.ts';

/** What shows that it is this edition's own home page and no other. */
const HOMES: Record<string, { shows: string; isPlain?: boolean; menu?: string }> = {
  wenlaki: { shows: 'Earn free dishes' },
  quorel: { shows: 'join, and every meal earns points', menu: 'app-sub-bar' },
  'quilo-sg': { shows: 'Eat well, collect points' },
  'quilo-hk': { shows: 'Eat well, collect points' },
  corvesh: { shows: 'Home Page!', isPlain: true },
  dantoro: { shows: 'Home Page!', isPlain: true },
  talvero: { shows: 'What would you like today?' },
  rondivo: { shows: 'For you', menu: '.social' },
  lunmere: { shows: 'Members collect points with every order' },
  olvane: { shows: 'Olvane' },
};

// Makes one journey for each of the small brands that has no country set.
for (const brand of smallBrands.filter(({ country }) => !country)) {
  const { host, name, colour } = brand;
  // Needs an entry in HOMES for the host of each brand in the loop. Without one, taking the fields
  // apart throws while the journeys are still being declared, so none of this loop's remaining
  // ones would be.
  const { shows, isPlain, menu } = HOMES[host];
  journey(
    `${name.split('|')[0]} has its own home, in its colour`,
    async (visit) => {
      const { page } = visit;
      leaveOutPopups(visit);
      await visit.open('/');
      const heading = page.getByRole('main').getByRole('heading', { name: shows });
      await heading.waitFor();
      // Reads the colour the page really applies, from the custom property on the root element.
      // The comparison is of text, so the same colour written differently would fail.
      const primary = await page.evaluate(() =>
        getComputedStyle(document.documentElement).getPropertyValue('--P'),
      );
      assert.equal(primary, colour);
      // Faults on the screen are looked for only after the page has come to rest, as a half-loaded
      // page could report some that pass.
      await visit.settled();
      assert.deepEqual(await screenFaults(visit), []);
      await assertAccessible(visit);
      // The plain homes end here; the others must also offer News in the side menu, plus the part
      // named by menu where there is one.
      if (isPlain) return;
      const drawer = await openSideMenu(visit);
      await drawer.getByRole('button', { name: 'News' }).waitFor();
      if (menu) await drawer.locator(menu).waitFor();
    },
    { programme: host },
  );
}
