/** Guests of a brand whose members belong to a Quadrell programme. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { alertSays } from '../steps/checkout.ts';
import { memberOfDevice } from '../steps/member.ts';
import { HOME, dialogButton, openCalendar, pageButton } from '../steps/page.ts';

const PASSWORD = 'abcdefg1';

journey(
  'a new member registers on one form',
  async (visit) => {
    const { page, backend } = visit;
    // Reads the list anew at each call, because it is looked at once after the code is sent and
    // again at the end.
    const requests = () => backend.requestsTo('menu/member').map(({ params }) => params);
    await visit.open(HOME);
    await pageButton(visit, 'Sign in').click();
    await pageButton(visit, 'Become a member').click();

    const form = page.locator('app-quadrell-register-page');
    const sendCode = form.getByRole('button', { name: 'Send the code' });
    await form.getByLabel('Phone number').fill('51234567');
    await form.getByLabel('E-mail', { exact: true }).fill('a@b.co');
    await form.getByLabel('Password', { exact: true }).fill(PASSWORD);
    // The code can be asked for only when the password has been repeated, so the button is still
    // disabled with one field empty.
    await eventually(() => sendCode.isEnabled(), false);
    await form.getByLabel('Repeat the password').fill(PASSWORD);
    await sendCode.click();
    await form.getByRole('button', { name: /new code in (30|2\d) s/i }).waitFor();
    // The first request, made to get the code, carries the address and the password already.
    const [{ email, password }] = requests();
    assert.deepEqual([email, password], ['a@b.co', PASSWORD]);

    const code = form.getByLabel('Code', { exact: true });
    // Five digits are not sent even when the field is left. The sixth sends the code without a
    // button, which makes one request in all.
    await code.fill('12345');
    await code.press('Tab');
    await code.fill('123456');
    await form.getByRole('button', { name: 'Confirmed' }).waitFor();
    assert.equal(backend.requestsTo('menu/member/sms').length, 1);

    // The last of the month stands for the 30th, which February lacks.
    await form.getByRole('button', { name: 'Birthday: open the calendar' }).click();
    const calendar = await openCalendar(visit);
    // Goes from years to a year to a month and presses no day. The journey takes place on 30 March
    // 2025, and February 1990 has 28 days, so the date sent below is 1990-02-28.
    for (const part of ['Previous 24 years', '1990', 'February 1990']) {
      await calendar.getByRole('button', { name: part }).click();
    }
    await pageButton(visit, 'Continue').click();
    await dialogButton(visit, 'Accept').click();
    await alertSays(visit, 'You are a member now');

    // The code is renamed because "code" is the locator of the field here.
    const { birthdate, join, code: sentCode, ...sent } = requests().at(-1)!;
    assert.deepEqual([birthdate, join, sentCode], ['1990-02-28', 'true', '123456']);
    // Boxes that nobody ticked are sent as 'false' and not left out.
    const optIns = ['optinDqz', 'optinOthers', 'optinSP'].map((name) => sent[name]);
    assert.deepEqual(optIns, ['false', 'false', 'false']);

    // The membership must outlast a reload, so it cannot live in the memory of the page alone.
    await page.reload();
    await pageButton(visit, 'Membership').click();
    await page.getByText('Basic Card').waitFor();
    const id = await memberOfDevice(visit);
    assert.equal(backend.world.members.find((member) => member.id === id)?.['email'], 'a@b.co');
  },
  { programme: 'quadrell', time: '2025-03-30T13:00+08:00' },
);
