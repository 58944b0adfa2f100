import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { memberHomeRoutes } from '../crm/member-home-routes';
import { LunmereHomePageComponent } from './lunmere-home-page.component';

/** The member area of Lunmere. */
@NgModule({ imports: [RouterModule.forChild(memberHomeRoutes(LunmereHomePageComponent))] })
export class LunmereModule {}
