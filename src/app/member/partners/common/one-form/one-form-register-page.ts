import { Directive, inject } from '@angular/core';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { CustomRouteReuseStrategy } from '../../../../platform/navigation/pages/custom-route-reuse-strategy';
import { BasePage } from '../../../../ui/base-page';
import { RegistrationEnd } from '../../../signin/kit/registration/registration-end';
import { underOverlay } from '../../../signin/kit/under-overlay';
import type { OneForm } from './one-form';

/** Makes a visitor a member with one form, and signs them in. */
@Directive()
export abstract class OneFormRegisterPage extends BasePage {
  private readonly end = inject(RegistrationEnd);
  private readonly reuseStrategy = inject(CustomRouteReuseStrategy);

  protected abstract readonly form: OneForm;

  /** The button of the form. */
  protected register(): void {
    const { form } = this;
    form.touch();
    if (form.isInvalid) return this.refuse();
    if (!form.consent.isTicked) return form.tell('require-agreement-alert');
    if (!form.isVerified) return form.code.control.setErrors({ codeIncorrect: true });
    form.consent.ask().subscribe(() => this.sendRegisterData());
  }

  /** Whether a form that lacks something loses its passwords. */
  protected emptiesPasswords(): boolean {
    return false;
  }

  /** What follows where no page waits for the new member. */
  protected abstract welcome(): void;

  /** An answer that signs nobody in leads to sign-in. */
  protected answered(member: MemberRecord): void {
    const from = this.navParams.get<string>('from') ?? null;
    this.end.take(member, this.form.method, from, () => this.welcome());
  }

  private refuse(): void {
    const { form } = this;
    if (this.emptiesPasswords()) {
      form.passwords?.reset();
      form.touch();
    }
    const hasCode = form.isCodeAsked || form.isVerified;
    form.tell(hasCode ? 'incomplete-profile' : 'missing-verification');
  }

  private sendRegisterData(): void {
    const { form, dialogService } = this;
    form.setup.requests
      .register(form.record, form.token)
      .pipe(underOverlay(dialogService))
      .subscribe({
        next: (member) => {
          // It holds the password.
          this.reuseStrategy.release(this.route.snapshot);
          this.answered(member);
        },
        error: (error) => dialogService.showError(error),
      });
  }
}
