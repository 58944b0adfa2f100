import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { CateringService } from '../../../engine/menu/catering.service';
import { listsFeature } from '../../../model/features';
import { startingNumber } from '../../../util/phone/calling-codes';
import {
  type GuestContactInfo,
  type GuestForm,
  type GuestFormSetup,
  makeGuestForm,
  readContact,
  syncProfileFields,
} from './guest-form';
import {
  getContextGuestInfo,
  type GuestInputOptions,
  type GuestSituation,
  startingOptions,
} from './guest-options';
import { KeptContact } from './kept-contact';

/**
 * The contact form of one payment component, which makes it in a field. The form is built anew
 * whenever the member changes, so keep none of its controls.
 */
export class GuestContact {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly settings = inject(SettingManager);
  private readonly platformService = inject(PlatformService);
  private readonly cateringService = inject(CateringService);
  // Made before this class subscribes, so that a leaving member's values are gone by then.
  private readonly kept = inject(KeptContact);

  /** The options before merging: what is waived for a guest must return for a member. */
  private wanted = startingOptions(this.situation());

  options = this.wanted;
  form = this.build();

  constructor() {
    this.memberContext
      .listen('member')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.build());
  }

  /** Replaces the form. A provider may hand in options of its own. */
  build(options: GuestInputOptions = this.options): GuestForm {
    if (options !== this.options) this.wanted = options;
    // The page takes the offer back once the profile is complete.
    const { showCompleteProfile } = options;
    this.options = getContextGuestInfo({ ...this.wanted, showCompleteProfile }, this.situation());
    if (this.isPhoneWaived()) this.options.phone = { ...this.options.phone, required: false };

    const setup = this.setup();
    this.form = makeGuestForm(this.options, setup);
    this.takeKeptValues(this.form, setup.start.countryCode);
    return this.form;
  }

  getGuestInfo(): GuestContactInfo {
    return readContact(this.form.value, this.options);
  }

  isShown(): boolean {
    const { name, email, phone } = this.options;
    return [name, email, phone].some((field) => field?.show);
  }

  private takeKeptValues(form: GuestForm, countryCode: string): void {
    const start = form.value;
    const restore = () => form.patchValue(this.kept.values, { emitEvent: false });
    restore();
    // One of the kept values says whether the profile has fields to restore.
    syncProfileFields(form, this.options, countryCode);
    restore();
    for (const control of Object.values(form.controls)) {
      // A check that compares two controls has seen the other one's earlier value.
      control.updateValueAndValidity({ emitEvent: false });
      if (control.value) control.markAsTouched();
    }
    form.valueChanges.subscribe((values) => this.kept.keep(values, start));
  }

  private situation(): GuestSituation {
    const { mode, store } = this.orderContext;
    const { court, brand, form } = this.context;
    return {
      way: this.cateringService.wayOf(mode),
      member: this.member,
      menu: store?.menu?.settings,
      guestInfoFields: form?.guestInfoFields,
      override: this.settings.get('guestInfoOverride', null)?.[mode ?? ''],
      notifiesPhones: listsFeature(court ?? brand, 'phone-notify'),
      settings: this.settings,
    };
  }

  private setup(): GuestFormSetup {
    const { settings, context } = this;
    const member = this.memberContext.isGuest() ? null : this.member;
    const number = member ?? {
      countryCode: this.kept.stored('countryCode') || this.member?.countryCode,
      phone: this.kept.stored('phone'),
    };
    const fullName = [member?.firstName, member?.lastName].filter(Boolean).join(' ');
    return {
      start: {
        name: member?.name?.trim() || fullName || this.kept.stored('name'),
        email: member?.email?.trim() || this.kept.stored('email'),
        ...startingNumber(context.form, number),
      },
      guestInfoFields: context.form?.guestInfoFields,
      maxCharName: settings.get('maxCharName', null),
      confirmEmail: settings.get('checkoutConfirmEmail'),
      quickRegistration: settings.get('openQuickRegFeature')
        ? { marketingDefault: settings.get('marketingDefault', true) }
        : undefined,
    };
  }

  private isPhoneWaived(): boolean {
    const isPlainGuest = this.memberContext.isGuest() && !this.platformService.isAliApp();
    const isDelivered = this.cateringService.wayOf(this.orderContext.mode) === 'delivery';
    return isPlainGuest && !isDelivered && this.settings.get('guestPhoneOptional');
  }

  private get member(): MemberRecord | null {
    return this.memberContext.member;
  }
}
