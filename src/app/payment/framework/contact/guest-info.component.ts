/*
 * Shows a guest's contact fields over a form group that is handed in, and reacts when they change.
 * The change handlers store entries through `KeptContact`, and those for phone and e-mail then let
 * `RegistrationCheck` ask about an account. Its answer comes back through the `isRegistered`
 * control of the same form. Since that form has controls for shown fields only, the code takes a
 * missing control to mean that the field is not asked for. The remaining methods give the texts,
 * the labels and the error keys of the fields.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Input,
  type OnChanges,
  type OnInit,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckFieldComponent } from '../../../shared/forms/check-field.component';
import { PhoneFieldComponent } from '../../../shared/forms/phone/phone-field.component';
import { TextFieldComponent } from '../../../shared/forms/text-field.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../ui/base.component';
import { FormTranslatePipe } from '../../../ui/pipes/form-translate.pipe';
import type { GuestField } from '../../../util/forms/form-definitions';
import { startingCallingCode } from '../../../util/phone/calling-codes';
import { errorKeyOf } from './contact-errors';
import { type GuestForm, type GuestValues, MAX_NAME_LENGTH, syncProfileFields } from './guest-form';
import type { GuestInputOptions } from './guest-options';
import { KeptContact, type StoredField } from './kept-contact';
import { RegistrationCheck } from './registration-check';

/** Draws the contact form, which the payment component around it builds and reads. */
@Component({
  selector: 'app-guest-info',
  imports: [
    CheckFieldComponent,
    IconComponent,
    PhoneFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './guest-info.component.html',
  styleUrl: './guest-info.component.scss',
  host: { '[class.hotel-flow]': 'hotelFlow' },
  hostDirectives: [UsesPatterns],
  providers: [FormTranslatePipe],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GuestInfoComponent extends BaseComponent implements OnInit, OnChanges {
  private readonly kept = inject(KeptContact);
  private readonly formTranslate = inject(FormTranslatePipe);
  /**
   * Made in a field initializer because its own fields call `inject()`, which needs an injection
   * context. The form input is not set yet at that moment, so a function is passed that reads it
   * later.
   */
  private readonly registrationCheck = new RegistrationCheck(() => this.guestInfoFormGroup);

  @Input({ required: true }) guestInfoFormGroup!: GuestForm;
  @Input({ required: true }) options!: GuestInputOptions;
  /** The card holder's name, for a guest who has not given their own. */
  @Input() guestName?: string | null;

  protected readonly maxNameLength = MAX_NAME_LENGTH;
  protected readonly hotelFlow = this.settingManager.get('guestInfoHotelFlow');
  protected readonly showFlags = this.settingManager.get('orderingCountryCodeDisplayFlag');
  private readonly showOptionalInLabel = this.settingManager.get('showOptionalInLabel');

  protected readonly allCountryCodes = this.context.form?.countryCodes ?? [];
  /**
   * An empty brand list counts as none, because its length of 0 is falsy; the guest can then
   * choose from all codes.
   */
  protected readonly countryCodes = this.context.form?.brandCountryCodes?.length
    ? this.context.form.brandCountryCodes
    : this.allCountryCodes;

  /** Never cleared: the name follows the card holder's letter by letter. */
  private needSyncGuestName = false;

  /**
   * The form input is set by now, which both calls need; in the constructor it would still be
   * undefined.
   */
  ngOnInit(): void {
    this.registrationCheck.start();
    this.needSyncGuestName = this.isNameEmpty();
  }

  /**
   * Angular calls this for the first inputs before `ngOnInit`, while `needSyncGuestName` is still
   * false, so only later changes of `guestName` reach the form. A change of another input arrives
   * without `guestName` and is passed over.
   */
  ngOnChanges({ guestName }: SimpleChanges): void {
    if (!guestName || !this.needSyncGuestName) return;
    this.guestInfoFormGroup.controls.name?.setValue(this.guestName ?? '');
    // A value set from code raises no input event, so the storing is started by hand.
    this.nameChanged();
  }

  nameChanged(): void {
    this.store('name');
    // An emptied name lets later changes of the card holder's name fill it. `||=` keeps the flag
    // once it is set; a plain assignment would end the following after the first copied letter, as
    // the name is no longer empty then.
    this.needSyncGuestName ||= this.isNameEmpty();
  }

  phoneChanged(): void {
    this.store('phone', 'countryCode');
    this.registrationCheck.entered('phone');
  }

  emailChanged(): void {
    this.store('email');
    this.registrationCheck.entered('email');
  }

  /**
   * With the box unticked this adds the four profile controls, and with it ticked it removes them
   * along with their entries. Running it again while unticked loses nothing, because `addControl`
   * leaves a control that already exists under the name in place.
   */
  completeProfileChange(): void {
    const { form, member } = this.context;
    const countryCode = startingCallingCode(form, member?.countryCode);
    syncProfileFields(this.guestInfoFormGroup, this.options, countryCode);
  }

  protected get hasFields(): boolean {
    const { name, phone, email, roomNo } = this.guestInfoFormGroup.controls;
    return !!(name || phone || email || roomNo);
  }

  /** A text of the brand's definition of the field; "" without one. */
  protected text(field: GuestField, name: 'title' | 'example' = 'title'): string {
    const { userLang } = this.context;
    return this.formTranslate.transform(this.options[field], userLang, name, 'guestInfoFields');
  }

  /** The brand's title of the field, else our own. */
  protected label(field: GuestField, ownKey: string): string {
    return this.marked(this.text(field) || this.t.instant(ownKey), field);
  }

  protected marked(label: string, field: GuestField): string {
    // The room has to be named here, because its control is required whatever its option says; by
    // the option alone it could be marked as optional.
    const isRequired = field === 'room' || this.options[field]?.required;
    if (isRequired || !this.showOptionalInLabel) return label;
    return `${label} ${this.t.instant('pay.components.guest-info.optional')}`;
  }

  protected errorKey(field: keyof GuestValues): string | null {
    // The whole form is passed because some errors sit on the group and not on a control, such as
    // `phoneInvalid2` for the profile's phone.
    return errorKeyOf(this.guestInfoFormGroup, field);
  }

  /** What belongs to the field is stored only with it. */
  private store(field: StoredField, ...belongings: StoredField[]): void {
    const { controls } = this.guestInfoFormGroup;
    if (!controls[field]?.valid) return;
    for (const name of [field, ...belongings]) this.kept.store(name, controls[name]?.value);
  }

  private isNameEmpty(): boolean {
    const { name } = this.guestInfoFormGroup.controls;
    // False also when the form has no name control, so that nothing is synchronised then.
    return !!name && !name.value;
  }
}
