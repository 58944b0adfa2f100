/*
 * Takes in a new delivery address in one or two steps and puts it to the back end. With a postal
 * search field in the settings, the first submit looks the code up, fills the entry from the
 * answer and moves on to the address stage; without one the form starts at that stage. The submit
 * there checks the entry, and newAddress shapes its raw values for saving. Both requests run
 * through one helper, which raises the overlay and hands on an answer only when there is one.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, type Observable } from 'rxjs';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import { AddressEntry } from '../../../delivery/entry/kit/address-entry';
import { AddressFieldComponent } from '../../../delivery/entry/kit/address-field.component';
import { AddressFieldsComponent } from '../../../delivery/entry/kit/address-fields.component';
import { searchFields } from '../../../delivery/rules/address-fields';
import { LOCATOR_RULES } from '../../../delivery/rules/entry-rules';
import { newAddress } from './new-address';

const LOOKUP = 0;
const ADDRESS = 1;

/** Takes in a new address: by its postal code first, where the brand lets guests search by that. */
@Component({
  selector: 'app-store-add-address',
  imports: [
    AddressFieldComponent,
    AddressFieldsComponent,
    FormTranslatePipe,
    IconComponent,
    TranslatePipe,
  ],
  templateUrl: './store-add-address.component.html',
  styleUrl: './store-add-address.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreAddAddressComponent extends CrmBasePage {
  private readonly directoryService = inject(DirectoryService);

  /** Leads back to the list of addresses. */
  @Output() readonly modeSelected = new EventEmitter<'delivery'>();

  /**
   * Has to stand above the fields below: initialisers run in order, and the postal field, the
   * entry and the first stage derive from it.
   */
  private readonly settings = this.context.form?.addressFields;
  /** The other searches go by the map, which the locator does not have. */
  protected readonly postalField = searchFields(this.settings ?? [])
    .filter(({ name }) => name === 'postal')
    .map((field) => ({ ...field, input: 'tel', required: true, editable: true }))[0];
  protected readonly postal = new FormControl('', {
    nonNullable: true,
    validators: Validators.required,
  });
  /** The code that was looked up stands among the parts of the address, and stays as it is. */
  protected readonly entry = new AddressEntry(
    LOCATOR_RULES,
    this.postalField
      ? [{ ...this.postalField, autofill: false, required: false, editable: false }]
      : [],
    (field) => ({ ...field, regex: null }),
  );
  /**
   * An empty list of settings still counts as a form; only a missing one brings up the alert in
   * ngOnInit.
   */
  protected readonly hasForm = !!this.settings;
  stage = this.postalField ? LOOKUP : ADDRESS;

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.hasForm) return;
    const message = 'server return date not exsit form including addressFields to create the form';
    this.showAlert('', message);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Leaving cuts off a running request, whose own callback then no longer lowers the overlay.
    this.superloading(false);
  }

  protected get postalError(): string | null {
    // lookUp marks the control as touched, so an empty submit shows the message even if the guest
    // never entered the field.
    return this.postal.touched && this.postal.invalid ? `${LOCATOR_RULES.messages}required` : null;
  }

  protected keepDigits(): void {
    const digits = this.postal.value.replace(/\D/g, '');
    // "12a 34" becomes "1234". A value of digits alone is not set again, which spares a needless
    // change event.
    if (digits !== this.postal.value) this.postal.setValue(digits);
  }

  protected submit(event: Event): void {
    // Keeps the browser from sending the form itself and loading the page anew.
    event.preventDefault();
    if (this.stage === LOOKUP) this.lookUp();
    else if (this.entry.check()) this.save();
  }

  private lookUp(): void {
    this.postal.markAsTouched();
    const postal = this.postal.value;
    if (!postal) return;
    this.ask(this.directoryService.getTempAddress({ postal }, this.country), (address) => {
      this.entry.fillFromRecord(address);
      this.stage = ADDRESS;
    });
  }

  private save(): void {
    // The raw value also holds controls that are disabled, which the plain value would leave out.
    const address = newAddress(this.entry.form.getRawValue(), this.country);
    const saved = this.dataService.putWithParams<DeliveryAddress | null>(
      '/api/v1/store/address.json',
      address,
    );
    // finalize runs on success, on failure and when the page is left, so forgetAddresses is called
    // however the request ends.
    this.ask(saved.pipe(finalize(() => this.directoryService.forgetAddresses())), () => {
      this.showToast(this.t.instant('dialog.address-dialog.address-added'));
      this.modeSelected.emit('delivery');
    });
  }

  private get country(): string {
    return this.context.country || 'HK';
  }

  private ask(
    request: Observable<DeliveryAddress | null>,
    take: (address: DeliveryAddress) => void,
  ): void {
    this.superloading(true);
    // The destroyRef is handed over because this runs outside an injection context, where
    // takeUntilDestroyed cannot find one itself.
    request.pipe(takeUntilDestroyed(this.destroyRef)).subscribe({
      next: (address) => {
        this.superloading(false);
        if (address) take(address);
      },
      error: (error: unknown) => this.showError(error),
    });
  }
}
