/** Stamp cards, and what lies on their positions. */
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, localUrl, textsOf } from '../steps/page.ts';

const STAMPS = '/app/stamps/brand/1';

journey('a member looks at the stamps, and at what the next one brings', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  await visit.open(STAMPS);
  const cards = page.locator('app-stamp-card');
  await cards.getByText('3 stamps').waitFor();
  // The card has eight positions. The three with a stamp carry no number, and neither do the
  // fourth and the eighth, so only 5, 6 and 7 show theirs.
  await eventually(() => textsOf(cards.getByRole('listitem')), ['', '', '', '', '5', '6', '7', '']);
  await assertAccessible(visit, 'app-stamp-page');

  await cards.getByRole('button', { name: 'A tea on us' }).click();
  await page.getByRole('dialog', { name: 'A tea on us' }).waitFor();
  await dialogButton(visit, 'Close').click();

  await page.getByRole('tab', { name: 'Used, expired' }).click();
  // The other tab holds another card, known by its eight stamps.
  await cards.getByText('8 stamps').waitFor();
});

journey('a guest is asked to sign in for the stamps', async (visit) => {
  await visit.open(STAMPS);
  // The address is searched for the sign-in, not compared as a whole, since it may hold more
  // around it.
  await eventually(() => localUrl(visit).includes('(modal:auth/login/brand/1'), true);
});
