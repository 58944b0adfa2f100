/*
 * Leads the holder of a card through three stages to an account: the card number is checked, the
 * details are stored, and the code sent to the contact is verified. Checking the card yields a
 * token, which has to accompany the details, so the stages cannot be swapped. The stage moves on
 * only after a request has succeeded, and it also decides which request sends a code. After the
 * code is accepted, the page shows a message and goes to sign-in.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { BasePage } from '../../../../ui/base-page';
import { CodeStep } from '../../../signin/kit/code-step';
import { Consent } from '../../../signin/kit/consent/consent';
import { contactText } from '../../../signin/kit/fields/contact-text';
import { errorTextOf } from '../../../signin/kit/fields/field-errors';
import { FocusesFirstField } from '../../../signin/kit/fields/focuses-first-field.directive';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { SignInIntroComponent } from '../../../signin/kit/staged/sign-in-intro.component';
import { codeLength } from '../../../signin/kit/staged/sign-in-rules';
import { underOverlay } from '../../../signin/kit/under-overlay';
import { requiredAnswer } from '../../common/required-answer';
import { CodeHeadComponent } from '../code/code-head.component';
import { MemberDetails } from '../details/member-details';
import { MemberDetailsComponent } from '../details/member-details.component';
import { type CardCheck, MemberCardRequests } from './member-card-requests';

const RESEND_SECONDS = 60;

/** Makes an account for somebody who has a card already: the card, the details, the code. */
@Component({
  selector: 'app-bind-page',
  imports: [
    CodeHeadComponent,
    FocusesFirstField,
    IconComponent,
    MemberDetailsComponent,
    ReactiveFormsModule,
    SignInFrameComponent,
    SignInIntroComponent,
    SubBarComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './pentavio-bind-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PentavioBindPageComponent extends BasePage {
  private readonly destroyRef = inject(DestroyRef);
  private readonly requests = inject(MemberCardRequests);

  /**
   * 1 is the card, 2 the details, 3 the code. A failed request leaves it unchanged, so the member
   * can try the same step again.
   */
  stage: 1 | 2 | 3 = 1;
  protected readonly card = new FormControl('', Validators.required);
  protected readonly details = new MemberDetails();
  protected readonly consent = new Consent('register', []);
  /**
   * Its functions read the stage, the token and the details when they are called, not when the
   * page is created. At stage 2 a request therefore sends the details, and at stage 3 it just
   * resends the code.
   */
  protected readonly code = new CodeStep<unknown>(
    {
      length: codeLength(this.context.crm),
      seconds: RESEND_SECONDS,
      countFrom: 'request',
      keepsRefused: true,
      // The details send the first code.
      request: () =>
        this.stage === 3
          ? this.requests.resendCode(this.details.type, this.details.contact)
          : this.requests.sendDetails(this.card.value ?? '', this.token, this.details.record),
      check: (code) =>
        this.requests
          .verifyCode(this.details.type, this.details.contact, code)
          .pipe(requiredAnswer()),
    },
    this.destroyRef,
  );
  /**
   * Belongs to the card checked last and is empty until a check brings one.
   */
  private token = '';

  protected readonly errors = {
    required: 'crm.login.bind-card-page.msg.is-required',
    codeIncorrect: 'crm.login.bind-card-page.msg.code-incorrect',
    codeUnchecked: 'global.network-error',
  };
  protected readonly errorTextOf = errorTextOf;

  /** Where the code went. */
  protected get destination(): string {
    return contactText(this.details.contact);
  }

  protected handleCardNoSubmit(): void {
    // Touched first, so that the error of an empty field can show although nothing is sent.
    this.card.markAsTouched();
    if (this.card.invalid) return;
    // takeUntilDestroyed() gets the DestroyRef explicitly, as there is no injection context in an
    // event handler. It ends the pipe so that leaving the page also ends the steps above it, and
    // no late answer changes the stage.
    this.requests
      .check(this.card.value ?? '')
      .pipe(underOverlay(this.dialogService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (check) => this.follow(check),
        error: (error) => this.dialogService.showError(error),
      });
  }

  protected handleInformationSubmit(): void {
    this.details.touch();
    // The code is requested from within the subscription, so the details are not sent until the
    // consent has answered.
    if (!this.details.isInvalid) this.consent.ask({}, 'every').subscribe(() => this.requestCode());
  }

  protected handleVerifyCodeSubmit(): void {
    this.code.control.markAsTouched();
    if (!this.code.control.value) return;
    // The empty error handler is needed: without one, RxJS would report a refused code as an
    // unhandled error. The page opens no error dialog for it here.
    this.code
      .check()
      .pipe(underOverlay(this.dialogService))
      .subscribe({ next: () => this.succeed(), error: () => undefined });
  }

  protected resendOtp(): void {
    // Does nothing while the code step allows no new request. The countdown is passed as a
    // callback, so it starts again only after the resend has succeeded.
    if (this.code.canRequest) this.requestCode(() => this.code.startCountdown());
  }

  /**
   * Sorts out three cases. A card with a token goes on to stage 2; a card without one is reported
   * as 'card-binded'; an answer of null, or one without a card code, is reported as
   * 'card-no-exist'.
   */
  private follow(check: CardCheck | null): void {
    const isCard = !!check?.exist?.code;
    // Overwritten at every check, so the token of an earlier card can never go out with the number
    // of another.
    this.token = check?.token ?? '';
    if (isCard && this.token) this.stage = 2;
    else this.tell(isCard ? 'card-binded' : 'card-no-exist');
  }

  private requestCode(sent?: () => void): void {
    this.code
      .request()
      .pipe(underOverlay(this.dialogService))
      .subscribe({
        next: () => {
          // Set only now, because the request itself depends on the stage: if storing the details
          // fails, the next try has to send them again instead of resending a code. On a resend it
          // is 3 already.
          this.stage = 3;
          sent?.();
        },
        error: (error) => this.dialogService.showError(error),
      });
  }

  private succeed(): void {
    this.tell('bind-card-success');
    // Binding the card does not sign the member in here, so the sign-in page comes next.
    this.routingService.goLogin();
  }

  private tell(message: string): void {
    // Takes the last part of the translation key: 'card-binded' becomes
    // 'crm.login.bind-card-page.card-binded'.
    this.dialogService.showAlert('', this.t.instant(`crm.login.bind-card-page.${message}`));
  }
}
