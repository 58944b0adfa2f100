import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { routerAtRest } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { type MenuPageOptions, openMenuPage, until } from '@test/pages/menu-page';
import { words } from '@test/render';
import { item, menu, section, store } from '../../../../../backend/seeds/brand/writing';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import type { OrderAction } from '../../../platform/container/links/order-action';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DirectoryService } from '../directory.service';

const HOUR = 3_600_000;
const PERIODS = [
  { id: 1, code: 'AM', startTime: '07:00', endTime: '11:00', start: 7 * HOUR, end: 11 * HOUR },
  { id: 2, code: 'PM', startTime: '11:01', endTime: '23:00', start: 11.02 * HOUR, end: 23 * HOUR },
];

function sells(id: number, name: string, ...dishes: string[]) {
  const items = dishes.map((dish) =>
    item(dish, dish, 30, dish === 'toast' ? { periods: ['AM'] } : {}),
  );
  const more = { periods: PERIODS, settings: { quickAlacarte: true } };
  return store(id, name, menu([section('mains', 'Mains', items)], [], more), { periods: PERIODS });
}

/** The menu of store 5 with the directory open above it. Store 6 has no rice. Toast is breakfast. */
async function inDirectory(address: string, dishes: string[], options: MenuPageOptions = {}) {
  const { backend, provider } = overStandIn();
  backend.world.putStore(sells(5, 'Star Street', 'noodles', 'rice', 'toast'));
  backend.world.putStore(sells(6, 'Harbour', 'noodles', 'toast'));
  const app = await openMenuPage(address, {
    ...options,
    settings: { advanceTakeawayDays: 3, ...options.settings },
    providers: [provider],
  });
  const { page, routing } = app;
  TestBed.inject(DialogService).setDialogController(TestBed.inject(MatDialog));
  for (const dish of dishes) page.orderManager.addSingleItemById(dish);
  routing.navigateModal('directory/brand/1');
  await routerAtRest();

  const dialog = () => {
    TestBed.tick();
    return document.querySelector('app-clear-invalid-cart-item-confirm-dialog');
  };
  return {
    ...app,
    backend,
    service: TestBed.inject(DirectoryService),
    context: TestBed.inject(DirectoryContext),
    selection: TestBed.inject(DirectoryContextManager),
    listed: () => [...(dialog()?.querySelectorAll('li') ?? [])].map(words),
    async answer(label: string) {
      await until(() => expect(dialog()).not.toBeNull());
      [...dialog()!.querySelectorAll('button')].find((button) => words(button) === label)!.click();
      await until(() => expect(dialog()).toBeNull());
    },
    ordersAt: (storeId: number, type: string) =>
      until(() => {
        expect(page.orderManager.order).toMatchObject({ storeId, type });
        expect(page.service.isOrdering).toBe(true);
      }),
  };
}

