/*
 * Checks that the guard leads the default sign-in page to the flow of the brand's programme, in a
 * dialog as well as in the primary outlet. Each test starts a router through `start`, then
 * compares the address and the browser's history.
 */
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { CrmTypeRedirectGuard } from './crm-type-redirect.guard';

/**
 * The guard stands on the short path alone, so the address it leads to opens without being
 * redirected again.
 */
const start = (address = '/start?spot=3') =>
  visit(address, {
    context: { crm: { type: 'quadrell' } },
    routes: [
      { path: 'start', children: [] },
      ...['modal', 'primary'].flatMap((outlet) => [
        { path: 'auth/login/brand/1/quadrell', outlet, children: [] },
        {
          path: 'auth/login/brand/1',
          outlet,
          canActivate: [CrmTypeRedirectGuard],
          children: [],
        },
      ]),
    ],
  });

it('hands all that sign-in was opened with to the flow of the partner', async () => {
  const { routing } = await start();

  const input = { guestLogin: true, callback: vi.fn() };
  const extras = { autoClose: false, state: { returnUrl: '/news' }, queryParams: { from: 'cart' } };
  routing.navigateModal('auth/login/brand/1', input, extras);
  expect(await routerAtRest()).toBe('/start(modal:auth/login/brand/1/quadrell)?spot=3&from=cart');
  expect(history.state).toMatchObject({ returnUrl: '/news', auxDepth: 1 });
  expect(routing.getAuxInput()).toEqual(input);
  expect(routing.getAuxProfile().extras?.autoClose).toBe(false);
});

it('takes the place of the link that led to sign-in, so that one step back leaves it', async () => {
  await start();
  // `pushState` does not tell the router, so the event is sent by hand. The router then reports
  // "popstate" as the trigger, which makes the guard replace the entry.
  history.pushState(null, '', '/start(modal:auth/login/brand/1)?spot=3');
  const entries = history.length;
  dispatchEvent(new PopStateEvent('popstate'));
  expect(await routerAtRest()).toBe('/start(modal:auth/login/brand/1/quadrell)?spot=3');
  expect(history.length).toBe(entries);
});

it('takes the place of the page with which a visit begins', async () => {
  const entries = history.length;
  await start('/auth/login/brand/1');
  expect(await routerAtRest()).toBe('/auth/login/brand/1/quadrell');
  // The visit itself accounts for the one entry. A redirect that pushed would make it two.
  expect(history.length).toBe(entries + 1);
});
