/*
 * Opens the menu page under several table addresses, with chosen settings and backend answers, and
 * checks the outcome: a refusal, a number of seats, or a route that asks for one. Outcomes that
 * arrive after the page has opened are awaited with `until`.
 */
import { openMenuPage, until } from '@test/pages/menu-page';
import { TableStep } from './table-step';

describe('TableStep', () => {
  const menu = { settings: { inputSeats: true } };

  it('refuses a table order whose table cannot be named', async () => {
    const { page } = await openMenuPage('byod');
    await until(() => expect(page.service.noServiceCode).toBe('urlInvalid'));
    expect(page.orderContext.menu).toBeNull();
  });

  // The session's 4 seats are taken as they are. Without them the list is searched by name, so
  // table 12 gives 2 and the 6 seats of table 1 are passed over.
  it.each([
    [{ 'session.json': { spot: { seats: 4 } } }, 4],
    [
      {
        'spot.json': [
          { name: '1', seats: 6 },
          { name: '12', seats: 2 },
        ],
      },
      2,
    ],
  ])('takes the seats from %j', async (answers, seats) => {
    const { page } = await openMenuPage('byod?spot=12', { menu, answers });
    await until(() => expect(page.orderContext.seats).toBe(seats));
  });

  it('keeps the seats that the guest has entered when the session has none', async () => {
    const { page, get } = await openMenuPage('byod?spot=12', { menu });
    page.orderContext.seats = 3;
    // An empty session has no `spot`, so this call adds a prompt and does not touch the 3.
    get(TableStep).doSpot({}, page.orderContext.store!);
    expect(page.orderContext.seats).toBe(3);
  });

  it('asks for the seats of a table that the store does not list', async () => {
    const { router } = await openMenuPage('byod?spot=12', { menu });
    await until(() => expect(router.url).toContain('input-seats'));
  });

  it('asks for the seats of a table that was typed', async () => {
    const pos = { inputSpot: true };
    const { page, router } = await openMenuPage('byod', { menu, store: { pos } });
    await until(() => expect(router.url).toContain('input-table-no'));
    page.dialogService.submitAuxDialog({ spot: '7' });
    await until(() => expect(router.url).toContain('input-seats'));
  });
});
