/*
 * Tests where sign-in leads back to, and how long the address is kept. Each test opens the menu
 * page and lays the sign-in dialog over it, then waits for the router to rest, because the service
 * works from the router's current address.
 */
import { TestBed } from '@angular/core/testing';
import { arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { MemberContext } from '../../../../core/context/member/member-context';
import { ReturnAddress } from './return-address';

const MENU = '/order/store/5/mode/byod?spot=12';
const HOME = '/app/home/brand/1?spot=12&mode=byod';

async function signInOver(page: string) {
  const { routing } = await visit(page);
  // As from the checkout, which hands on what it knows.
  routing.navigateModal('auth/login/brand/1', {}, { queryParams: { from: 'cart' } });
  await routerAtRest();
  return { routing, returnAddress: TestBed.inject(ReturnAddress) };
}

describe('ReturnAddress', () => {
  // A row without a third entry ends at the stored address itself. The fifth stores
  // `/order/store/5/mode/byod(modal:crm/brand/1/reward)?spot=12`: its page is already under the
  // dialogs, so they close before the reward dialog opens.
  it.each<[string, string | null, string?]>([
    ['nothing', null, MENU],
    ['the page under the dialog', MENU, MENU],
    ['another page', '/rewards?tab=2', '/rewards?tab=2'],
    ['another table', '/order/store/5/mode/byod?spot=3', '/order/store/5/mode/byod?spot=3'],
    ['a dialog over this page', `${MENU.replace('?', '(modal:crm/brand/1/reward)?')}`],
    ['a dialog over another page', '/news(modal:crm/brand/1/reward)?id=5'],
    ['a sign-in page', '/news(modal:auth/login/brand/1)', HOME],
    ['the page that invites to sign in', '/crm/brand/1/welcome', HOME],
  ])('with %s stored (%s) goes to %s', async (_, stored, end) => {
    const { returnAddress } = await signInOver(MENU);
    // With nothing stored, `return` falls back on the page under the dialog.
    if (stored) returnAddress.keep(stored);
    returnAddress.return();
    await arrivalAt(end ?? stored ?? '');
    expect(returnAddress.isStored).toBe(false);
  });

  it('keeps what a guard has stored when the form is sent', async () => {
    const { returnAddress } = await signInOver(MENU);
    // Stored first, so `remember` must leave it, although the menu page would be worth returning
    // to.
    returnAddress.keep('/rewards');
    returnAddress.remember();
    expect(TestBed.inject(MemberContext).returnUrl).toBe('/rewards');
  });

  it('forgets the address when sign-in is left in another way, but not on the way to registration', async () => {
    const { routing, returnAddress } = await signInOver(MENU);
    returnAddress.remember();
    // The registration address still contains `:auth/`, so the subscription made by `keep` passes
    // over this navigation and waits for the next.
    routing.navigateModal('auth/login/brand/1/register');
    await routerAtRest();
    expect(returnAddress.isStored).toBe(true);
    routing.navigateCloseAllModal();
    await routerAtRest();
    expect(returnAddress.isStored).toBe(false);
  });
});
