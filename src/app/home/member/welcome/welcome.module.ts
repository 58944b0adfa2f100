/*
 * Puts the welcome page on the empty child path, behind the guard that turns members away, with a
 * reuse flag in the route's data.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { WelcomeMemberGuard } from './welcome-member.guard';
import { WelcomePageComponent } from './welcome-page.component';

const ROUTES: Routes = [
  {
    path: '',
    component: WelcomePageComponent,
    canActivate: [WelcomeMemberGuard],
    data: { reuse: true },
  },
];

/** What the bare address of the member area shows. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class WelcomeModule {}
