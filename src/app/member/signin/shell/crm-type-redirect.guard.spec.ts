import { routerAtRest, visit } from '@test/fakes/browser-history';
import { CrmTypeRedirectGuard } from './crm-type-redirect.guard';

const start = () =>
  visit('/start?spot=3', {
    context: { crm: { type: 'quadrell' } },
    routes: [
      { path: 'start', children: [] },
      { path: 'auth/login/brand/1/quadrell', outlet: 'modal', children: [] },
      {
        path: 'auth/login/brand/1',
        outlet: 'modal',
        canActivate: [CrmTypeRedirectGuard],
        children: [],
      },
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
  history.pushState(null, '', '/start(modal:auth/login/brand/1)?spot=3');
  const entries = history.length;
  dispatchEvent(new PopStateEvent('popstate'));
  expect(await routerAtRest()).toBe('/start(modal:auth/login/brand/1/quadrell)?spot=3');
  expect(history.length).toBe(entries);
});
