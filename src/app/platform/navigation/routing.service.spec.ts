import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { RoutingService } from './routing.service';

const MENU = '/order/store/5/mode/takeaway';

async function openDialogs(routing: RoutingService, ...paths: string[]): Promise<void> {
  for (const path of paths) {
    routing.navigateModal(path, { opened: path });
    await routerAtRest();
  }
}

describe('RoutingService: dialogs and history', () => {
  it('stacks dialogs, and gives each its own input', async () => {
    const { routing } = await visit(MENU);
    await openDialogs(routing, 'a', 'b');
    expect(history.state).toMatchObject({ auxDepth: 2, auxId: 2 });

    routing.navigateCloseModal();
    expect(await routerAtRest()).toBe(`${MENU}(modal:a)`);
    expect(routing.getAuxInput()).toEqual({ opened: 'a' });

    routing.navigateBottomPopup('c', {}, { state: { width: '1px' } });
    expect(await routerAtRest()).toBe(`${MENU}(bottom:c//modal:a)`);
    expect(history.state).toMatchObject({ auxDepth: 2, auxId: 3, width: '1px' });
    expect(routing.getAuxProfile()).toMatchObject({ id: 3, path: 'c', type: 'bottom' });

    const addressAfterClosing = await new Promise((resolve) =>
      routing.navigateCloseAllModal({ actionAfterClosed: () => resolve(location.pathname) }),
    );
    expect(addressAfterClosing).toBe(MENU);

    history.forward();
    await arrivalAt(`${MENU}(modal:a)`);
    expect(routing.getAuxInput()).toEqual({});
  });

  it('closes a dialog that has replaced another in one step', async () => {
    const { routing } = await visit('/home');
    routing.navigate(MENU);
    await routerAtRest();
    await openDialogs(routing, 'a');
    routing.navigateModal('b', {}, { replaceUrl: true });
    expect(await routerAtRest()).toBe(`${MENU}(modal:b)`);
    routing.navigateCloseAllModal();
    expect(await routerAtRest()).toBe(MENU);
  });

  it('leaves the page standing when "close" is tapped twice', async () => {
    const { routing } = await visit('/home');
    routing.navigate(MENU);
    await routerAtRest();
    await openDialogs(routing, 'a');

    routing.navigateCloseModal();
    routing.navigateCloseModal();
    expect(await routerAtRest()).toBe(MENU);

    routing.back();
    expect(await routerAtRest()).toBe('/home');
  });

  it('begins a new stack with a dialog that the answer of another opens, however slow the step', async () => {
    const { routing } = await visit(MENU);
    const dialogs = TestBed.inject(DialogService);
    dialogs.openAux('a', {}, {}, () => dialogs.openAux('b', { second: true }));
    await routerAtRest();
    vi.spyOn(TestBed.inject(Location), 'historyGo').mockImplementation((steps) =>
      setTimeout(() => history.go(steps), 80),
    );

    dialogs.submitAuxDialog({});
    await arrivalAt(`${MENU}(modal:b)`);
    expect(history.state.auxDepth).toBe(1);
    expect(routing.getAuxInput()).toEqual({ second: true });
  });

  it('waits a second at most for a history step that never happens', async () => {
    const { routing } = await visit(MENU);
    vi.useFakeTimers();
    vi.spyOn(TestBed.inject(Location), 'historyGo').mockReturnValue();
    const settled = vi.fn();

    routing.back();
    void routing.historySettled().then(settled);
    await vi.advanceTimersByTimeAsync(999);
    expect(settled).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(settled).toHaveBeenCalled();
  });

  it('takes open dialogs out of the history before it opens a page', async () => {
    const { routing } = await visit(`${MENU}?spot=3&key=k`);
    await openDialogs(routing, 'a', 'b');

    routing.navigate('/cart', { queryParams: { key: undefined, back: true } });
    await arrivalAt('/cart?spot=3&back=true');
    routing.back();
    expect(await routerAtRest()).toBe(`${MENU}?spot=3&key=k`);
  });

  it.each([
    [['a', 'b', 'c'], 1, `${MENU}(modal:a)`],
    [['a', 'b', 'c'], 0, `${MENU}(modal:b)`],
    [['a'], 1, MENU],
    [[], 1, MENU],
  ])('closes the dialogs %j to level %i', async (paths, level, address) => {
    const { routing } = await visit(MENU);
    await openDialogs(routing, ...paths);
    routing.navigateCloseModalTo(level);
    expect(await routerAtRest()).toBe(address);
  });

  it('closes a dialog whose entry has lost its depth, and forwards', async () => {
    const { routing, router } = await visit(MENU);
    await router.navigateByUrl(`${MENU}(modal:a)`);
    routing.navigateCloseAllModal({ forwardUrl: 'cart', extras: { queryParams: { x: 1 } } });
    await arrivalAt('/cart?x=1');
    routing.back();
    expect(await routerAtRest()).toBe(MENU);
  });

  it('drops the deep-link target, and what an earlier dialog left, when a dialog opens', async () => {
    const { routing } = await visit(`${MENU}?topage=x&disableClose=true`);
    routing.navigateModal('a', {}, { queryParams: { topage: '#login', back: true } });
    expect(await routerAtRest()).toBe(`${MENU}(modal:a)?back=true`);
  });

  it('counts entries that the router has not made when it jumps back', async () => {
    const { routing, router } = await visit('/first');
    await router.navigateByUrl('/checkout');
    const mark = routing.mark();
    history.pushState(null, '', '/frame/1');
    history.pushState(null, '', '/frame/2');
    routing.backTo(mark);
    await routerAtRest();
    expect(location.pathname).toBe('/checkout');

    await router.navigateByUrl('/paid');
    routing.navigateBackRootAndForward('receipt');
    await arrivalAt('/receipt');
    routing.back();
    expect(await routerAtRest()).toBe('/first');
  });

  it('does not count the entries ahead on its way back to the first', async () => {
    history.pushState(null, '', '/outside');
    const { routing, router } = await visit('/first');
    await router.navigateByUrl('/menu');
    await router.navigateByUrl('/add-address');
    routing.back();
    routing.navigateBackRootAndForward('other-menu');
    await arrivalAt('/other-menu');
    routing.back();
    expect(await routerAtRest()).toBe('/first');
  });

  it.each([
    ['app', '/app/home/brand/1(modal:a)', { isRoot: true, canBack: false, hasMenu: true }],
    ['app', '/app/home/brand/1?back=true', { isRoot: false, canBack: true, hasMenu: false }],
    ['app', '/app/news/brand/1', { isRoot: false, canBack: true, hasMenu: false }],
    ['web', '/app/news/brand/1', { isRoot: true, canBack: false, hasMenu: false }],
    ['web', '/app/news/brand/1?back=true', { isRoot: true, canBack: true, hasMenu: false }],
  ])('in channel %s knows the place of %s', async (channel, address, expected) => {
    const { routing } = await visit(address, { channel });
    expect({
      isRoot: routing.isRoot(),
      canBack: routing.canBack(),
      hasMenu: routing.hasMenu(),
    }).toEqual(expected);
  });
});
