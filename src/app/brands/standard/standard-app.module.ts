import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { loadReorderPage } from '../../ordering';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { WelcomePageComponent } from './welcome-page.component';

const routes: Routes = [
  {
    path: 'home/brand/:brandId',
    component: WelcomePageComponent,
    canActivate: [RouteGuardService],
    data: { entry: true, checkpoint: true, home: true },
  },
  {
    path: 'reorder/brand/:brandId',
    loadComponent: loadReorderPage,
    data: { reuse: true, entry: true, checkpoint: true, screen: 'ReOrder' },
  },
];

/** The application pages of a brand without an edition of its own. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class StandardAppModule {}
