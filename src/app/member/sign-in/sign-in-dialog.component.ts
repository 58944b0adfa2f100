/*
 * Signs a member in by a typed number. The answer of the login service goes into the member
 * context first, then all modals close, and only then is `loginSuccess` announced. A failure
 * leaves the dialog open with a text in `problem`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { CoreLoginService } from '../../shared/member/login/core-login.service';
import { BasePage } from '../../core/ui/base-page';
import { readFailure } from '../../core/ui/failure';
import { DialogFrameComponent } from '../../ordering';
import { IconComponent } from '../../shared/pictures/icon.component';

/** A plain sign-in by member number, the one way to sign in that there is so far. */
@Component({
  selector: 'app-sign-in-dialog',
  imports: [DialogFrameComponent, IconComponent, TranslatePipe],
  templateUrl: './sign-in-dialog.component.html',
  styleUrl: './sign-in-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInDialogComponent extends BasePage {
  private readonly loginService = inject(CoreLoginService);
  private readonly memberContextManager = inject(MemberContextManager);

  /**
   * Read once, when the dialog is created; a missing parameter counts as false.
   */
  protected readonly mandatory = !!this.navParams.input['mandatory'];
  /** A member number is no secret, so it signs nobody in where the members are real. */
  protected readonly isOffered = !this.isPrd() && !this.configService.isPrd();
  /**
   * Only a failure resets it, so it stays true while the dialog closes after a success.
   */
  protected busy = false;
  protected problem = '';

  protected async signIn(event: Event, memberNumber: string): Promise<void> {
    event.preventDefault();
    this.busy = true;
    try {
      const request = this.loginService.loginWithMemberId(
        memberNumber.trim(),
        this.context.brandId,
      );
      // A request that completes without a value rejects here as well, and so ends in the catch
      // block.
      this.memberContextManager.setMemberData(await firstValueFrom(request));
      this.routingService.navigateCloseAllModal({
        actionAfterClosed: () => this.context.next('loginSuccess', true),
      });
    } catch (error) {
      // A failure without a text of its own gets the general network message.
      this.problem = readFailure(error).text || this.t.instant('global.network-error');
      this.busy = false;
    }
  }
}
