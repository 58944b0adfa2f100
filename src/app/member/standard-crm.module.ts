import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MEMBER_ROUTES } from './member.routes';

/** The member area of a brand without an edition of its own. */
@NgModule({ imports: [RouterModule.forChild(MEMBER_ROUTES)] })
export class StandardCrmModule {}
