import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LazyDialogService } from '../../shared/dialogs/lazy-dialog.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { MEMBERSHIP_ROUTES } from './membership.routes';

/** The account pages of a member. They share a dialog service that can open the ordering dialogs. */
@NgModule({
  imports: [RouterModule.forChild(MEMBERSHIP_ROUTES)],
  providers: [{ provide: DialogService, useClass: LazyDialogService }],
})
export class MembershipModule {}
