import { TestBed } from '@angular/core/testing';
import { settle } from '@test/app';
import { ANY_ROUTE, routerAtRest, visit } from '@test/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { members } from '../../../../backend/seeds/members';
import { MemberContextManager } from '../../core/context/member/member-context-manager';

/** Where sign-in is asked for, and the page that opens; none at an address that the flow lacks. */
const PAGES: [type: string, path: string, page: string | undefined][] = [
  ['pentavio', '', 'app-login-page'],
  ['pentavio', 'register', 'app-register-page'],
  ['pentavio', 'reset', 'app-reset-page'],
  ['pentavio', 'pentavio/bind', 'app-bind-page'],
  ['quadrell', '', 'app-quadrell-login-page'],
  ['quadrell', 'register', 'app-quadrell-register-page'],
  ['quadrell', 'reset', 'app-quadrell-reset-page'],
  ['quadrell', 'quadrell/bind', undefined],
  ['vistrelle', '', 'app-vistrelle-login-page'],
  ['vistrelle', 'register', 'app-vistrelle-register-page'],
  ['vistrelle', 'vistrelle/bind', undefined],
  ['olvane', '', 'app-login-page'],
  ['olvane', 'olvane/register', undefined],
];

async function open(type: string, path: string, isMember: boolean) {
  const { backend, provider } = overStandIn();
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
  if (isMember) {
    TestBed.inject(MemberContextManager).setMemberData(backend.world.signIn(members[0]));
    await settle();
  }
  routing.navigateModal(`auth/login/brand/7/${path}`);
  const url = await routerAtRest();
  const page = document.querySelector('app-root > :not(router-outlet)')?.localName;
  return { page, url };
}

it.each(PAGES)('a guest of a %s programme at "%s" finds %s', async (type, path, page) => {
  const address = [type, path.replace(`${type}/`, '')].filter(Boolean).join('/');
  expect(await open(type, path, false)).toEqual({
    page,
    url: `/menu(modal:auth/login/brand/7/${address})`,
  });
});

it.each(PAGES.filter(([, , page]) => page))(
  'a member of a %s programme at "%s" is led home',
  async (type, path) => {
    expect(await open(type, path, true)).toEqual({ page: undefined, url: '/app/home/brand/7' });
  },
);
