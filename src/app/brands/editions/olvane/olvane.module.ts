import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { memberHomeRoutes } from '../crm/member-home-routes';
import { OlvaneHomePageComponent } from './olvane-home-page.component';

/** The member area of Olvane. */
@NgModule({ imports: [RouterModule.forChild(memberHomeRoutes(OlvaneHomePageComponent))] })
export class OlvaneModule {}
