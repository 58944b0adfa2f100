import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { sameSession } from '../../../core/answers';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { BasePage } from '../../../core/ui/base-page';
import { readFailure } from '../../../core/ui/failure';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import type { RegField } from '../../../core/util/forms/form-definitions';
import {
  firstNameFormatValidator,
  lastNameFormatValidator,
} from '../../../core/util/forms/validators';
import { Crm } from '../../../engine/models/store/crm';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { makeBirthdayForm, timeOfBirthday } from '../kit/configured/birthday';
import { BirthdayFieldComponent } from '../kit/configured/birthday-field.component';
import { ConfiguredFieldsComponent } from '../kit/configured/configured-fields.component';
import { makeFieldForm, recordOf } from '../kit/configured/field-form';
import { SignInFrameComponent } from '../kit/frame/sign-in-frame.component';
import { ContactProof } from '../kit/proof/contact-proof';
import { ContactProofComponent } from '../kit/proof/contact-proof.component';
import { underOverlay } from '../kit/under-overlay';
import { fieldsToFill, knownValues } from './profile-values';

const UNKNOWN_REFERRAL = 'INVALID_REFERRAL_CODE';

/** A member completes the profile. What is known already can only be read, unless the brand allows. */
@Component({
  selector: 'app-fill-profile-page',
  imports: [
    BirthdayFieldComponent,
    ConfiguredFieldsComponent,
    ContactProofComponent,
    LocaleStringPipe,
    ReactiveFormsModule,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './fill-profile-page.component.html',
  styleUrl: './fill-profile-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FillProfilePageComponent extends BasePage {
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly destroyRef = inject(DestroyRef);

  /** The contact that the brand verifies has a panel of its own. */
  private readonly verificationType = this.context.crm?.verificationType || 'phone';
  private readonly known = knownValues(this.memberContext.member, this.context.form);
  protected readonly fillFields = fieldsToFill(this.askedFields(), this.known);
  protected readonly fillForm = makeFieldForm(this.fillFields, {
    values: { ...this.memberContext.member, ...this.memberContext.membership, ...this.known },
    isEditable: ({ editable }) => !!editable,
    isRequired: ({ name, input, required }) =>
      input === 'email' || (!!required && input !== 'date' && name !== 'gender'),
    checks: { firstName: firstNameFormatValidator, lastName: lastNameFormatValidator },
  });
  protected readonly birthday = makeBirthdayForm(this.memberContext.membership ?? {});
  /** Only while the back end still asks for it. */
  protected readonly proof = this.memberContext.loginFlow.includes('verify')
    ? new ContactProof(this.verificationType)
    : null;

  protected get canSave(): boolean {
    const { bmonth, bday } = this.birthday.value;
    const asksBirthday = this.fillFields.some(
      ({ input, editable }) => input === 'date' && editable,
    );
    const hasBirthday = !!bmonth && !!bday && this.birthday.valid;
    return !this.fillForm.invalid && (!asksBirthday || hasBirthday);
  }

  protected editSubmitted(): void {
    if (!this.canSave) return this.fillForm.markAllAsTouched();
    if (this.proof && !this.proof.isVerified) return this.proof.demand();
    this.save();
  }

  private save(): void {
    const fields = this.fillFields.filter(({ editable }) => editable);
    const profile = {
      brandId: this.context.brandId,
      ...recordOf(fields, this.fillForm.getRawValue(), () => timeOfBirthday(this.birthday)),
    };
    this.dataService
      .putWithParams<MemberRecord>('/api/v1/crm/member.json', profile)
      .pipe(
        sameSession(this.configService),
        underOverlay(this.dialogService),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (member) => this.saved(member),
        error: (error) => this.refused(error),
      });
  }

  private saved(changes: MemberRecord): void {
    this.analyticsService.trackCompletedProfile();
    const done = ['fillprofile', ...(this.proof ? ['verify'] : [])];
    const { memberContext } = this;
    memberContext.loginFlow = memberContext.loginFlow.filter((step) => !done.includes(step));
    this.memberContextManager.updateMemberData({ ...memberContext.member, ...changes });
    this.routingService.navigateCloseAllModal();
  }

  private refused(error: unknown): void {
    const { body, text } = readFailure(error);
    const { errorKey, errorCode }: { errorKey?: unknown; errorCode?: unknown } = Object(body);
    if ([errorKey, errorCode, text].includes(UNKNOWN_REFERRAL)) {
      this.dialogService.showAlert('', 'The referral code is invalid');
    } else {
      this.dialogService.showError(error);
    }
  }

  private askedFields(): RegField[] {
    const { form, crm } = this.context;
    const fields = (form?.regFields ?? []).filter(({ name }) => name !== this.verificationType);
    return Crm.hasFeature(crm, 'referral') ? [...fields, this.referralField()] : fields;
  }

  private referralField(): RegField {
    const text = (name: string) => this.t.instant(`crm.login.fill-profile-page.${name}`);
    return {
      name: 'referralCode',
      input: 'text',
      title: text('referral-code'),
      example: text('referral-code-example'),
      remark: text('referral-code-remark'),
    };
  }
}
