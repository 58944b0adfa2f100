/*
 * Maps the empty path to the list of offers and "detail" to the page of one offer, both behind
 * RouteGuardService.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { PromoPageComponent } from './promo-page.component';

const ROUTES: Routes = [
  {
    path: '',
    component: PromoPageComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: true, checkpoint: true },
  },
  {
    path: 'detail',
    // Loaded when this route is opened; the list page is imported above and comes with the module.
    loadComponent: async () =>
      (await import('./promo-detail-page.component')).PromoDetailPageComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false },
  },
];

/** The offers of the member home, all of them. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class PromotionsModule {}
