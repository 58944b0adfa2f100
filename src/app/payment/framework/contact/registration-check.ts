/*
 * Looks up whether a guest's phone or e-mail belongs to an account, once for the starting values
 * and again as fields are left. Both ways end in one request built from the current form. Its
 * answer goes into the form's `isRegistered` control and, with `enableEcolune`, its `gm` goes to
 * the member context. An unusable entry or a failed request sets the control back to null, which
 * stands for not known.
 */
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, filter } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { SettingManager } from '../../../core/context/setting-manager';
import type { AccountCheck, ContactType } from '../../../engine/login/login-records';
import { LoginService } from '../../../engine/login/login.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { GuestForm } from './guest-form';

/** Asks whether a guest's contact has an account: for quick registration and the green programme. */
export class RegistrationCheck {
  private readonly memberContext = inject(MemberContext);
  private readonly orderManager = inject(OrderManager);
  private readonly loginService = inject(LoginService);
  private readonly settings = inject(SettingManager);
  private readonly destroyRef = inject(DestroyRef);

  private readonly openQuickRegFeature = this.settings.get('openQuickRegFeature');
  private readonly enableEcolune = this.settings.get('enableEcolune');
  private readonly crmVerificationType = inject(MainContext).crm?.verificationType || 'phone';

  /**
   * Requests and `forget()` must go through this one instance, since that is how a newer call
   * displaces an older answer.
   */
  private readonly latestCheck = latestOnly();
  private lastCheckedValue?: string;

  /**
   * The form is fetched anew at each use, so this object can be made before the form exists.
   */
  constructor(private readonly form: () => GuestForm) {}

  /** Checks what the form has started with. */
  start(): void {
    const { phone, email } = this.form().value;
    const isWanted = this.openQuickRegFeature || this.enableEcolune;
    if (isWanted && this.memberContext.isGuest() && (phone || email)) this.checkIsRegistered();
  }

  /** Checks a field that the guest has left, if accounts are known by it. */
  entered(field: ContactType): void {
    // With e-mail as the verification type, leaving the phone field starts a check only under
    // `enableEcolune`; with phone as the type, leaving the e-mail field never does.
    const isWanted =
      (this.openQuickRegFeature && this.crmVerificationType === field) ||
      (this.enableEcolune && field === 'phone');
    if (!isWanted || !this.memberContext.isGuest()) return;

    const value = this.soundValue(field);
    if (!value) return this.forget();
    if (value === this.lastCheckedValue) return;
    // Set before the answer arrives, so that leaving the field again meanwhile sends no second
    // request. A failure clears it through `forget()`.
    this.lastCheckedValue = value;
    this.checkIsRegistered();
  }

  private checkIsRegistered(): void {
    const { phone, countryCode, email } = this.form().value;
    const byEmail = this.crmVerificationType === 'email';
    // Verification by phone sends phone and calling code, by e-mail only the e-mail, and by e-mail
    // with `enableEcolune` all three.
    const identity = {
      ...((!byEmail || this.enableEcolune) && { phone: phone ?? '', countryCode }),
      ...(byEmail && { email: email ?? '' }),
    };
    const { store } = this.orderManager;
    // The guest may sign in while the request is under way, so the role is tested again when the
    // answer comes. `destroyRef` is passed explicitly because this runs outside an injection
    // context.
    this.loginService
      .checkIsRegister(store?.brandId, store?.id, identity)
      .pipe(
        this.latestCheck,
        filter(() => this.memberContext.isGuest()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (answer) => this.take(answer), error: () => this.forget() });
  }

  private take(answer: AccountCheck | undefined): void {
    // An answer without an entry for the type counts as false, meaning no account, and not as
    // unknown.
    this.setRegistered(!!answer?.exist?.[this.crmVerificationType]);
    if (!this.enableEcolune) return;
    const gm = answer?.gm ?? null;
    // The record, where there is one, is changed before `next`, so that code run by that call
    // already finds the new value in it.
    if (this.memberContext.member) this.memberContext.member.gm = gm;
    this.memberContext.next('gm', gm);
  }

  /** Also drops an answer that is on its way, and lets the same value be asked about again. */
  private forget(): void {
    // `EMPTY` completes without a value, so it takes the place of the pending request and delivers
    // nothing itself.
    EMPTY.pipe(this.latestCheck).subscribe();
    this.lastCheckedValue = undefined;
    this.setRegistered(null);
  }

  private setRegistered(isRegistered: boolean | null): void {
    // The control exists only with quick registration; without it the answer serves `gm` alone.
    this.form().controls.isRegistered?.setValue(isRegistered);
  }

  private soundValue(field: ContactType): string | null | undefined {
    const form = this.form();
    // The group's own errors have to be asked for as well, because they do not show in the `valid`
    // of the phone control.
    const fitsCode =
      field === 'email' || (form.value.countryCode && !form.hasError('phoneInvalid'));
    return fitsCode && form.controls[field]?.valid ? form.value[field] : null;
  }
}
