import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { CrmTypeRedirectGuard } from './shell/crm-type-redirect.guard';
import { SignedOutGuard } from './shell/signed-out.guard';

type PageLoader = Route['loadComponent'];

const signIn: PageLoader = async () =>
  (await import('./login/login-page.component')).LoginPageComponent;

function page(path: string, loadComponent: PageLoader, rest: Route = {}): Route {
  return { path, loadComponent, canActivate: [CrmTypeRedirectGuard], ...rest };
}

/** For whoever is not a member yet. */
const SIGNED_OUT = { canActivate: [CrmTypeRedirectGuard, SignedOutGuard] };

/** The pages of the default flow. */
const PAGES: Routes = [
  page('', signIn, SIGNED_OUT),
  page(
    'register',
    () => import('./register/register-page.component').then((file) => file.RegisterPageComponent),
    // An agreement that is read, or the way to sign-in, brings it back as it was.
    { ...SIGNED_OUT, data: { reuse: true } },
  ),
  page('fill', () =>
    import('./register/fill-profile-page.component').then((file) => file.FillProfilePageComponent),
  ),
  page('reset', () =>
    import('./password/login-reset-page.component').then((file) => file.LoginResetPageComponent),
  ),
  page('forgetPassword', () =>
    import('./password/forget-password-page.component').then(
      (file) => file.ForgetPasswordPageComponent,
    ),
  ),
  page('changeEmail', () =>
    import('./email/change-email-page.component').then((file) => file.ChangeEmailPageComponent),
  ),
];

/** Sign-in with the system's own loyalty back end. */
@NgModule({ imports: [RouterModule.forChild(PAGES)] })
export class TessalyModule {}
