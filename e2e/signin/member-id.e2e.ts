/** Guests of a brand whose members have an ID, and no password. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { memberOfDevice } from '../steps/member.ts';
import { address, followLink, openMenu } from '../steps/menu.ts';
import { localUrl } from '../steps/page.ts';

journey(
  'at a table, a member goes on to that table’s menu',
  async (visit) => {
    const { page, backend } = visit;
    await openMenu(visit, '/order/store/6/mode/byod?spot=12&key=K1');
    // Puts the sign-in modal before the query, as in
    // /order/store/6/mode/byod(modal:auth/login/brand/1)?spot=12&key=K1, so the table and its key
    // stay in the address while the member signs in.
    await followLink(visit, localUrl(visit).replace('?', '(modal:auth/login/brand/1)?'));
    const id = page.getByLabel('Member ID');
    await id.fill('A100');
    await id.press('Enter');
    await eventually(() => memberOfDevice(visit), 101);
    const { code, type } = backend.requestsTo('crm/login').at(-1)!.params;
    assert.deepEqual([code, type], ['A100', 'code']);

    // The address changes some time after the device has its member. Waiting for "back" first
    // keeps the checks below from reading the address too early.
    await eventually(() => address(visit).query['back'], 'true');
    const { path, query } = address(visit);
    assert.equal(path, '/order/store/6/mode/byod');
    assert.deepEqual([query['spot'], query['key']], ['12', 'K1']);
    // The menu must be there without the modal on top of it, so the field has to leave the page as
    // well.
    await id.waitFor({ state: 'detached' });
    await page.locator('app-item-card h3').first().waitFor();
  },
  { programme: 'member-id' },
);
