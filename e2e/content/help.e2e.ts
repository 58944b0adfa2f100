/** The questions that guests ask most. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { signIn, signInPage } from '../steps/menu.ts';
import { pageButton, textsOf } from '../steps/page.ts';

/**
 * The same locator serves guests and members, and yields the first question, the last one and the
 * bold numbers inside the buttons.
 */
const questions = ({ page }: Visit) => page.locator('.help-expansion-panel button');

journey('everybody may read the help, and the account has it for members', async (visit) => {
  const { page } = visit;
  await visit.open('/crm/brand/1/help');
  await questions(visit).first().waitFor();
  // The list is read once without polling, so a question has to be on the page first. The labels
  // must run from Q1. to Q23., and index + 1 makes 1 out of the first index, 0.
  const numbers = await textsOf(questions(visit).locator('b'));
  assert.deepEqual(
    numbers,
    Array.from({ length: 23 }, (_, index) => `Q${index + 1}.`),
  );
  for (const [question, answer] of [
    ['How do I become a member?', 'Open Membership'],
    ['How can I pay?', 'The checkout shows every way to pay'],
  ]) {
    await page.getByRole('button', { name: question }).click();
    await page.getByRole('region').getByText(answer!).waitFor();
    // Opening the second question has to fold the first, or two regions would be counted here.
    await eventually(() => page.getByRole('region').count(), 1);
  }
  await assertAccessible(visit, 'app-help-page');

  // The chat button lies beside the last question, not on it.
  await questions(visit).last().click();
  await eventually(() => page.getByRole('region', { name: 'Which other terms apply?' }).count(), 1);

  await visit.open('/crm/brand/1/membership/help');
  await signInPage(visit).waitFor();
  await signIn(visit);
  await questions(visit).first().waitFor();
  // For members the numbering begins with #1., where the public page has Q1.
  assert.equal((await textsOf(questions(visit).locator('b')))[0], '#1.');
  await pageButton(visit, 'E-mail us').waitFor();
});
