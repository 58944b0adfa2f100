/*
 * Checks on the test pages of store 500 how dialogs hand back results and how the actions of a
 * link or of an earlier order reach the menu. The pages print what they receive as text, in a
 * toast or below a heading, and the journeys read it from there. Each journey opens its own page
 * and depends on no other.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { cartShows } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton } from '../steps/page.ts';

async function toastSays({ page }: Visit, text: string): Promise<void> {
  await page.locator('.snackbar').getByText(text, { exact: true }).waitFor();
}

journey('two dialogs above each other answer the page that opened them', async (visit) => {
  const { page } = visit;
  await visit.open('/test/module/store/500');
  await pageButton(visit, 'Go AUX Dialog').click();
  await page.getByText('Input: {"p1":"V1","p2":"V2"}').waitFor();
  await dialogButton(visit, 'Finish Result').click();
  await toastSays(visit, '{"HELLO":"WORLD"}');

  await dialogButton(visit, 'Popup').click();
  // Cancelling the upper dialog answers with null and leaves the lower one open, which then still
  // gives its own result.
  await dialogButton(visit, 'Cancel').click();
  await toastSays(visit, 'null');
  await dialogButton(visit, 'Finish Result').click();
  await toastSays(visit, '{"HELLO":"WORLD2"}');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  assert.equal(localUrl(visit), '/test/module/store/500');
});

journey('a link’s actions wait for a menu, and are taken again when asked', async (visit) => {
  const { page } = visit;
  // The page prints its pending actions as JSON in the paragraph right after this heading.
  const actions = async (): Promise<{ action: string }[]> =>
    JSON.parse(await page.locator('h2:text("Pending Actions:") + p').innerText());
  const names = async () => (await actions()).map(({ action }) => action);
  const asked = ['addItem', 'addItem', 'addDiscountCodes', 'addCrmOffer'];

  await visit.open('/test/deeplink/store/500');
  await page.getByText('SET TEST LINK').click();
  await page.waitForURL(/addItemId/);
  await eventually(names, asked);

  const process = pageButton(visit, 'Process & Clear Params');
  await process.click();
  await eventually(() => localUrl(visit), '/test/deeplink/store/500?p1=v1&p2=v2');
  // Processing takes the link's four actions a second time, which makes eight, and removes them
  // from the address while p1 and p2 stay.
  await eventually(names, [...asked, ...asked]);
  await process.click();
  // The second click finds nothing left in the address. No change can be waited for, so the page
  // settles before the count is checked.
  await visit.settled();
  assert.equal((await actions()).length, 8);
});

journey('a placed order is ordered again', async (visit) => {
  const { page } = visit;
  await visit.open('/test/deeplink/store/500');
  await pageButton(visit, 'ADD HISTORY ENTIRE ORDER').click();
  await page.locator('.confirm-dialog').getByRole('button').last().click();
  await cartShows(visit, 1, '$ 10');
  assert.equal(localUrl(visit), '/order/store/500/mode/takeaway');
});
