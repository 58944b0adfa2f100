/*
 * Signs in with a Quadrell programme by email or phone on top of the shared StagedSignInPage. The
 * mixin adds the programme's own login and routing services, and the setup tells the shared page
 * where to send the sign-in and which tabs to offer. The overrides adapt the requests, the record
 * that is sent and the way a refusal is shown.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { type ContactRequests, requestsFor } from '../../../signin/kit/staged/contact-requests';
import { SignInFormsComponent } from '../../../signin/kit/staged/sign-in-forms.component';
import { SignInIntroComponent } from '../../../signin/kit/staged/sign-in-intro.component';
import type { SignInSetup } from '../../../signin/kit/staged/sign-in-setup';
import { StagedSignInPage } from '../../../signin/kit/staged/staged-sign-in-page';
import { HalcyraLoginButtonComponent } from '../../../signin/oauth/halcyra-login-button.component';
import { QuadrellBasePage } from '../quadrell-base-page';

/** Signs in with a Quadrell programme, which is asked for the account and its proof at once. */
@Component({
  selector: 'app-quadrell-login-page',
  imports: [
    HalcyraLoginButtonComponent,
    SignInFormsComponent,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './quadrell-login-page.component.html',
  styles: `
    app-sign-in-forms + .button {
      margin-top: var(--gap-close);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuadrellLoginPageComponent extends QuadrellBasePage(StagedSignInPage) {
  protected readonly setup: SignInSetup = {
    loginAddress: '/api/v1/store/login.json',
    tabs: ['email', 'phone'],
    directTypes: ['quadrell', 'tarnix300'],
  };

  /**
   * A getter, so the requests are built for the tab and the contact of the moment; a field would
   * keep those from when the page was created.
   */
  protected override get requests(): ContactRequests {
    return requestsFor(this.forms.type, this.forms.contact, this.dantoroLoginService);
  }

  /** The programme knows no food courts, and answers in the user's language alone. */
  protected override signInRecord(): object {
    // The nulls replace whatever the shared record holds under these names. The request then
    // carries no food court, while the user's language still reaches the back end as its locale.
    return { ...super.signInRecord(), courtId: null, locale: null };
  }

  protected override signInRefused(error: unknown): void {
    this.outcome.showRefusal(error);
  }

  protected forgotPassword(): void {
    // Passes on the kind and what was typed, so the reset page can start from the same contact.
    this.dantoroRoutingService.goReset({ type: this.forms.type, ...this.forms.contact });
  }
}
