/** The member area's own way into ordering. */
import { eventually, journey } from '../harness/journey.ts';
import { beSignedIn } from '../steps/member.ts';
import { nameAccount, signInPage } from '../steps/menu.ts';
import { HOME, localUrl, pageButton } from '../steps/page.ts';

journey('a guest may order without signing in, after being asked', async (visit) => {
  await visit.open('/crm/brand/1/ordering');
  await signInPage(visit).waitFor();
  // While the guest is being asked, the address holds the home page with the sign-in as a modal,
  // not the ordering page that was requested.
  await eventually(() => localUrl(visit), `${HOME}(modal:auth/login/brand/1)`);
  await nameAccount(visit);
  await pageButton(visit, 'Continue as a guest').click();

  await pageButton(visit, 'Dine-in').waitFor();
  await pageButton(visit, 'Takeaway').click();
  // The pattern is tied to the start of the address but not to its end, so anything may follow the
  // modal part.
  await eventually(
    () => localUrl(visit),
    /^\/crm\/brand\/1\/ordering\(modal:directory\/brand\/1\)/,
  );
});

journey('without a scanner, dining in says what is missing', async (visit) => {
  // Signing in first avoids the question that guests meet in the journey above.
  await beSignedIn(visit);
  await visit.open('/crm/brand/1/ordering');
  await pageButton(visit, 'Dine-in').click();
  await visit.page.getByText('The camera is not available').waitFor();
  await pageButton(visit, 'Open settings').click();
  await pageButton(visit, 'Dine-in').waitFor();
});

journey('the order history stands in a frame', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  await visit.open('/crm/brand/1/ordering/history');
  const frame = page.locator('#iframeHistory');
  await frame.waitFor();
  // The session is stored as JSON text, so it is parsed below to drop the quotes before it is
  // compared with the one in the frame's address.
  const session = await page.evaluate(() => localStorage.getItem('session'));
  await eventually(
    async () => (await frame.getAttribute('src'))?.replace(visit.url, ''),
    `/scan?brand=1&page=brand-summary&session=${JSON.parse(session!)}&embed=true&lang=en`,
  );
  // Text from inside the frame shows that its page has loaded; the count of dialogs after it would
  // mean little on an empty frame.
  await page.frameLocator('#iframeHistory').getByText('There are no orders yet.').waitFor();
  await eventually(() => page.locator('mat-dialog-container').count(), 0);
});
