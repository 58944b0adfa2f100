import { TestBed } from '@angular/core/testing';
import type { Routes } from '@angular/router';
import { ANY_ROUTE, arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { MemberRouteGuard } from './member-route-guard';

const page = [{ path: '', canActivate: [MemberRouteGuard], children: [] }];
const routes: Routes = [
  { path: 'rewards', data: { authGurard: { requireMember: true } }, children: page },
  { path: 'news', data: { authGurard: { requireMember: false } }, children: page },
  { path: 'open', children: page },
  ...ANY_ROUTE,
];
const SIGN_IN = '(modal:auth/login/brand/1)';

describe('MemberRouteGuard', () => {
  it.each([
    ['/open', { guest: true, sessionId: 'S1' }, '/open'],
    ['/news', { guest: true, sessionId: 'S1' }, '/news'],
    ['/rewards', { guest: true, sessionId: 'S1' }, `/start${SIGN_IN}`],
    ['/rewards', { guest: false, sessionId: 'S1' }, '/rewards'],
    ['/rewards', { guest: true, membership: { id: 7 } }, '/rewards'],
  ])('leads from a tap on %s, as %o, to %s', async (address, member, end) => {
    const { routing } = await visit('/start', { routes });
    signInMei(member);
    await settle();
    routing.navigate(address);
    expect(await routerAtRest()).toBe(end);
    if (end.includes('login')) expect(history.state).toMatchObject({ returnUrl: address });
  });

  it('lets a member who has signed out step back past the pages that need one', async () => {
    const { routing } = await visit('/start', { routes });
    signInMei({ guest: false, sessionId: 'S1' });
    await settle();
    for (const address of ['/open', '/rewards', '/news']) {
      routing.navigate(address);
      await routerAtRest();
    }
    await TestBed.inject(MemberContextManager).signOut();
    const stepBack = async () => {
      history.back();
      await new Promise((stepped) => window.addEventListener('popstate', stepped, { once: true }));
      return [await routerAtRest(), location.pathname];
    };
    expect(await stepBack()).toEqual(['/news', '/news']);
    expect(await stepBack()).toEqual(['/open', '/open']);
  });

  it('lays sign-in over the brand’s home when the visit begins at a member’s page', async () => {
    await visit('/rewards?from=mail', { routes });
    await arrivalAt(`/app/home/brand/1${SIGN_IN}`);
    expect(history.state).toMatchObject({ returnUrl: '/rewards?from=mail' });
  });
});
