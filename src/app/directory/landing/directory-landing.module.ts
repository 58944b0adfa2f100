import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { DirectoryPageComponent } from './directory-page.component';
import { WITH_MAP } from './with-map';

const ROUTES: Routes = [
  {
    path: '',
    component: DirectoryPageComponent,
    canActivate: [RouteGuardService],
    data: {
      ...{ reuse: false, auth: false, entry: true, checkpoint: true },
      ...{ replaceUrl: false, ...WITH_MAP },
    },
  },
];

/** The bare address of a brand's directory. Longer ones are answered by the `DirectoryModule`. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class DirectoryLandingModule {}
