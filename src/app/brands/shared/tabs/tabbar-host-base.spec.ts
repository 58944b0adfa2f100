/*
 * Runs the standard root against a faked browser history and checks what the shared base does with
 * it: where a tab press leads, when the tabs show, and which level the page animation gets. Each
 * test first opens an address and then reads the router, the document or the root's own fields.
 */
import { TestBed } from '@angular/core/testing';
import { arrivalAt, routerAtRest, visit, type VisitOptions } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { StandardAppRootComponent } from '../../standard/standard-app-root.component';

const HOME = '/app/home/brand/1';
const SIGN_IN = `${HOME}(modal:auth/login/brand/1)`;

/**
 * The visit comes first because the root reads the current address in its constructor.
 */
async function openRoot(address = HOME, options?: VisitOptions) {
  const app = await visit(address, options);
  const fixture = TestBed.createComponent(StandardAppRootComponent);
  return { ...app, fixture, root: fixture.componentInstance };
}

describe('the root of an edition', () => {
  // The queue asks a guest to sign in only when its address is exactly "/app/queue": with
  // "?from=tab" the same member tab goes through.
  it.each<[NavItem, string]>([
    [{ route: '#sideMenu' }, `${HOME}(modal:side/menu)?mode=byod`],
    [{ route: '#scanQR', member: true }, `${SIGN_IN}?mode=byod`],
    [{ route: '/app/queue', member: true }, `${SIGN_IN}?mode=byod`],
    [{ route: '/app/queue' }, '/app/queue?mode=byod'],
    [{ route: '/app/queue?from=tab', member: true }, '/app/queue?mode=byod&from=tab'],
    [{ route: '/app/news/brand/1', back: true }, '/app/news/brand/1?mode=byod&back=true'],
    [{ route: '/app/member-qr/brand/1', member: true }, `${SIGN_IN}?mode=byod`],
    [{ link: 'unknown' }, `${HOME}?mode=byod`],
  ])('a guest’s press on the tab %j leads to %s', async (tab, end) => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { root } = await openRoot(`${HOME}?mode=byod`);
    root.onTabClicked(tab);
    expect(await routerAtRest()).toBe(end);
  });

  it.each([
    ['#scanQR', 'app-member-code'],
    ['/app/member-qr/brand/1', 'app-member-qr-code-display'],
  ])('shows a member who presses %s the code to scan', async (route, sheet) => {
    const { root, router } = await openRoot();
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    signInMei();
    await settle();
    root.onTabClicked({ route, member: true });
    // The sheet's code is imported on the press, so its element appears some time later.
    await vi.waitFor(() => expect(document.querySelector(sheet)).toBeTruthy());
    expect(router.url).toBe(HOME);
  });

  // With tabs the level is 1. Without them it counts the parts between slashes:
  // "/app/news/brand/1" gives 5, as the empty part before the first slash counts too.
  it.each([
    [HOME, true, 1],
    [`${HOME}?back=true`, false, 5],
    ['/app/news/brand/1', false, 5],
  ])('at %s shows the tabs: %s, on level %i', async (address, shows, level) => {
    const { root } = await openRoot(address);
    expect([root.displayNavbar, root.getAnimationLevel()]).toEqual([shows, level]);
  });

  it('gives the room of the tabs to the phone’s keyboard, and takes it back', async () => {
    const phone = new FakePhone();
    // The phone must be there before the root is built, which adds its keyboard listeners in the
    // constructor.
    const { fixture } = await openRoot(HOME, { phone });
    await settle();
    const hasTabsAfter = async (event: string) => {
      phone.emit(event);
      await settle();
      return !!fixture.nativeElement.querySelector('app-tab-bar');
    };
    expect(await hasTabsAfter('keyboardDidShow')).toBe(false);
    expect(await hasTabsAfter('keyboardDidHide')).toBe(true);
  });

  it('keeps tabs and level while a dialog lies above the page', async () => {
    const { root, routing } = await openRoot();
    // The dialog's "back=true" lands in the address of the page below, where on its own it would
    // hide the tabs and give level 5.
    routing.navigateModal('directory/brand/1', {}, { queryParams: { back: true } });
    await arrivalAt(`${HOME}(modal:directory/brand/1)?back=true`);
    expect([root.displayNavbar, root.getAnimationLevel()]).toEqual([true, 1]);
  });
});
