import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { PlatformService } from '../../../../core/shell/platform.service';
import type { Identity } from '../../../../engine/login/login-records';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { localized } from '../../../../util/localized';
import { contactText } from '../fields/contact-text';

const TEXTS = {
  account: 'crm.login.login-page.login-check',
  everything: 'crm.login.login-page.login-to-continue',
  password: 'crm.login.login-page.login-width-password',
  code: 'crm.login.reset-page.enter-code',
  newCode: 'crm.login.login-page.code-not-sent',
};

/** Says what a stage of sign-in is for. */
@Component({
  selector: 'app-sign-in-intro',
  imports: [TranslatePipe],
  template: `
    <div class="page-intro">
      @if (platformService.isDesktop()) {
        <h1>
          {{ 'crm.login.login-page.welcome-to-rondivo' | translate: { brand: brandName } }}
        </h1>
      }
      <p>{{ text || texts[asks] | translate: { dest: destination } }}</p>
    </div>
  `,
  styles: `
    .page-intro {
      text-align: center;
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInIntroComponent {
  private readonly context = inject(MainContext);
  protected readonly platformService = inject(PlatformService);
  protected readonly texts = TEXTS;

  /** What is asked for: an account, the account with its proof, or only a password or a code. */
  @Input() asks: keyof typeof TEXTS = 'everything';
  /** A text key, in place of what that says. */
  @Input() text = '';
  /** Where a code goes. */
  @Input() contact: Identity = {};

  protected get brandName(): string {
    const { brand, userLang } = this.context;
    return localized(brand, userLang);
  }

  protected get destination(): string {
    return contactText(this.contact);
  }
}
