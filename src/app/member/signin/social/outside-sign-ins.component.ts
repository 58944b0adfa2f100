/*
 * Puts up the ways to sign in through outside accounts and tells the page when a social one
 * succeeds. The social block appears only if LoginService returned a non-empty list; the OAuth
 * button depends on the input alone.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { LoginService } from '../../../engine/login/login.service';
import { HalcyraLoginButtonComponent } from '../oauth/halcyra-login-button.component';
import { SocialLoginButtonComponent } from './social-login-button.component';

/** The ways to sign in with an account that a member has elsewhere, as far as the brand offers any. */
@Component({
  selector: 'app-outside-sign-ins',
  imports: [HalcyraLoginButtonComponent, SocialLoginButtonComponent],
  template: `
    @if (usesOAuth) {
      <app-halcyra-login-button />
    }
    @if (displaySocialLoginBtn.length) {
      <app-social-login-button
        [displaySocialLoginBtn]="displaySocialLoginBtn"
        (successLogin)="successLogin.emit()"
      />
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OutsideSignInsComponent {
  @Input() usesOAuth = false;
  /**
   * Fed by the social buttons only, whose boolean is dropped here; the OAuth button has no output
   * bound.
   */
  @Output() readonly successLogin = new EventEmitter<void>();

  /**
   * Asked for once, when the component is created.
   */
  protected readonly displaySocialLoginBtn = inject(LoginService).getDisplaySocialLoginBtn();
}
