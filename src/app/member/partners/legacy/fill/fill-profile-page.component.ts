/*
 * Asks a signed-in member for the profile fields that are still empty and, while the sign-in steps
 * include "verify", for proof of the contact. Submitting checks both, has the member confirm
 * answers that can be given only once, and then saves. The steps live in the shared member
 * context: they are fetched on opening and again after saving, and the page reads them from there.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { filter } from 'rxjs';
import { sameSession } from '../../../../core/answers';
import { LoginService } from '../../../../engine/login/login.service';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../../../ui/base-page';
import { localized } from '../../../../util/localized';
import { makeFieldForm, recordOf } from '../../../signin/kit/configured/field-form';
import { oneTimeQuestion, showErrors } from '../../../signin/kit/configured/one-time-fields';
import { ShowsFirstError } from '../../../signin/kit/fields/shows-first-error.directive';
import { SignInFrameComponent } from '../../../signin/kit/frame/sign-in-frame.component';
import { ProfileSaver } from '../../../signin/kit/profile/profile-saver';
import { knownValues, profileFields } from '../../../signin/kit/profile/profile-values';
import { ContactProof } from '../../../signin/kit/proof/contact-proof';
import { ContactProofComponent } from '../../../signin/kit/proof/contact-proof.component';
import { stepsOf, verifiedContact } from '../../../signin/kit/staged/sign-in-rules';
import { RegistrationFieldsComponent } from '../../common/registration-fields.component';

/** A member fills in what the profile lacks, and proves the contact if the back end asks for it. */
@Component({
  selector: 'app-fill-profile-page',
  imports: [
    ContactProofComponent,
    ReactiveFormsModule,
    RegistrationFieldsComponent,
    ShowsFirstError,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './fill-profile-page.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FillProfilePageComponent extends BasePage implements OnInit {
  private readonly loginService = inject(LoginService);
  private readonly saver = inject(ProfileSaver);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Must stay above the fields: initialisers run from top to bottom, and fillFields reads the type
   * of this proof.
   */
  protected readonly proof = new ContactProof(verifiedContact(this.context.crm));
  /**
   * Taken once, when the page is made. The birthday comes last and so replaces one that
   * knownValues may have given.
   */
  private readonly known: Record<string, unknown> = {
    ...knownValues(this.memberContext.member, this.context.form),
    birthdate: this.memberContext.member?.birthdate,
  };
  /**
   * Any falsy value counts as lacking, so a name of null or an empty text is asked for again,
   * while a filled one is left out.
   */
  protected readonly fillFields = profileFields(this.context, this.proof.type, this.t).filter(
    ({ name }) => !this.known[name],
  );
  protected readonly fillForm = makeFieldForm(this.fillFields, { values: this.known });

  /** By the steps that sign-in has left, until the back end has answered. */
  protected get needVerify(): boolean {
    // Read anew each time, because askForSteps puts new steps in place while the page is open.
    return this.memberContext.loginFlow.includes('verify');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.askForSteps();
  }

  /**
   * Both lacks are shown before the method gives up, so the member sees a missing proof and wrong
   * fields after one press.
   */
  protected editSubmitted(): void {
    const lacksProof = this.needVerify && !this.proof.isVerified;
    if (lacksProof) this.proof.demand();
    if (this.fillForm.invalid) showErrors(this.fillForm);
    if (lacksProof || this.fillForm.invalid) return;
    // Fields that are not editable later; the question is built from them and their labels in the
    // user's language.
    const oneTimeField = this.fillFields.filter(({ editable }) => !editable);
    const { userLang } = this.context;
    const labelOf = (field: object) => localized(field, userLang, 'title');
    const question = oneTimeQuestion(oneTimeField, this.fillForm, labelOf, this.t);
    // Without a question there is nothing to confirm, and the profile is saved at once.
    if (!question) return this.save();
    // Any answer but "confirm" saves nothing and leaves the entries in the form.
    this.dialogService
      .showConfirm('', question)
      .pipe(filter((answer) => answer === 'confirm'))
      .subscribe(() => this.save());
  }

  private save(): void {
    const values = this.fillForm.getRawValue();
    // A birthday is asked for without its day.
    const dateOf = ({ name }: { name: string }) => {
      // The first of the month stands for the whole month: 1990-05-17 is sent as 1990-05-01. An
      // empty date becomes null, not today's date, which dayjs would make of undefined.
      const date = values[name];
      return date ? dayjs(date).startOf('month').format('YYYY-MM-DD') : null;
    };
    this.saver
      .complete(recordOf(this.fillFields, values, dateOf), this.proof.isVerified, this.destroyRef)
      .subscribe(() => {
        // The saved profile may have settled some steps. Leaving does not wait for the answer,
        // which goes to the shared context and not to this page.
        this.askForSteps();
        this.routingService.leave();
      });
  }

  /** What the back end still asks of the member. Without an answer the steps stay as they are. */
  private askForSteps(): void {
    this.loginService
      .check()
      .pipe(sameSession(this.configService))
      .subscribe({
        next: (check) => (this.memberContext.loginFlow = stepsOf(check)),
        // Without this handler RxJS would report a failed check as an unhandled error.
        error: () => undefined,
      });
  }
}
