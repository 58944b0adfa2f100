/*
 * Checks what leaves the page for others to read: events for the brand's analytics, error reports,
 * and the debug console. The events are read from the tag manager's data layer, and the reports
 * are caught from the browser's own requests. Settings in the back end switch on reporting and the
 * console, so they are made before the menu is opened.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { installShell } from '../harness/shell.ts';
import type { Visit } from '../harness/visit.ts';
import { cartShows, modeBar, openMenu, serveDemo, TAKEAWAY, tapItem } from '../steps/menu.ts';

/**
 * A command arrives as an argument list with its name in second place, while a plain object bears
 * its name in event.
 */
type Pushed = [command: string, name: string, params: object] | { event?: string };

/** The events on the tag manager's data layer, by name. Of a repeated one, the first. */
async function tracked({ page }: Visit): Promise<Record<string, object>> {
  // The tag library knows a command by its being an argument list.
  const dataLayer = await page.evaluate<Pushed[]>(
    'dataLayer.map((pushed) => (`${pushed}` === "[object Arguments]" ? [...pushed] : pushed))',
  );
  // A later entry of the same name overwrites an earlier one, so the list is reversed to let the
  // first win. Dropping the command turns ['event', 'screen_view', {…}] into a pair of name and
  // parameters.
  return Object.fromEntries(
    dataLayer
      .map((pushed) => (Array.isArray(pushed) ? pushed.slice(1) : [pushed.event, pushed]))
      .reverse(),
  );
}

journey("what a guest does on the web reaches the brand's analytics", async (visit) => {
  serveDemo(visit);
  await openMenu(visit);
  await tapItem(visit, 'Noodles');
  await cartShows(visit, 1, '$ 48');
  // The cart event is the last of the three to happen, so once it is there the whole record can be
  // compared in one go.
  await eventually(async () => 'td_add_to_cart' in (await tracked(visit)), true);
  assert.partialDeepStrictEqual(await tracked(visit), {
    screen_view: { screen_name: 'Menu', brandId: '1', currency: 'HKD' },
    select_location: { storeId: '5', mode: 'takeaway' },
    td_add_to_cart: {
      ecommerce: { items: [{ item_name: 'Noodles', item_category: 'Mains', price: 48 }] },
    },
  });
});

journey('an error in the phone app is reported with its trail, and no session', async (visit) => {
  const { page, backend } = visit;
  serveDemo(visit);
  // Puts a public key in front of the visit's own host and a project number behind it, so the
  // reports go to the test's server.
  const appSentryDsn = `${visit.url.replace('//', '//public@')}/1`;
  backend.world.configure({ app: { appSentryDsn } });
  const sessionId = String(backend.world.signInGuest('phone-1')['sessionId']);
  const reports: string[] = [];
  // Listening starts before the page opens. Envelopes also carry other things than errors, so
  // those without an exception are passed over.
  page.on('request', (request) => {
    const body = request.url().includes('/envelope/') && request.postData();
    if (body && body.includes('"exception"')) reports.push(body);
  });
  const address = `${TAKEAWAY}&sid=${sessionId}`;
  await installShell(visit, { container: true });
  // Set up before the menu opens, since the first envelope may be sent during the load. Its
  // arrival tells that the reporter is running.
  const isListening = page.waitForRequest(/\/envelope\//);
  await openMenu(visit, address);
  await isListening;
  await visit.settled();
  // The first address may have given up its session before anybody listened.
  await page.evaluate((link) => history.replaceState(history.state, '', link), address);

  // A broken history makes the next dialog fail inside the application.
  visit.expectProblem(/out of noodles/);
  // Comes after the address has been put back and the page has settled, so that the tap below is
  // what runs into the broken function.
  await page.evaluate(() => {
    history.pushState = () => {
      throw new Error('out of noodles');
    };
  });
  await modeBar(visit).getByText('05/01/2026').click();
  await eventually(() => reports.length, 1);
  assert.match(reports[0], /out of noodles/);
  assert.match(reports[0], /"release":"Demo@u1\.2\.3"/);
  assert.match(reports[0], /"storeId":"?5/);
  assert.match(reports[0], /"message":"start_order"/);
  // The address is in the report with its session masked. The next check covers the rest of the
  // report, where the bare session could also turn up.
  assert.match(reports[0], /sid=\*\*\*/);
  assert.ok(!reports[0].includes(sessionId));
});

journey('five taps open the debug console of a brand that allows it', async (visit) => {
  const { page, backend } = visit;
  serveDemo(visit);
  backend.world.configure({ debugConfig: { enabled: true } });
  await openMenu(visit);
  const panel = page.locator('#__vconsole');
  // The second round shows that closing removes the console in a way that lets five more taps
  // bring it back.
  for (let round = 0; round < 2; round++) {
    await page.locator('#debug-hidden-trigger').click({ clickCount: 5 });
    await panel.locator('.vc-switch').click();
    await panel.getByText('[Debug Info]').waitFor();
    await page.getByRole('button', { name: 'Close the debug console' }).click();
    await panel.waitFor({ state: 'detached' });
  }
});
