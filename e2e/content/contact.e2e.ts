/** Writing to the customer service. */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { followLink } from '../steps/menu.ts';
import { HOME, dialogButton, localUrl, openCalendar, pageButton } from '../steps/page.ts';

const SETTINGS = '/crm/brand/1/settings';

/** Before the first page opens: the form also asks for one of two stores. */
function askForStore({ backend }: Visit): void {
  const { world } = backend;
  const { form, brand } = world.init.context;
  const fields = (form as { contactUsFields: Json[] }).contactUsFields;
  // Added to the fields the form already has, so the others stay as the brand set them.
  fields.push({ name: 'storeId', input: 'storeList', title: 'Store' });
  // Copies each store without its menu, since JSON leaves out members that are undefined. The
  // stores of the world itself keep theirs.
  brand['stores'] = [5, 6].map((id) => ({ ...world.knownStore(id), menu: undefined }));
}

journey('a member writes to the customer service, and loses nothing on the way', async (visit) => {
  const { page, backend } = visit;
  askForStore(visit);
  await beSignedIn(visit);
  // Opened first so that the settings lie behind the form in the history. With back=true in its
  // address, the form returns there after sending.
  await visit.open(SETTINGS);
  await pageButton(visit, 'Our story').waitFor();
  await visit.open(`${SETTINGS}/contact-us?back=true`);
  const form = page.locator('app-settings-contact-form');
  const field = (name: string) => form.getByLabel(name, { exact: true });
  // The form is filled in from the member's own details. The wait matters, because details
  // arriving later could overwrite what is typed below.
  await eventually(() => field('Your name').inputValue(), 'Mei Chan');
  await eventually(() => field('Phone').inputValue(), '55120101');
  await assertAccessible(visit, 'app-settings-contact-form');

  // A function, so that each call counts the requests made up to that moment.
  const sent = () => backend.requestsTo('customerservice.json');
  await field('Phone').fill('1234567');
  await field('Your message').fill('The noodles were lovely.');
  await pageButton(visit, 'Send').click();
  // Seven digits are one too few. Waiting for the message first makes the count of zero below
  // meaningful: the press was handled and still sent nothing.
  await form.getByText('Please enter at least eight digits.').waitFor();
  assert.equal(sent().length, 0);

  // The space and the hyphen do not count as digits. They are gone from what is sent, which reads
  // +852 12345678.
  await field('Phone').fill('1234 56-78');
  await field('E-mail').fill('mei@mail.example');
  await field('Store').selectOption('Half Moon Harbour');
  await form.getByText(/^Address:.*Pier/).waitFor();
  await form.getByRole('button', { name: 'Day of your visit' }).click();
  const calendar = await openCalendar(visit);
  await calendar.getByRole('button', { name: 'Choose month and year' }).click();
  // The calendar is narrowed down from year to month to day, and each choice brings up the buttons
  // of the next.
  for (const part of ['2024', 'March 2024', /March 5, 2024/]) {
    await calendar.getByRole('button', { name: part }).click();
  }

  backend.faults.fail('customerservice.json', { status: 500, message: 'Our mailbox is full.' });
  await pageButton(visit, 'Send').click();
  await dialogButton(visit, 'OK').click();
  await page.getByText('Our mailbox is full.').waitFor();
  await pageButton(visit, 'OK').click();
  // The alert must be gone before the next attempt, whose own question is also answered with an
  // OK.
  await eventually(() => page.getByRole('alertdialog').count(), 0);
  // A failed attempt must not empty the form, or the guest would have to write it all again.
  await eventually(() => field('Your message').inputValue(), 'The noodles were lovely.');

  await pageButton(visit, 'Send').click();
  await dialogButton(visit, 'OK').click();
  await page.getByText('Your message has reached our customer service.').waitFor();
  const [enquiry, ...others] = backend.world.enquiries;
  // The attempt that failed left no enquiry behind, so the one found is from the second press.
  assert.equal(others.length, 0);
  const { phone, storeId, storeName, visitDate } = enquiry!;
  // The store is sent by id and by name, and the day without leading zeros: March 5 becomes
  // 2024-3-5.
  assert.deepEqual(
    { phone, storeId, storeName, visitDate },
    {
      phone: '+852 12345678',
      storeId: '6',
      storeName: 'Half Moon Harbour',
      visitDate: '2024-3-5',
    },
  );
  await pageButton(visit, 'OK').click();
  await eventually(() => localUrl(visit), SETTINGS);
});

journey(
  'a day of a visit is one of the brand’s, whatever the phone’s own calendar says',
  async (visit) => {
    const { page } = visit;
    await visit.open(`${SETTINGS}/contact-us`);
    await page.getByRole('button', { name: 'Day of your visit' }).click();
    // It is 9:00 on January 5 for the brand but still 20:00 on January 4 in New York. A day
    // converted through the phone's zone could slip by one, so the field must show the 5th,
    // written day first.
    await (await openCalendar(visit)).getByRole('button', { name: 'January 5, 2026' }).click();
    const day = page.getByLabel('Day of your visit', { exact: true });
    await eventually(() => day.inputValue(), '05/01/2026');
  },
  { timezoneId: 'America/New_York', time: '2026-01-05T09:00+08:00' },
);

journey('a step back from the thanks leaves the form alone', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  // Home, settings and form are visited one after another, so that one step too many would be
  // seen: it would end at home.
  await visit.open(HOME);
  await page.locator('app-tab-bar').waitFor();
  await followLink(visit, SETTINGS);
  await pageButton(visit, 'Our story').waitFor();
  await followLink(visit, `${SETTINGS}/contact-us?back=true`);
  await page.getByLabel('E-mail', { exact: true }).fill('mei@mail.example');
  await page.getByLabel('Your message', { exact: true }).fill('The noodles were lovely.');
  await pageButton(visit, 'Send').click();
  await dialogButton(visit, 'OK').click();
  await page.getByText('Your message has reached our customer service.').waitFor();
  // Back is pressed while the thanks are still open. It must close them and leave the form in a
  // single step.
  await page.goBack();
  await pageButton(visit, 'Our story').waitFor();
  // Gives a second, belated step back the time to happen before the address is checked.
  await visit.settled();
  assert.equal(localUrl(visit), SETTINGS);
});

journey('the form in a tab of its own leads home when it is sent', async (visit) => {
  const { page } = visit;
  // Opened directly and without back=true, so there are no settings to return to, and OK leads
  // home instead. Nobody is signed in either, which is why the name and phone are typed.
  await visit.open(`${SETTINGS}/contact-us`);
  await page.getByLabel('Your name', { exact: true }).fill('Mei Chan');
  await page.getByLabel('Phone', { exact: true }).fill('55120101');
  await page.getByLabel('E-mail', { exact: true }).fill('mei@mail.example');
  await page.getByLabel('Your message', { exact: true }).fill('The noodles were lovely.');
  await pageButton(visit, 'Send').click();
  await dialogButton(visit, 'OK').click();
  await page.getByText('Your message has reached our customer service.').waitFor();
  await pageButton(visit, 'OK').click();
  await eventually(() => localUrl(visit), HOME);
});
