/*
 * Offers the Facebook and Google buttons whose codes the parent passes in, then the agreements
 * that signing in accepts and the line that leads to the form. A success at either button leaves
 * as the same event with true. The "or" line has no condition, so the parent has to leave this
 * component out when the list is empty.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementTitlesComponent } from '../kit/consent/agreement-titles.component';
import { Consent } from '../kit/consent/consent';
import { FbLoginButtonComponent } from './fb-login-button.component';
import { GoogleLoginButtonComponent } from './google-login-button.component';

/** The ways to sign in with an account of elsewhere, above the form of the page. */
@Component({
  selector: 'app-social-login-button',
  imports: [
    AgreementTitlesComponent,
    FbLoginButtonComponent,
    GoogleLoginButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (displaySocialLoginBtn.includes('flogin')) {
      <app-fb-login-button [consent]="consent" (successLogin)="successLogin.emit(true)" />
    }
    @if (displaySocialLoginBtn.includes('glogin')) {
      <app-google-login-button [consent]="consent" (successLogin)="successLogin.emit(true)" />
    }
    @if (consent.passive.length) {
      <p>
        {{ 'crm.login.login-page.login-accept-tnc' | translate }}
        <app-agreement-titles [agreements]="consent.passive" (opened)="consent.read($event)" />
      </p>
    }
    <div class="or-line">{{ 'crm.login.login-page.or' | translate }}</div>
  `,
  styleUrl: '../kit/other-ways.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SocialLoginButtonComponent {
  /** "flogin" for Facebook, "glogin" for Google. */
  @Input() displaySocialLoginBtn: readonly string[] = [];
  /** The member is stored, with a membership. */
  @Output() readonly successLogin = new EventEmitter<boolean>();

  /**
   * One object for both buttons and the agreement titles: what is opened in the titles is noted on
   * the consent that either button receives.
   */
  protected readonly consent = new Consent('register');
}
