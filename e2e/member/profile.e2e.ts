/** A member reads and changes the profile. */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { beSignedIn, memberOfDevice } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';

const PROFILE = '/app/myprofile/brand/1';
/**
 * Fifteen digits, the full length of a card number. The journey also tries one digit less and one
 * more.
 */
const CARD = '123456789012345';

/**
 * The same address serves reading and saving, so the method tells them apart. The list keeps the
 * order of the saves: [0] is the first, at(-1) the latest.
 */
const saved = ({ backend }: Visit) =>
  backend.requestsTo('crm/member').filter(({ method }) => method === 'PUT');

/**
 * 'Edit' is there while the profile is being read, not while it is being changed. Waiting for it
 * after 'Save' therefore means that the save went through.
 */
const isRead = (visit: Visit) => pageButton(visit, 'Edit').waitFor();

journey('declines news, and links and unlinks a card', async (visit) => {
  const { page, backend } = visit;
  const [mei] = members;
  // The switch says the opposite of the record: marketing true shows as not declined, and
  // declining sends marketing 'false'.
  await beSignedIn(visit, { ...mei, membership: { ...mei?.membership, marketing: true } });
  await visit.open(PROFILE);
  const declines = page.getByRole('switch');
  await eventually(() => declines.isDisabled(), true);
  assert.ok(!(await declines.isChecked()));
  await assertAccessible(visit);

  await pageButton(visit, 'Edit').click();
  await declines.check();
  await pageButton(visit, 'Save').click();
  await isRead(visit);
  assert.equal(saved(visit).at(-1)?.params['marketing'], 'false');
  await page.reload();
  await isRead(visit);
  // Read back after the reload, so this is what the backend has kept and not what the form
  // remembers.
  await eventually(() => declines.isChecked(), true);
  assert.equal(await memberOfDevice(visit), 101);

  const number = page.getByLabel('Card number');
  const link = page.locator('app-partner-card form').getByRole('button');
  await pageButton(visit, 'Link your card').click();
  // Fourteen digits are too few, and the button stays disabled. Below, sixteen are cut to the
  // first fifteen, without the 6.
  await number.fill(CARD.slice(1));
  await eventually(() => link.isDisabled(), true);
  await number.fill(`${CARD}6`);
  await eventually(() => number.inputValue(), CARD);

  // One refusal. The number stays in the field and the profile stays open for changes, so the same
  // press can simply be repeated.
  backend.faults.fail('crm/member.json', { status: 422, message: 'This card has expired.' });
  await link.click();
  await alertSays(visit, 'The card could not be linked');
  await eventually(() => number.inputValue(), CARD);
  await eventually(() => pageButton(visit, 'Save').isVisible(), true);

  await link.click();
  await isRead(visit);
  await page.getByRole('button', { name: CARD }).click();
  await pageButton(visit, 'Unlink').click();
  await pageButton(visit, 'Link your card').waitFor();
  // Unlinking is a save as well, with an empty number in place of the card.
  assert.equal(saved(visit).at(-1)?.params['kavriloCardNo'], '');
});

journey(
  'nothing that was given up is sent, and no impossible birthday',
  async (visit) => {
    const { page } = visit;
    // A name can be given once.
    await beSignedIn(visit, { ...members[0]!, firstName: '' });
    await visit.open(PROFILE);
    await pageButton(visit, 'Edit').click();
    await page.getByLabel('Gender').selectOption({ index: 2 });
    // Going back gives up the gender just chosen. When the form is opened again, the field has to
    // be empty.
    await pageButton(visit, 'Back').click();

    await pageButton(visit, 'Edit').click();
    await eventually(() => page.getByLabel('Gender').inputValue(), '');
    await page.getByLabel('Month').selectOption('2');
    // No year is asked for, so 29 February has to pass while 31 February may not.
    await page.getByLabel('Day').selectOption('31');
    await pageButton(visit, 'Save').click();
    await page.getByText('This month has no such day.').waitFor();
    await page.getByLabel('Day').selectOption('29');
    await pageButton(visit, 'Save').click();
    // The day is right now, and the next thing missing is the name. Up to here nothing may have
    // been sent.
    await page.getByText('First name is missing.').waitFor();
    assert.deepEqual(saved(visit), []);

    await page.getByLabel('First name').fill('Mei');
    await pageButton(visit, 'Save').click();
    await isRead(visit);
    const { birthdate, bmonth, bday } = saved(visit)[0]?.params ?? {};
    // The birthday is midnight at +08:00, in the leap year 2000. The browser is in Sydney, where
    // that midnight comes three hours earlier: reckoned there, it would be 21:00 on the 28th here.
    const midnight = new Date('2000-02-29T00:00+08:00').getTime();
    assert.deepEqual([birthdate, bmonth, bday], [String(midnight), '2', '29']);
  },
  { timezoneId: 'Australia/Sydney' },
);

