import { inject, NgModule, type Type } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DirectoryService } from '../engine/directory/directory.service';
import { LazyLoadService } from '../platform/container/lazy-load.service';
import { LazyService } from '../platform/container/lazy.service';
import { HOTEL_ROUTES } from './hotel/hotel.routes';
import { ModeChoiceComponent } from './modes/mode-choice.component';
import { StallChoiceComponent } from './modes/stall-choice.component';
import { TimeSelectionPageComponent } from './time/time-selection-page.component';
import { SideMenuPlaceholderComponent } from './side-menu-placeholder.component';

const ROUTES: Routes = [
  { path: 'time-selection', component: TimeSelectionPageComponent },
  { path: 'store', component: StallChoiceComponent },
  ...['store/:storeId', 'brand/:brandId', 'court/:courtId'].map((path) => ({
    path,
    component: ModeChoiceComponent,
  })),
  ...HOTEL_ROUTES,
  { path: 'menu', component: SideMenuPlaceholderComponent },
  // Last: ads, popups and texts to read belong to a later feature, which has a table of its own.
  {
    path: '',
    loadChildren: () => inject(LazyLoadService).import('homeDialogs') as Promise<Type<unknown>>,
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
