/*
 * Shows a member's data in one form that is locked for reading and rebuilt unlocked for editing.
 * Each change of mode makes a new form from the current context, so whatever was typed into the
 * old one is gone. The page also keeps the member it began with, and compares the ids of later
 * arrivals against it to decide between starting over, refreshing and leaving the form alone. A
 * save collects the changes, hands them to the saver and returns to reading on success; on failure
 * the form stays.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { sameId } from '../../../../model/id';
import { SwitchFieldComponent } from '../../../../shared/forms/switch-field.component';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';
import { MembershipHubComponent } from '../../../../shared/member/hub/membership-hub.component';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../../shared/page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { readFailure } from '../../../../ui/failure';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';
import type { RegField } from '../../../../util/forms/form-definitions';
import { BirthdayFieldComponent } from '../../../signin/kit/configured/birthday-field.component';
import { ConfiguredFieldsComponent } from '../../../signin/kit/configured/configured-fields.component';
import { showErrors } from '../../../signin/kit/configured/one-time-fields';
import { errorTextOf } from '../../../signin/kit/fields/field-errors';
import { ShowsFirstError } from '../../../signin/kit/fields/shows-first-error.directive';
import { ProfileSaver } from '../../../signin/kit/profile/profile-saver';
import { AccountDeletion } from '../account-deletion';
import { profileFields } from '../edit/profile-fields';
import { changesOf, makeProfileForm, type ProfileForm } from '../edit/profile-form';
import { PartnerCardComponent } from '../partner-card.component';

/**
 * With this status the answer's own text is shown under a title about the card, instead of the
 * general error.
 */
const REFUSED_CARD = 422;
/**
 * The keys are the names of validator errors, the values are translation keys. Both the check
 * before a save and the text at a field use this table, so an error missing here neither stops a
 * save nor shows a text.
 */
const NAME_ERRORS = {
  required: 'crm.login.require',
  nameformat: 'crm.login.login-page.name-format-invalid',
};

