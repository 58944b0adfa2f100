import { inject, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DirectoryService } from '../engine/directory/directory.service';
import { LazyService } from '../platform/container/lazy.service';
import { RouteGuardService } from '../platform/navigation/route-guard.service';
import { AgreementDetailPageComponent } from './agreement/agreement-detail-page.component';
import { ArticlePageComponent } from './articles/article-page.component';
import { HOTEL_ROUTES } from './hotel/hotel.routes';
import { ModeChoiceComponent } from './modes/mode-choice.component';
import { StallChoiceComponent } from './modes/stall-choice.component';
import { TimeSelectionPageComponent } from './time/time-selection-page.component';
import { SideMenuPlaceholderComponent } from './side-menu-placeholder.component';

const ROUTES: Routes = [
  { path: 'time-selection', component: TimeSelectionPageComponent },
  { path: 'article', component: ArticlePageComponent },
  { path: 'store', component: StallChoiceComponent },
  ...['store/:storeId', 'brand/:brandId', 'court/:courtId'].map((path) => ({
    path,
    component: ModeChoiceComponent,
  })),
  ...HOTEL_ROUTES,
  { path: 'menu', component: SideMenuPlaceholderComponent },
  {
    path: 'agreement',
    component: AgreementDetailPageComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false, screen: 'Agreement' },
  },
];

/** The store directory and the choice of mode. So far it has only dialogs that others open. */
@NgModule({
  imports: [RouterModule.forChild(ROUTES)],
})
export class DirectoryModule {
  constructor() {
    inject(LazyService).setService('DirectoryService', inject(DirectoryService));
  }
}