describe('choosing a store', () => {
  it('changes nothing until the guest gives up what it lacks, and takes the rest along', async () => {
    const app = await inDirectory('takeaway?brandId=1', ['noodles', 'rice']);
    const harbour = { id: 6, name: 'Harbour' };
    await app.service.selectStore(harbour);
    await until(() => expect(app.listed()).toEqual(['rice']));
    await app.answer('Stay');
    expect(app.cart()).toEqual(['1 noodles', '1 rice']);
    expect([app.page.orderContext.store?.name, app.context.state?.storeId]).toEqual([
      'Star Street',
      '5',
    ]);

    await app.service.selectStore(harbour);
    await app.answer('Change store');
    await app.ordersAt(6, 'takeaway');
    expect(app.router.url).toBe('/order/store/6/mode/takeaway?brandId=1&back=true');
    expect(app.cart()).toEqual(['1 noodles']);
  });

  it('tests the cart at the time that the choice leaves, not at the one booked before', async () => {
    const { service, selection, listed, page } = await inDirectory('takeaway', []);
    selection.setSchedule(false, '2026-01-06', { startTime: '08:00' });
    service.confirmAndNavigateToStartOrder(true);
    await routerAtRest();
    const onOffer = page.orderContext.availableCategories?.[0].groups[0].parentItems;
    expect(onOffer?.map(({ id }) => id)).toContain('toast');
    page.orderManager.addSingleItemById('toast');

    await service.selectStore({ id: 6 });
    await until(() => expect(listed()).toEqual(['toast']));
  });

  it('goes on when the menu cannot be had for the test', async () => {
    const { service, backend, ordersAt, cart } = await inDirectory('takeaway', ['noodles']);
    backend.faults.fail('menu/store/6', { status: 500 });
    await service.selectStore({ id: 6 });
    await ordersAt(6, 'takeaway');
    expect(cart()).toEqual(['1 noodles']);
  });

  it('does not fetch back a guest who has left while the other menu was on its way', async () => {
    const { service, backend, routing, router } = await inDirectory('takeaway', ['noodles']);
    const release = backend.faults.hold('menu/store/6');
    const choice = service.selectStore({ id: 6 });
    routing.navigateCloseAllModal();
    await routerAtRest();
    release();
    await choice;
    await routerAtRest();
    expect(router.url).toMatch(/^\/order\/store\/5\/mode\/takeaway/);
  });

  it.each([
    [5, 'spot=12&key=K1&back=true&brandId=1'],
    [6, 'back=true&brandId=1'],
  ])('leaves table 12 of store 5 for store %i with the query %s', async (id, query) => {
    const { service, router, page, ordersAt } = await inDirectory(
      'dinein?spot=12&key=K1&confirmedMode=true',
      [],
    );
    await service.selectStore({ id });
    await until(() => expect(router.url).toBe(`/order/store/${id}/mode/dinein?${query}`));
    await ordersAt(id, 'dinein');
    expect(page.orderContext.store?.menu).toBeDefined();
  });

  it('asks before another mode empties the cart of a food court', async () => {
    const app = await inDirectory('takeaway', ['rice'], {
      context: { courtId: 3, court: { id: 3 } },
    });
    app.selection.setSelectedMode('dinein');
    await app.service.selectStore({ id: 6 });
    await app.answer('Change');
    await until(() => expect(app.router.url).toContain('/store/6/mode/dinein?courtId=3&back=true'));
    expect(app.cart()).toEqual([]);
  });

  it('opens the queue from a list of queues', async () => {
    const { service, router } = await inDirectory('takeaway', ['rice']);
    await service.selectStore({ id: 6 }, 'queue');
    await until(() => expect(router.url).toBe('/queue/store/6?brandId=1&back=true'));
  });

  it('asks a catering order for its time, and keeps the menu on show', async () => {
    const { service, context, router, page } = await inDirectory('takeaway', ['rice']);
    context.setIsCatering(true);
    await service.selectStore({ id: 6 });
    await until(() => expect(router.url).toMatch(/store\/5.*time-selection/));
    expect([context.state?.mode, page.orderContext.store?.id]).toEqual(['catering', 5]);
    expect(service.hasCateringCompleted()).toBe(false);
  });
});

describe('the hand-over', () => {
  it('offers a waiting item once', async () => {
    const { service, context, page } = await inDirectory('takeaway', []);
    const waiting: OrderAction = { action: 'addItem', params: { itemId: 77 }, auto: false };
    context.tempPendingAction = [waiting];
    page.deepLinkService.addPendingItem(78, false);
    service.confirmAndNavigateToStartOrder();
    expect(page.deepLinkService.popOrderActions()).toMatchObject([
      waiting,
      { params: { itemId: 78 } },
    ]);

    await routerAtRest();
    service.confirmAndNavigateToStartOrder();
    expect(page.deepLinkService.orderActions).toEqual([]);
    await routerAtRest();
  });

  it('brings the cart past the menu at which the application started, but not its table', async () => {
    const app = await inDirectory('dinein?spot=12&key=K1', ['noodles']);
    app.context.replaceUrlNavToOrderPage = false;
    app.selection.setSelectedMode('takeaway');
    await app.service.selectStore({ id: 6 });
    await app.ordersAt(6, 'takeaway');

    app.selection.setSelectedMode('dinein');
    app.service.confirmAndNavigateToStartOrder(true, true);
    await app.ordersAt(6, 'dinein');
    expect(app.cart()).toEqual(['1 noodles']);
    expect(app.router.url).toBe('/order/store/6/mode/dinein?back=true&brandId=1');
    expect(app.page.orderContext.spot).toBeFalsy();
  });

  it('has the menu ask for the time, where the brand wants that', async () => {
    const settings = { popupTimeSelectModalAfterSelectStore: true };
    const { service, router } = await inDirectory('takeaway?brandId=1', [], { settings });
    await service.selectStore({ id: 6 });
    await until(() => expect(router.url).toMatch(/store\/6.*time-selection.*selectTime=true/));
  });
});
