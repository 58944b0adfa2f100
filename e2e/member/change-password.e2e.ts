/** A signed-in member changes the password. */
import assert from 'node:assert/strict';
import { PASSWORD } from '../../backend/seeds/members/members.ts';
import { eventually, journey } from '../harness/journey.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { localUrl, pageButton } from '../steps/page.ts';

/** As the profile page opens it. */
const PASSWORD_PAGE =
  '/app/reset/brand/1?back=true&defaultStage=2&countryCode=%2B852&phone=55120101&email=member101@halfmoon.example';

journey('the present password makes way for a new one, which signs out', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await visit.open(PASSWORD_PAGE);
  const fields = ['Present password', 'New password', 'Repeat the new password'].map((label) =>
    page.getByLabel(label, { exact: true }),
  );
  const fill = async (...values: string[]) => {
    for (const [index, value] of values.entries()) await fields[index]?.fill(value);
    await pageButton(visit, 'Save password').click();
  };

  await fill('guess', 'Abcdef1!', 'Abcdef1!');
  await alertSays(visit, 'The present password is not right.');
  assert.deepEqual(await Promise.all(fields.map((field) => field.inputValue())), ['', '', '']);
  assert.equal(await memberOfDevice(visit), 101);

  await fill(PASSWORD, 'Abcdef1!', 'Abcdef1!');
  await alertSays(visit, 'Your password is changed');
  await eventually(() => localUrl(visit), '/app/home/brand/1');
  assert.notEqual(await memberOfDevice(visit), 101);
  assert.equal(backend.world.passwords.get(101), 'Abcdef1!');
});
