/*
 * Runs the ordering page against a faked browser history and checks the address at which the
 * router arrives, or whether the orders were emptied. Each test starts with `openPage`, which
 * turns the sign-in reminder on and varies whether the tiles are skipped.
 */
import { TestBed } from '@angular/core/testing';
import { arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { OrderManager } from '../../../../engine/order/order-manager';
import { StandardOrderingPageComponent } from './standard-ordering-page.component';

const ADDRESS = '/app/ordering/brand/1';
const SIGN_IN = `${ADDRESS}(modal:auth/login/group/1)?disableClose=true`;

async function openPage(skipOrderPage: boolean, address = ADDRESS) {
  const app = await visit(address, {
    settings: { app: { skipOrderPage }, loginReminderBeforeOrder: true },
    context: { group: { id: 1 }, crm: { features: ['registration'] } },
  });
  // Replaced before the component exists, so that a call made while the page opens is counted too.
  const clear = vi.spyOn(TestBed.inject(OrderManager), 'clearOrderItems').mockReturnValue();
  const fixture = TestBed.createComponent(StandardOrderingPageComponent);
  fixture.detectChanges();
  return { ...app, clear, page: fixture.componentInstance };
}

describe('the page where an order begins', () => {
  it('asks for a member first, and orders once a guest has gone on as one', async () => {
    const { routing } = await openPage(true);
    await arrivalAt(SIGN_IN);
    // This has to come before the modal closes: once the router is back at the page's address, the
    // page asks whether the reminder is still due, and would leave instead of ordering.
    TestBed.inject(MemberContext).continueAsGuest = true;
    routing.navigateCloseAllModal();
    await arrivalAt(`${ADDRESS}(modal:directory/brand/1)?brandId=1&back=true`);
  });

  it('asks again at the tap on a tile, and then only', async () => {
    const { page, routing } = await openPage(false);
    await arrivalAt(SIGN_IN);
    // Closing sign-in settles nothing, so the reminder remains due for the tap below.
    routing.navigateCloseAllModal();
    expect(await routerAtRest()).toBe(ADDRESS);
    page.startOrderClick('takeaway');
    await arrivalAt(SIGN_IN);
  });

  it('empties the orders when a member signs out, and not because it opens', async () => {
    const { clear } = await openPage(false);
    // Gives a premature call the time to happen before the check that there was none.
    await settle();
    expect(clear).not.toHaveBeenCalled();
    const members = TestBed.inject(MemberContextManager);
    signInMei();
    // The sign-in must come through first, so that the page sees a member and then none, the pair
    // that empties the orders.
    await settle();
    void members.signOut();
    await vi.waitFor(() => expect(clear).toHaveBeenCalledOnce());
  });
});
