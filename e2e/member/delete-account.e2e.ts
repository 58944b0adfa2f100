/** A member deletes the account. */
import assert from 'node:assert/strict';
import { members, PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const DELETION_PAGE = '/app/membership/brand/1/delete';

/**
 * The name 'Delete' also matches 'Delete my account', since Playwright looks for part of a name.
 * Staying inside app-verify-delete keeps this to the one button of the question.
 */
const confirm = ({ page }: Visit) =>
  page.locator('app-verify-delete').getByRole('button', { name: 'Delete' }).click();

/**
 * Checks what the page says, where it leads, whom the device belongs to and what the backend still
 * holds. The device may have another id afterwards, so the test is that it differs from memberId,
 * not that it is empty.
 */
async function seeGoodbye(visit: Visit, memberId: number): Promise<void> {
  await alertSays(visit, 'Your account is deleted');
  await eventually(() => localUrl(visit), /^\/app\/home\/brand\/1/);
  assert.notEqual(await memberOfDevice(visit), memberId);
  assert.ok(!visit.backend.world.members.some(({ id }) => id === memberId));
}

journey('with the password, which no line of the console has', async (visit) => {
  const { page, backend } = visit;
  const lines: string[] = [];
  page.on('console', (message) => lines.push(message.text()));
  await beSignedIn(visit);
  await visit.open(DELETION_PAGE);
  const proof = page.getByLabel('Your password', { exact: true });

  await proof.fill('a guess');
  await pageButton(visit, 'Delete my account').click();
  await confirm(visit);
  await alertSays(visit, 'This password is not right.');
  // A wrong password is noticed after the confirmation. The field is then empty, and member 101 is
  // still there.
  await eventually(() => proof.inputValue(), '');
  assert.ok(backend.world.members.some(({ id }) => id === 101));

  await proof.fill(PASSWORD);
  await pageButton(visit, 'Delete my account').click();
  await confirm(visit);
  await seeGoodbye(visit, 101);
  // The encoded forms are looked for too, as an address in a logged line would have %20 for the
  // blank and %23 for the '#'.
  assert.doesNotMatch(lines.join('\n'), /a guess|a%20guess|Moon#2026|Moon%232026/);
});

journey('with the number on the page, and a new one after a slip', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit, members[1]);
  // By chance, two numbers in a row are the same.
  await page.addInitScript(() => {
    // The script runs again at each page load, so the row starts anew: 0.618, then 0.236, then
    // 0.854. Neighbours differ, and so does the number after a slip.
    let drawn = 0;
    Math.random = () => (drawn = (drawn + 0.618) % 1);
  });
  await visit.open(`${DELETION_PAGE}?locale=zh`);
  await page.getByText('半月').waitFor();
  await visit.open(`${DELETION_PAGE}?locale=en`);
  const number = () => page.locator('.number').innerText();

  const first = await number();
  // Unlike a wrong password, a wrong number is refused before app-verify-delete is used, so there
  // is no confirm here.
  await page.getByLabel('The number above').fill('1');
  await pageButton(visit, 'Delete my account').click();
  await alertSays(visit, 'That was another number');
  assert.notEqual(await number(), first);

  // The number is read again, because the slip has replaced it. A zero in front must not make it
  // wrong.
  await page.getByLabel('The number above').fill(`0${await number()}`);
  await pageButton(visit, 'Delete my account').click();
  await confirm(visit);
  await seeGoodbye(visit, 102);
  assert.equal(backend.requestsTo('menu/account').at(-1)?.params['password'], undefined);
});
