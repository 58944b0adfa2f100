/** A guest becomes a member, and says more about themselves. */
import assert from 'node:assert/strict';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { openMenu, signInPage } from '../steps/menu.ts';
import { dialogButton, pageButton } from '../steps/page.ts';

const NUMBER = '51234567';
const PASSWORD = 'Abcdef1!';

const registerPage = ({ page }: Visit) => page.locator('app-register-page');

/** Signs in by phone, as far as the answer to the number. */
async function giveNumber(visit: Visit): Promise<void> {
  await signInPage(visit).getByLabel('Phone number').fill(NUMBER);
  await pageButton(visit, 'Sign in or register').click();
}

async function choosePassword(visit: Visit, password: string): Promise<void> {
  await registerPage(visit).getByLabel('New password', { exact: true }).fill(password);
  await registerPage(visit).getByLabel('Repeat the new password').fill(password);
  await pageButton(visit, 'Confirm').click();
}

journey(
  'a new number is confirmed by code, and becomes a member with a password',
  async (visit) => {
    const { page, backend } = visit;
    const { world, faults } = backend;
    await openMenu(visit);
    await pageButton(visit, 'Coupons').click();

    // A robot gets no code.
    world.captchaScore = 0.69;
    await giveNumber(visit);
    await registerPage(visit).getByText(`+852 ${NUMBER}`).waitFor();
    await pageButton(visit, 'Send the code').click();
    await pageButton(visit, 'OK').click();
    await registerPage(visit).waitFor({ state: 'detached' });
    assert.equal(world.outbox.length, 0);

    world.captchaScore = 0.7;
    await giveNumber(visit);
    await pageButton(visit, 'Send the code').click();
    const code = registerPage(visit).getByLabel('Code');
    await code.waitFor();
    assert.equal(await registerPage(visit).locator('.each-input').count(), 6);
    await registerPage(visit)
      .getByText(/new code in (30|29) s/)
      .waitFor();
    await code.fill('654321');
    await pageButton(visit, 'Confirm').click();
    await registerPage(visit).getByText('This code is not right').waitFor();
    assert.equal(await code.inputValue(), '');
    await code.fill('123456');
    await pageButton(visit, 'Confirm').click();

    // Four of the six rules.
    await choosePassword(visit, 'abcdefg1');
    await pageButton(visit, 'OK').click();
    const fields = registerPage(visit).locator('input[autocomplete=new-password]');
    assert.deepEqual(
      await fields.evaluateAll((all) => all.map((one) => 'value' in one && one.value)),
      ['', ''],
    );

    await registerPage(visit).getByRole('checkbox').check();
    faults.fail('menu/member', { status: 500 });
    await choosePassword(visit, PASSWORD);
    await dialogButton(visit, 'Accept').click();
    await pageButton(visit, 'OK').click();
    assert.equal(await fields.first().inputValue(), PASSWORD);
    await pageButton(visit, 'Confirm').click();
    await dialogButton(visit, 'Accept').click();
    await page.getByText('You are a member now').waitFor();

    const sent = backend.requestsTo('menu/member').at(-1)?.params;
    assert.deepEqual(
      [sent?.['phone'], sent?.['countryCode'], sent?.['marketing'], sent?.['join']],
      [NUMBER, '+852', 'true', 'true'],
    );
    const member = world.members.find(({ phone }) => phone === NUMBER);
    assert.equal(world.passwords.get(member?.id ?? 0), PASSWORD);
    await pageButton(visit, 'OK').click();
    await registerPage(visit).waitFor({ state: 'detached' });
  },
);
