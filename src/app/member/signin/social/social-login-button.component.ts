import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

/** The ways to sign in with an account of elsewhere. */
@Component({
  selector: 'app-social-login-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SocialLoginButtonComponent extends BasePage {
  /** "flogin" for Facebook, "glogin" for Google. */
  @Input() displaySocialLoginBtn: string[] = [];
  /** The member is stored, with a membership. */
  @Output() readonly successLogin = new EventEmitter<boolean>();
}
