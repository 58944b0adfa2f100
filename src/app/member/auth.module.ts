import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

const ROUTES: Routes = [
  {
    path: 'verify',
    loadChildren: () => import('./signin/oauth/verify.module').then((file) => file.VerifyModule),
  },
  {
    path: 'login',
    loadChildren: () => import('./signin/login.module').then((file) => file.LoginModule),
  },
];

/** The way to the sign-in module, and back from an outside programme. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class AuthModule {}
