import { ANY_ROUTE, routerAtRest, visit } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { members } from '../../../../backend/seeds/members/members';
import { PARTNER_FLOWS } from '../signin/flows';

/** The address that is asked for below the brand's, the one that opens, and its page. */
const PAGES: [type: string, asked: string, opened: string, page: string | undefined][] = [
  ['pentavio', '', 'pentavio', 'app-login-page'],
  ['pentavio', 'register', 'pentavio/register', 'app-register-page'],
  ['pentavio', 'reset', 'pentavio/reset', 'app-reset-page'],
  ['pentavio', 'pentavio/bind', 'pentavio/bind', 'app-bind-page'],
  ['quadrell', '', 'quadrell', 'app-quadrell-login-page'],
  ['quadrell', 'register', 'quadrell/register', 'app-quadrell-register-page'],
  ['quadrell', 'reset', 'quadrell/reset', 'app-quadrell-reset-page'],
  ['vistrelle', '', 'vistrelle', 'app-vistrelle-login-page'],
  ['vistrelle', 'register', 'vistrelle/register', 'app-vistrelle-register-page'],
  ['olvane', '', 'olvane', 'app-login-page'],
  // A flow that lacks a page shows its sign-in, but serves no address of its own for it.
  ['vistrelle', 'reset', 'vistrelle', 'app-vistrelle-login-page'],
  ['olvane', 'register', 'olvane', 'app-login-page'],
  ['olvane', 'olvane/register', 'olvane/register', undefined],
];

async function open(type: string, path: string, isMember: boolean) {
  const { backend, provider } = overStandIn();
  // Only the type of the programme is swapped, so the rest of the context is the same for all
  // flows.
  const { crm } = backend.world.init.context;
  const { routing } = await visit('/menu', {
    context: { brandId: 7, crm: { ...crm, type } },
    brand: { id: 7 },
    providers: [provider],
    routes: [
      {
        path: 'auth/login',
        outlet: 'modal',
        loadChildren: () => import('../signin/login.module').then((file) => file.LoginModule),
      },
      ...ANY_ROUTE,
    ],
  });
  // Signing in must have settled before the navigation below, or the guards could still see a
  // guest.
  if (isMember) {
    signInMei(backend.world.signIn(members[0]));
    await settle();
  }
  routing.navigateModal(`auth/login/brand/7/${path}`);
  const url = await routerAtRest();
  // Gives undefined when nothing but outlets stands in the root, which is what the table's row
  // without a page expects.
  const page = document.querySelector('app-root > :not(router-outlet)')?.localName;
  return { page, url };
}

// Compared as sets, so a flow without a row fails, and so does a row whose type no flow has.
it('knows every flow', () => {
  const types = PARTNER_FLOWS.map(({ type }) => type);
  expect(new Set(PAGES.map(([type]) => type))).toEqual(new Set(types));
});

// For "vistrelle" asked at "reset" the address must end in "brand/7/vistrelle", without the part
// that was asked for.
it.each(PAGES)('%s: a guest at "%s" gets "%s", %s', async (type, asked, opened, page) => {
  const url = `/menu(modal:auth/login/brand/7/${opened})`;
  expect(await open(type, asked, false)).toEqual({ page, url });
});

// The row without a page is left out, since only an address that opens a page is expected to lead
// a member away.
it.each(PAGES.filter(([, , , page]) => page))(
  '%s: a member at "%s" is led home',
  async (type, asked) => {
    expect(await open(type, asked, true)).toEqual({ page: undefined, url: '/app/home/brand/7' });
  },
);
