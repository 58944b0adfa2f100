import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MEMBERSHIP_ROUTES } from './membership.routes';

export { membershipHubPageProvide } from './membership.routes';

/** The account pages of a member. */
@NgModule({ imports: [RouterModule.forChild(MEMBERSHIP_ROUTES)] })
export class MembershipModule {}
