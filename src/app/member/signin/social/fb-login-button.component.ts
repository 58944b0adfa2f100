/*
 * Draws a button that signs in through Facebook's window and passes the account on to the back
 * end. The script is loaded when the button is created, a tap opens the window, and the request
 * then goes through the shared social sign-in together with the consent. The parent hears of a
 * success only.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import type { Consent } from '../kit/consent/consent';
import { FacebookClient } from './facebook-client';
import { MemberService } from './member.service';
import { SocialSignIn } from './social-sign-in';

/** Signs in with a Facebook account. */
@Component({
  selector: 'app-fb-login-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="button secondary wide" (click)="signIn()">
      <app-icon source="mat" name="facebook" size="20" />
      {{ 'crm.login.login-page.login-with-facebook' | translate }}
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FbLoginButtonComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly context = inject(MainContext);
  private readonly client = inject(FacebookClient);
  private readonly memberService = inject(MemberService);
  private readonly socialSignIn = inject(SocialSignIn);

  /** What a new member must accept. */
  @Input({ required: true }) consent!: Consent;
  @Output() readonly successLogin = new EventEmitter<boolean>();

  /**
   * A failure is swallowed here because `signIn` calls `load` anew. After a success, that second
   * call does not initialise Facebook again.
   */
  constructor() {
    // A tap tries again.
    this.client.load().catch(() => undefined);
  }

  protected async signIn(): Promise<void> {
    // A failed load gives null just as a cancelled window does, so both end at the check below,
    // without a message or a request.
    const user = await this.client.load().then(
      () => this.client.signIn(),
      () => null,
    );
    if (!user) return;
    const { store, brand } = this.context;
    const { id, authToken } = user;
    // The first `true` lets the back end make an account for somebody new. The last `false` is the
    // marketing choice.
    const request = this.memberService.FBloginOrRegistration(
      id,
      authToken,
      true,
      store?.id,
      brand?.id,
      false,
    );
    this.socialSignIn
      .complete(request, this.consent)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.successLogin.emit(true));
  }
}
