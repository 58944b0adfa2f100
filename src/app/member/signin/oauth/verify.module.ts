import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';
import { VerifyPageComponent } from './verify-page.component';

/** The way back from an outside member programme. A visit may begin here. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: VerifyPageComponent,
        canActivate: [RouteGuardService],
        data: { reuse: false, auth: false, entry: true, checkpoint: false, preloader: true },
      },
    ]),
  ],
})
export class VerifyModule {}
