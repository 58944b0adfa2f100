/** A signed-in member changes the password. */
import assert from 'node:assert/strict';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { localUrl, pageButton } from '../steps/page.ts';

const NEW = 'Abcdef1!';

async function openFromProfile(visit: Visit): Promise<void> {
  await beSignedIn(visit);
  await visit.open('/app/myprofile/brand/1');
  await pageButton(visit, 'Change password').click();
}

/** Fills the fields from the first one on: the present password, the new one, and that again. */
async function save(visit: Visit, ...passwords: string[]): Promise<void> {
  // Passwords are paired with the fields by position and filled one after the other. One without a
  // field would be passed over.
  for (const [index, password] of passwords.entries()) await fields(visit)[index]?.fill(password);
  await pageButton(visit, 'Save password').click();
}

/**
 * The labels have to match exactly: "New password" is otherwise also found in "Repeat the new
 * password", as the search ignores case.
 */
const fields = ({ page }: Visit) =>
  ['Present password', 'New password', 'Repeat the new password'].map((label) =>
    page.getByLabel(label, { exact: true }),
  );

journey('the present password makes way for a new one, which signs out', async (visit) => {
  const { backend } = visit;
  await openFromProfile(visit);
  await save(visit, 'guess', NEW, NEW);
  await alertSays(visit, 'The present password is not right.');
  // A refusal empties all three fields, so the next try has to fill in each of them again. The
  // member stays signed in.
  const left = fields(visit).map((field) => field.inputValue());
  assert.deepEqual(await Promise.all(left), ['', '', '']);
  assert.equal(await memberOfDevice(visit), 101);

  const answer = backend.faults.hold('crm/password');
  await save(visit, PASSWORD, NEW, NEW);
  // The first request was the wrong guess. The second is now held, and the guest steps back before
  // it is answered.
  await eventually(() => backend.requestsTo('crm/password').length, 2);
  // It is told to who has stepped back, too.
  await visit.page.goBack();
  // Seeing the profile's button proves that the form has been left before the answer is let go.
  await pageButton(visit, 'Change password').waitFor();
  answer();
  await alertSays(visit, 'Your password is changed');
  await eventually(() => localUrl(visit), '/app/home/brand/1');
  assert.notEqual(await memberOfDevice(visit), 101);
  assert.equal(backend.world.passwords.get(101), NEW);
});

journey('a code stands in for a present password that is forgotten', async (visit) => {
  const { backend } = visit;
  await openFromProfile(visit);
  // The address may name the stage of the reset, but must not carry the member's phone or e-mail.
  // The reload shows that the form still works from that address.
  await eventually(() => /reset.*defaultStage/.test(localUrl(visit)), true);
  assert.doesNotMatch(localUrl(visit), /phone|email/);
  await visit.page.reload();
  await pageButton(visit, 'Forgotten your password?').click();
  await alertSays(visit, 'Enter it in place of your present password.');
  // Takes the first run of six or more digits from the latest message sent. Without one the code
  // is empty.
  const code = backend.world.outbox.at(-1)?.text.match(/\d{6,}/)?.[0] ?? '';
  // The code goes into the first field, where the present password would stand.
  await save(visit, code, NEW, NEW);
  await alertSays(visit, 'Your password is changed');
  await eventually(() => backend.world.passwords.get(101), NEW);
  // Polled, because the sign-out may follow the message a moment later.
  await eventually(async () => (await memberOfDevice(visit)) === 101, false);
});