journey('a date of birth can be given once', async (visit) => {
  const { page, backend } = visit;
  const { form } = backend.world.init.context;
  // The name serves as the title unless more has another one, as it is spread last. A field
  // without editable, like the date of birth, can be filled while it is empty and is locked
  // afterwards.
  const field = (name: string, input: string, more = {}) => ({ name, input, title: name, ...more });
  Object.assign(form as object, {
    regFields: [
      field('firstName', 'text', { editable: true }),
      field('gender', 'text', { editable: true, options: [{ value: 'F', display: 'Female' }] }),
      field('birthdate', 'date', { title: 'Date of birth' }),
      field('promoCode', 'text', { editable: true }),
    ],
  });
  await beSignedIn(visit);
  await visit.open('/app/membership/brand/1/edit');
  const date = page.getByLabel('Date of birth', { exact: true });

  await page.getByRole('button', { name: 'Date of birth: open the calendar' }).click();
  await page.getByRole('button', { name: 'Previous 24 years' }).click();
  // The calendar asks for a year and a month, no day. The field shows 03/1990, and the first of
  // the month is sent: 1990-03-01.
  await page.getByRole('button', { name: '1990', exact: true }).click();
  await page.getByRole('button', { name: 'March 1990' }).click();
  await eventually(() => date.inputValue(), '03/1990');
  await page.getByLabel('gender').selectOption('None');

  await pageButton(visit, 'Save').click();
  // Since the date cannot be changed later, saving asks first. 'Cancel' sends nothing, and 'OK' at
  // the second try does.
  await page.getByRole('dialog').getByText('Date of birth').waitFor();
  await dialogButton(visit, 'Cancel').click();
  assert.deepEqual(saved(visit), []);
  await pageButton(visit, 'Save').click();
  await dialogButton(visit, 'OK').click();
  // The tab began with the form, so there is no page to go back to.
  await eventually(() => localUrl(visit), HOME);
  const { gender, birthdate, ...others } = saved(visit)[0]?.params ?? {};
  // Choosing 'None' is sent as the text 'null', so it differs from a field that was left alone:
  // promoCode is not sent at all.
  assert.deepEqual([gender, birthdate], ['null', '1990-03-01']);
  assert.ok(!('promoCode' in others));

  await visit.open('/app/membership/brand/1');
  await pageButton(visit, 'Edit profile').click();
  await eventually(() => date.isDisabled(), true);
  // A refusal is told to who has stepped back meanwhile, too.
  const line = Promise.withResolvers<void>();
  await page.route('**/crm/member.json*', async (route) => {
    // Saves wait here in the browser until line is resolved. Other requests for the same address
    // pass at once.
    if (route.request().method() === 'PUT') await line.promise;
    await route.continue();
  });
  const request = page.waitForRequest((sent) => sent.method() === 'PUT');
  await pageButton(visit, 'Save').click();
  // The save has to be on its way before the member steps back, or there would be nothing to
  // refuse.
  await request;
  await page.goBack();
  await page.locator('edit-profile-page').waitFor({ state: 'detached' });
  // Set while the save is still held in the browser. The refusal therefore comes after the form is
  // gone.
  backend.faults.fail('crm/member', { status: 500, message: 'Busy, please try again.' });
  line.resolve();
  await alertSays(visit, 'Busy, please try again.');
  assert.ok(!('birthdate' in (saved(visit)[1]?.params ?? {})));
});

journey('the way to the deletion leads over its terms, and back to the form', async (visit) => {
  const { page } = visit;
  const terms = page.getByText('cannot be brought back');
  await beSignedIn(visit);
  await visit.open('/app/membership/brand/1');
  await pageButton(visit, 'Edit profile').click();
  const email = page.getByLabel('E-mail');
  // Half an address, to be found unchanged after the terms were closed. It is refused on 'Save',
  // so nothing is sent.
  await email.fill('mei@');
  await pageButton(visit, 'Delete account').click();
  await terms.waitFor();
  await dialogButton(visit, 'Back').click();
  await terms.waitFor({ state: 'detached' });

  await eventually(() => email.inputValue(), 'mei@');
  await pageButton(visit, 'Save').click();
  await page.getByText('Enter an address like name@example.com.').waitFor();
  assert.deepEqual(saved(visit), []);

  await pageButton(visit, 'Delete account').click();
  await dialogButton(visit, 'Accept').click();
  await pageButton(visit, 'Delete my account').waitFor();
});

journey('a record that was asked for before a profile was saved comes too late', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  // The record is asked for on the home page, and its answer is held while the profile is changed
  // and saved. It then still has the old gender.
  const release = backend.faults.hold('crm/member.json');
  await visit.open('/crm/brand/1');
  await eventually(() => backend.requestsTo('crm/member').length, 1);
  await followLink(visit, PROFILE);
  await pageButton(visit, 'Edit').click();
  await page.getByLabel('Gender').selectOption({ index: 2 });
  // The option is picked by its place, so its value is read here to have something to compare
  // with.
  const gender = await page.getByLabel('Gender').inputValue();
  await pageButton(visit, 'Save').click();
  await isRead(visit);
  release();
  // The late answer has to be dealt with before the form is opened again. Otherwise the check
  // could pass too early.
  await visit.settled();
  await pageButton(visit, 'Edit').click();
  assert.equal(await page.getByLabel('Gender').inputValue(), gender);
});

journey('another e-mail address shows at once', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  await visit.open(PROFILE);
  await pageButton(visit, 'Edit').click();
  await pageButton(visit, 'Change').click();
  // The profile behind the sheet has a field named 'E-mail' too, so all steps stay within the
  // sheet.
  const sheet = page.locator('app-change-email-page');
  await sheet.getByLabel('E-mail').fill('mei@halfmoon.example');
  await sheet.locator('button[type=submit]').click();
  await sheet.locator('input[autocomplete=one-time-code]').fill('123456');
  await sheet.getByRole('button', { name: 'Change e-mail' }).click();
  await sheet.waitFor({ state: 'detached' });
  // The profile shows the new address without a reload.
  await eventually(() => page.getByLabel('E-mail').inputValue(), 'mei@halfmoon.example');
});
