import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { HomePageComponent } from './home-page.component';

const ROUTES: Routes = [
  {
    path: '',
    component: HomePageComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: true, checkpoint: true, home: true },
  },
];

/** The member home of a brand, or of a group of brands. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class HomeModule {}