/** The member's data, to read and, after a tap on "Edit", to change. */
@Component({
  selector: 'app-preview-profile-page',
  imports: [
    BirthdayFieldComponent,
    ConfiguredFieldsComponent,
    ContainerLayoutComponent,
    FormTranslatePipe,
    IconComponent,
    LocaleStringPipe,
    MembershipHubComponent,
    NavBarComponent,
    PartnerCardComponent,
    ShowsFirstError,
    SubBarComponent,
    SwitchFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './preview-profile-page.component.html',
  styleUrl: './preview-profile-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PreviewProfilePageComponent extends CrmBasePage {
  private readonly bottomSheet = inject(MatBottomSheet);
  protected readonly deletion = inject(AccountDeletion);
  private readonly saver = inject(ProfileSaver);

  /**
   * Copies made for one member. Building a form marks empty locked fields in them as editable, and
   * that mark lasts until beginAnew() makes new copies: a last name filled in and saved can be
   * corrected without reopening the page.
   */
  protected editFields: RegField[] = [];
  protected isEditMode = false;
  /** Of the partner's card. */
  protected expandPanel = false;

  /**
   * Replaced as a whole by generateForm(), so a reference to it or its controls must not be kept
   * across a change of mode.
   */
  protected editForm!: ProfileForm;

  /**
   * The first form is made before the subscription, since the listener compares against
   * this.member, which beginAnew() sets.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.beginAnew();
    this.context
      .listen('member')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((member) => {
        // Without a member there is nothing to show, so the last form stays as it is.
        if (!member) return;
        // What is being typed stays, but never for somebody else who has signed in here.
        if (!sameId(member.id, this.member?.id)) this.beginAnew();
        else if (!this.isEditMode) this.generateForm();
      });
  }

  /**
   * Read from the context each time, not from the member kept by the page, so it follows a card
   * that was just linked or unlinked.
   */
  protected get linkedCard(): string | undefined {
    return this.context.member?.extra?.kavriloCardNo;
  }

  /**
   * A form need not have both names; a missing control counts as having no error.
   */
  private get hasWrongName(): boolean {
    return ['firstName', 'lastName'].some((name) => {
      const control = this.editForm.fields.get(name);
      return Object.keys(NAME_ERRORS).some((error) => control?.hasError(error));
    });
  }

  protected nameErrorOf({ name }: RegField): string | null {
    return errorTextOf(this.editForm.fields.get(name), NAME_ERRORS);
  }

  protected getButtonText(): string {
    return this.isEditMode
      ? 'crm.membership.edit-profile.save'
      : 'crm.membership.preview-profile-page.edit';
  }

  /**
   * One button serves both modes: the first tap unlocks the form, the next one saves it.
   */
  protected submitAction(): void {
    if (!this.isEditMode) return this.toEditMode();
    // On a wide screen the back end judges the names.
    const isRefused = this.hasWrongName && !this.platformService.isDesktop();
    if (isRefused) showErrors(this.editForm.fields);
    else this.save();
  }

  /**
   * Without this check a second call would build a new form and lose what has been typed.
   */
  protected toEditMode(): void {
    if (this.isEditMode) return;
    this.isEditMode = true;
    this.generateForm();
  }

  /** Nothing that was typed stays, or it would pass as saved. */
  protected toReadOnlyMode(): void {
    // The mode must be set before the form is made, because generateForm() reads it to lock the
    // controls.
    this.isEditMode = false;
    this.expandPanel = false;
    this.generateForm();
  }

  protected goChangeEmail(): void {
    this.toReadOnlyMode();
    if (this.platformService.isDesktop()) {
      const path = `auth/login/brand/${this.context.brandId}/changeEmail`;
      return this.coreRoutingService.navigateModal(path);
    }
    // The sheet waits for the delay, and leaving the page in that time cancels it.
    timer(DELAYS.changeEmailSheet)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(async () => {
        // Loaded only when needed, so the page does not carry the code of the email change from
        // the start.
        const { ChangeEmailPageComponent } =
          await import('../../../signin/email/change-email-page.component');
        this.bottomSheet.open(ChangeEmailPageComponent);
      });
  }

  protected goReset(): void {
    const { brandId } = this.context;
    const { email, countryCode, phone } = this.member ?? {};
    const path = this.platformService.isApp()
      ? `app/reset/brand/${brandId}`
      : `crm/brand/${brandId}/membership/reset`;
    // The contact data travel in the navigation state, which keeps them out of the address.
    this.coreRoutingService.navigate(path, {
      queryParams: { back: true, defaultStage: 2 },
      state: { email, countryCode, phone },
    });
  }

  /** A number that nobody sees any more must not go out with the next save. */
  protected panelExpand(): void {
    // The order matters: toEditMode() may replace the form, so the number is reset afterwards, on
    // the form that is then in use. Closing with "123" typed and no linked card puts null back;
    // with a linked card, its number returns.
    this.expandPanel = !this.expandPanel;
    this.toEditMode();
    if (!this.expandPanel) this.editForm.kavriloCardNo.setValue(this.linkedCard ?? null);
  }

  /**
   * An empty text goes out as the card's number. The save carries the form's other changes too, so
   * editing ends here as well if it succeeds.
   */
  protected unlinkKavrilo(): void {
    this.editForm.kavriloCardNo.setValue('');
    this.save();
  }

  protected save(): void {
    // A day such as 31 February still gives a time, so it has to be stopped here. A disabled
    // birthday has no errors and never blocks a save.
    if (this.editForm.birthday.hasError('noSuchDay')) return;
    this.expandPanel = false;
    this.saver
      .save(changesOf(this.editFields, this.editForm), this.destroyRef, (error) =>
        this.refused(error),
      )
      .subscribe(() => this.toReadOnlyMode());
  }

  /**
   * The fields must be ready before toReadOnlyMode(), which builds the form from them.
   */
  private beginAnew(): void {
    this.member = this.context.member;
    this.membership = this.member?.membership;
    this.editFields = profileFields(this.context, ['referralCode']);
    this.toReadOnlyMode();
  }

  /** Takes the member's data as they are now. */
  private generateForm(): void {
    // If the page began without a birthday and 5 and 7 were saved, the new form shows them but its
    // birthday can still be opened for editing.
    const { isEditMode } = this;
    // Of the member as the page found them, who can so mend a slip before leaving it.
    const lacksBirthday = !this.membership?.bmonth || !this.membership.bday;
    this.editForm = makeProfileForm(this.editFields, this.context, { isEditMode, lacksBirthday });
  }

  /**
   * Undoes what save() and unlinkKavrilo() did ahead of the answer. After a failed unlinking the
   * empty text gives way to the linked number; with no linked card, a typed number opens the panel
   * again, and an empty one leaves it closed.
   */
  private refused(error: unknown): void {
    const { status, text } = readFailure(error);
    if (status === REFUSED_CARD) {
      this.showAlert(this.t.instant('byod.components.kavrilo-cart.kavrilo-bind-fail'), text);
    } else {
      this.showError(error);
    }
    // A linked card is still linked, and a typed number still waits.
    if (this.linkedCard) this.editForm.kavriloCardNo.setValue(this.linkedCard);
    else this.expandPanel = !!this.editForm.kavriloCardNo.value;
  }
}
