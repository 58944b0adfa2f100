/*
 * Opens the sign-in addresses of each partner flow in the modal outlet and checks where the router
 * ends up. `start` sets brand 7 to the programme type under test, and its `open` returns the final
 * address, so that redirects become visible. The tests run over `PARTNER_FLOWS`, so a flow added
 * there is covered too.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/app';
import { ANY_ROUTE, routerAtRest, visit } from '@test/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { members } from '../../../../backend/seeds/members';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { loadAuthModule } from '../index';
import { PARTNER_FLOWS } from './flows';

const SIGN_IN = 'auth/login/brand/7';

async function start(type: string) {
  const { backend, provider } = overStandIn();
  const { routing } = await visit('/menu', {
    context: { brandId: 7, crm: { type } },
    providers: [provider],
    routes: [{ path: 'auth', outlet: 'modal', loadChildren: loadAuthModule }, ...ANY_ROUTE],
  });
  /** The address of the dialog that opens. */
  const open = async (path: string) => {
    // The address is read before the dialog closes, and closing it lets the next call start
    // without one. No open dialog gives undefined.
    routing.navigateModal(path);
    const address = await routerAtRest();
    if (routing.isAux()) routing.navigateCloseAllModal();
    await routerAtRest();
    return address.match(/modal:(.*)\)/)?.[1];
  };
  return { backend, open };
}

describe.each(PARTNER_FLOWS)('the flow "$type"', ({ type, pages }) => {
  // A page that the flow lacks leads to its sign-in page: 'register' for 'olvane', whose `pages`
  // is empty, ends at 'auth/login/brand/7/olvane'.
  it('opens its pages to a guest, from the addresses that every brand has', async () => {
    const { open } = await start(type);
    expect(await open(SIGN_IN)).toBe(`${SIGN_IN}/${type}`);
    for (const page of ['register', 'reset'] as const) {
      const own = pages.includes(page) ? `/${page}` : '';
      expect(await open(`${SIGN_IN}/${page}`)).toBe(`${SIGN_IN}/${type}${own}`);
    }
    // Served for every programme.
    expect(await open(`${SIGN_IN}/fill`)).toBe(`${SIGN_IN}/fill`);
  });

  it('sends a member home', async () => {
    const { backend, open } = await start(type);
    TestBed.inject(MemberContextManager).setMemberData(backend.world.signIn(members[0]!));
    await settle();
    // The empty entry is the flow's own sign-in page.
    for (const page of ['', ...pages]) {
      expect(await open(`${SIGN_IN}/${type}/${page}`)).toBeUndefined();
    }
  });
});
