/*
 * Decides whether a payment is preceded by a sign-in or a registration, and sends the requests for
 * these and for the profile. All decisions are read from the current form: `isRegistered` selects
 * which of the two passwords counts, and the CRM's verification type selects phone or e-mail as
 * the identity. The methods that send requests do not consult the decision themselves, so the
 * caller has to ask `getQuickRegFlow` first.
 */
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { PlatformService } from '../../../core/shell/platform.service';
import type { ContactType } from '../../../engine/login/login-records';
import { LoginService } from '../../../engine/login/login.service';
import type { Member } from '../../../model/member/member';
import type { GuestForm, GuestValues } from './guest-form';

export type QuickRegFlow = 'skip' | 'quickRegLogin' | 'quickRegNewMember';

/** What may run just before a payment: a sign-in, a registration, or the profile's completion. */
export class QuickRegistration {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly platformService = inject(PlatformService);
  private readonly loginService = inject(LoginService);

  /**
   * Takes the holder of the form, not the form itself, so that a form put in its place later is
   * the one that is read. The instance must be made in an injection context, as its fields call
   * `inject()`.
   */
  constructor(private readonly contact: { readonly form: GuestForm }) {}

  /**
   * With `isRegistered` true and a member password the answer is "quickRegLogin"; with false and a
   * new password it is "quickRegNewMember". While `isRegistered` is null, or the password that
   * belongs to it is empty, it is "skip".
   */
  getQuickRegFlow(): QuickRegFlow {
    if (!this.isOffered() || !this.password()) return 'skip';
    return this.isRegistered() ? 'quickRegLogin' : 'quickRegNewMember';
  }

  /** Whether to ask before paying: the guest could sign in or register, but gave no password. */
  isNeedToShowQuickRegCheckAlert(): boolean {
    return this.isOffered() && !this.password();
  }

  /** Null while it is not known, and when the feature is off. */
  isRegistered(): boolean | null {
    // `??` keeps false, a contact without an account, apart from null; `||` would merge the two
    // and stop registrations.
    return this.values.isRegistered ?? null;
  }

  clearMemberPassword(): void {
    this.contact.form.controls.memberPassword?.setValue(null);
  }

  quickRegLogin(): Observable<Member> {
    const { values, type, context } = this;
    const { memberPassword, countryCode } = values;
    const { brandId } = context;
    return this.loginService.quickRegLogin(
      values[type],
      memberPassword,
      type,
      countryCode,
      brandId,
    );
  }

  quickRegNewMember(): Observable<Member> {
    const { password, marketingBrand, email, phone, countryCode } = this.values;
    // Only the identity that the CRM verifies is sent. An empty one spreads to nothing, so its key
    // is left out of the request.
    const identity = this.type === 'email' ? email && { email } : phone && { phone, countryCode };
    const joinChannel = this.platformService.getChannel();
    const fields = { password, marketingBrand, ...identity, joinChannel };
    return this.loginService.quickRegistration(fields, this.context.brandId, this.type);
  }

  completeProfilePUT(): Observable<MemberRecord> {
    const { values } = this;
    // With the box ticked the contact's own fields are used; otherwise the separate profile
    // fields, renamed to the same four names so that one request serves both.
    const { name, phone, countryCode, email } = values.completeProfileWithPaymentInfo
      ? values
      : {
          name: values.completeProfileName,
          phone: values.completeProfilePhone,
          countryCode: values.completeProfileCountryCode,
          email: values.completeProfileEmail,
        };
    const profile = { nickname: name?.trim(), phone, countryCode, email: email?.trim() };
    return this.loginService.editMemberPUT(profile);
  }

  private isOffered(): boolean {
    // Compares with null because false must pass: a guest without an account can still register.
    return this.memberContext.isGuest() && this.isRegistered() !== null;
  }

  private password(): string | null | undefined {
    return this.isRegistered() ? this.values.memberPassword : this.values.password;
  }

  private get type(): ContactType {
    // The same fallback as in `RegistrationCheck`, so that the identity sent here is the one whose
    // account was looked up.
    return this.context.crm?.verificationType || 'phone';
  }

  private get values(): GuestValues {
    return this.contact.form.value;
  }
}
