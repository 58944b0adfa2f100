import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CrmTypeRedirectGuard } from '../../signin/shell/crm-type-redirect.guard';
import { SignedOutGuard } from '../../signin/shell/signed-out.guard';

/** For whoever is not a member yet. */
const SIGNED_OUT = [CrmTypeRedirectGuard, SignedOutGuard];

const PAGES: Routes = [
  {
    path: '',
    pathMatch: 'full',
    canActivate: SIGNED_OUT,
    loadComponent: async () => (await import('./login/login-page.component')).LoginPageComponent,
  },
  {
    path: 'reset',
    canActivate: [CrmTypeRedirectGuard],
    // It has the size of a member page, not that of the mount.
    data: { modal: null },
    loadComponent: async () =>
      (await import('../../hub/security/reset-page.component')).ResetPageComponent,
  },
  {
    path: 'register',
    canActivate: SIGNED_OUT,
    // An agreement that is read, or the way to sign-in, brings it back as it was.
    data: { reuse: true },
    loadComponent: async () =>
      (await import('./register/register-page.component')).RegisterPageComponent,
  },
  {
    path: 'fill',
    canActivate: [CrmTypeRedirectGuard],
    loadComponent: async () =>
      (await import('./fill/fill-profile-page.component')).FillProfilePageComponent,
  },
];

/** The older sign-in flow. An edition with member pages of its own brings it along. */
@NgModule({ imports: [RouterModule.forChild(PAGES)], providers: [SignedOutGuard] })
export class TessalyLegacyModule {}
