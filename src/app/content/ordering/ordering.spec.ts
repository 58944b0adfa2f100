/*
 * Covers whom the ordering guard lets through, the address of the history frame and the headings
 * after a failed scan. The guard is tried by navigating to a route that it protects, the two pages
 * by rendering them.
 */
import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { setUpApp, settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { QrOrderingPageComponent } from './entry/qr-ordering-page.component';
import { CrmOrderHistoryPageComponent } from './framed/crm-order-history-page.component';
import { MemberOrGuestGuard } from './member-or-guest.guard';

/**
 * The guarded route has no page of its own, as only the guard matters here. It stands first
 * because the router takes the first match.
 */
const routes = [
  { path: 'ordering', canActivate: [MemberOrGuestGuard], children: [] },
  ...ANY_ROUTE,
];

describe('MemberOrGuestGuard', () => {
  // The middle row is refused although somebody is signed in, because the guard wants a membership
  // beside the member. The last row has no member and passes on the guest's choice alone.
  it.each([
    [{ membership: { id: 7 } }, false, true],
    [{}, false, false],
    [null, true, true],
  ])('lets %j pass who goes on as a guest, %s: %s', async (member, continueAsGuest, passes) => {
    const { routing } = await visit('/start', { routes });
    const context = TestBed.inject(MemberContext);
    if (member) signInMei(member);
    context.continueAsGuest = continueAsGuest;
    await settle();
    routing.navigate('/ordering');
    // A refused visit stays on the start page, with sign-in added to the address behind it.
    expect(await routerAtRest()).toMatch(passes ? /^\/ordering/ : /^\/start.*auth\/login/);
    // What follows holds for a refusal only: the guard has kept the address to return to and lets
    // sign-in be skipped.
    if (passes) return;
    expect(context.returnUrl).toBe('/ordering');
    expect(history.state).toMatchObject({ allowSkip: true });
  });

  it('lays sign-in over the brand’s home when the visit begins there', async () => {
    await visit('/ordering', { routes });
    await arrivalAt('/app/home/brand/1(modal:auth/login/brand/1)');
  });
});

// The second row gives a missing session and a language with an ampersand. The ampersand has to
// arrive as %26, or the address would name a second page.
it.each([
  ['S 1', 'en', 'session=S%201&embed=true&lang=en'],
  [null, 'en&page=other', 'session=null&embed=true&lang=en%26page%3Dother'],
])('the history of the session %j in "%s" ends in %s', (session, locale, end) => {
  setUpApp({ routes });
  // It stores the brand's language as it is made.
  TestBed.inject(MemberContext);
  const config = TestBed.inject(ConfigService);
  config.setSessionId(session);
  config.setLocale(locale);
  const { component, all } = render(CrmOrderHistoryPageComponent);
  expect(component.iframeSrc).toMatch(/\/scan\?brand=1&page=brand-summary&/);
  expect(all<HTMLIFrameElement>('iframe')[0]?.src).toContain(end);
});

it.each([
  [{ showContent: true }, ['The camera is not available']],
  [{ invalidQr: true }, ['This code does not lead to one of our tables']],
  [{}, []],
])('after a scan that ended with %j, the page says %j', (state, headings) => {
  // The address claims showContent in all three rows, yet the last one expects no heading. That
  // proves that the page goes by the state alone. The state must be in place before rendering,
  // since the page reads it as it is created.
  history.replaceState(state, '', '?showContent=true');
  setUpApp({ routes });
  expect(render(QrOrderingPageComponent).texts('h3')).toEqual(headings);
});
