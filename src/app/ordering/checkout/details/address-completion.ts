import { inject, Injectable } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { catchError, EMPTY, finalize } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { type Id, sameId } from '../../../model/id';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { textOf } from '../../../util/localized';
import {
  type AddressDetail,
  DETAIL_LENGTHS,
  DETAIL_PATTERN,
  filterDetail,
  isRequired,
} from './delivery/address-details';

function detailControl(detail: AddressDetail): FormControl<string> {
  const { required, pattern, maxLength } = Validators;
  const validators = [pattern(DETAIL_PATTERN), maxLength(DETAIL_LENGTHS[detail])];
  if (isRequired(detail)) validators.push(required);
  return new FormControl('', { nonNullable: true, validators });
}

/** The form that asks for the unit and the floor that a delivery address lacks, and for its block. */
@Injectable()
export class AddressCompletion {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryService = inject(DirectoryService);
  private readonly dialogService = inject(DialogService);
  private readonly orderManager = inject(OrderManager);

  readonly missingFieldsForm = new FormGroup({
    name: new FormControl('', { nonNullable: true }),
    block: detailControl('block'),
    unit: detailControl('unit'),
    floor: detailControl('floor'),
  });
  missingFieldsEditing = false;
  missingFieldsSaved = false;
  savingMissingFields = false;
  /** The address that was looked at last. */
  private addressId?: Id | null;

  /** The address that the form completes. */
  private get address(): DeliveryAddress | null | undefined {
    const { state, tempState } = this.directoryContext;
    return tempState.deliveryAddress ?? state?.deliveryAddress;
  }

  /** Opens the form for an address that lacks something. Runs after every price. */
  initMissingFieldsForm(): void {
    const { state } = this.directoryContext;
    if (state) state.storeId = this.orderManager.store?.id;
    const { address } = this;
    if (this.orderManager.mode !== 'delivery' || !address?.id) return;
    // What has been saved, or is being typed, outlasts another price.
    const isKnown = sameId(address.id, this.addressId);
    if (isKnown && (this.missingFieldsSaved || this.missingFieldsForm.dirty)) return;
    this.addressId = address.id;
    this.missingFieldsSaved = this.missingFieldsEditing = false;
    if (!textOf(address, 'unit') || !textOf(address, 'floor')) this.editAddressMissingFields();
  }

  editAddressMissingFields(): void {
    const { address, missingFieldsForm: form } = this;
    const names = Object.keys(form.controls);
    form.reset(Object.fromEntries(names.map((name) => [name, textOf(address, name)])));
    this.missingFieldsEditing = true;
  }

  /** An open form stops the order, unless it was saved and has not been changed since. */
  isMissingFieldsFormIncomplete(): boolean {
    return this.missingFieldsEditing && (!this.missingFieldsSaved || this.missingFieldsForm.dirty);
  }

  /** Leaves the text alone while an input method is still putting it together. */
  sanitizeMissingFieldInput(event: Event, detail: AddressDetail): void {
    if (event instanceof InputEvent) {
      // Safari before 16.4 says so by the kind of input alone.
      if (event.isComposing || event.inputType === 'insertCompositionText') return;
    }
    const typed = (event.target as HTMLInputElement).value;
    const kept = filterDetail(detail, typed);
    if (kept !== typed) this.missingFieldsForm.controls[detail].setValue(kept);
  }

  saveAddressMissingFields(): void {
    const { address, missingFieldsForm: form } = this;
    if (!address?.id || form.invalid || this.savingMissingFields) return;
    const changes = { ...form.getRawValue(), type: 'shipping', enabled: true };
    this.savingMissingFields = true;
    this.directoryService
      .editAddress({ ...address, ...changes }, address.id, 'multi')
      .pipe(finalize(() => (this.savingMissingFields = false)))
      .subscribe({
        next: () => this.keep(address, changes),
        error: () => this.dialogService.showAlert('', 'Failed to save address details'),
      });
  }

  private keep(saved: DeliveryAddress, changes: DeliveryAddress): void {
    this.missingFieldsSaved = true;
    this.missingFieldsEditing = false;
    this.missingFieldsForm.markAsPristine();

    const context = this.directoryContext;
    const { state, tempState } = context;
    if (sameId(state?.deliveryAddress?.id, saved.id)) tempState.deliveryAddress ??= { ...saved };
    // The guest may have chosen another address meanwhile, with a door of its own.
    for (const { deliveryAddress: chosen } of [tempState, state ?? {}]) {
      if (chosen && sameId(chosen.id, saved.id)) Object.assign(chosen, changes);
    }
    context.savedMissingFieldsAddressId = saved.id ?? null;
    void context.save();
    // The list of saved addresses is cached, and would go on showing the old details.
    this.directoryService
      .getSavedAddress(false)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}
