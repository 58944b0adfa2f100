/*
 * Shows the member invitation in a dialog and sends the guest on to sign-in, leaving the current
 * path in the context for the way back.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';

/** Invites whoever is not signed in to become a member, with the brand's own picture. */
@Component({
  selector: 'app-login-popup',
  imports: [DialogNameDirective, TranslatePipe],
  templateUrl: './locator-login-popup.component.html',
  styleUrl: './locator-login-popup.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorLoginPopupComponent extends CrmBaseComponent {
  private readonly location = inject(Location);
  protected readonly dialogRef = inject<MatDialogRef<unknown>>(MatDialogRef);

  /**
   * Takes the first ad meant for both the app channel and the member stage. If no ad fits, or the
   * fitting one lacks a default image, the banner is undefined.
   */
  readonly banner = this.context.brand?.ads?.find(
    ({ channels, stages }) => channels?.includes('app') && stages?.includes('member'),
  )?.images?.['default']?.source;

  /** Sign-in leads back to the page on show. */
  loginClicked(): void {
    this.dialogRef.close();
    // Read before goLogin, since the path changes once the navigation is done.
    this.context.returnUrl = this.location.path();
    this.routingService.goLogin();
  }
}
