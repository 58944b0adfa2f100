/*
 * Asks for the missing parts of the delivery address in the directory state and stores the
 * completed address with the order. The fields to ask and their controls are worked out once, on
 * creation. Confirming merges the typed values into the address, sends it to the back end, reloads
 * the saved addresses, and only then selects the answer as the order's address and closes all
 * dialogs. A failure on the way shows an error and leaves the dialog open.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, type Observable, switchMap, throwError } from 'rxjs';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../../core/context/directory/directory-context-manager';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { OrderContext } from '../../../../core/context/order/order-context';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import { HistorySteps } from '../../../../platform/navigation/history/history-steps';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import { textOf } from '../../../../util/localized';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { type AddressField, addressSettings, compileFormValue, getFields } from './address-fields';

/** Asks for what the delivery address lacks, saves it, and makes it the order's address. */
@Component({
  selector: 'app-address-details',
  imports: [DialogFrameComponent, FormTranslatePipe, ReactiveFormsModule, TranslatePipe],
  hostDirectives: [UsesPatterns],
  templateUrl: './address-details.component.html',
  styles: '.label { justify-content: center; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressDetailsComponent extends BasePage {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);
  private readonly orderContext = inject(OrderContext);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The initialisers below build on each other, so their order matters: address and settings, then
   * fields, then form. Without an address the empty record makes every required field count as
   * lacking.
   */
  private readonly address: DeliveryAddress = this.directoryContext.state?.deliveryAddress ?? {};
  private readonly settings = addressSettings(this.settingManager.get('form.addressFields', []));

  /**
   * True if at least two auxiliary levels are open; an unknown depth counts as none.
   */
  protected readonly liesOnAnother = (inject(HistorySteps).state.auxDepth ?? 0) > 1;
  protected readonly fields = getFields(this.settings, this.address);
  /**
   * Controls are keyed by the field's name, because compileFormValue looks typed values up by it.
   * A field that was not asked has no control and keeps the value of the address: unit "8B" stays
   * while floor "9" is typed.
   */
  protected readonly form = new FormRecord(
    Object.fromEntries(this.fields.map((field) => [field.name, this.controlOf(field)])),
  );
  protected confirmInProgress = false;

  /** An empty field does not stop it: the checkout asks again where the brand insists. */
  protected onConfirm(): void {
    // Ignores a second press while a save is under way, so one address is not sent twice.
    if (this.confirmInProgress) return;
    const record = compileFormValue(this.settings, this.address, this.form.value);
    this.confirmInProgress = true;
    // The flag stays set until the list is reloaded as well, since switchMap makes that part of
    // the same stream. finalize clears it after success, after an error and when the dialog is
    // destroyed.
    this.directoryService
      .editAddress(record, this.address.id ?? '')
      .pipe(
        switchMap((saved) => this.afterSaving(saved)),
        finalize(() => (this.confirmInProgress = false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (saved) => this.select(saved),
        error: (error) => this.dialogService.showError(error),
      });
  }

  /**
   * Starts from what the address holds, so a note saved earlier can be edited. The note is asked
   * even when it is filled.
   */
  private controlOf({ name, required }: AddressField): FormControl<string> {
    const validators = required ? Validators.required : null;
    return new FormControl(textOf(this.address, name), { nonNullable: true, validators });
  }

  /** Other screens keep the list of addresses, which now is out of date. */
  private afterSaving(saved: DeliveryAddress | null): Observable<DeliveryAddress> {
    // The reloaded list itself is dropped, but it is waited for: if loading fails, the guest sees
    // an error although the address was saved.
    if (saved?.id) return this.directoryService.getSavedAddress(false).pipe(map(() => saved));
    const error = this.t.instant('byod.dialogs.address-details-dialog.not-saved');
    // Ends in the error handler of onConfirm, like a failed request.
    return throwError(() => ({ error }));
  }

  private select(address: DeliveryAddress): void {
    const { directoryContext: context, directoryContextManager: manager } = this;
    // Taken before the steps below confirm the state as a delivery.
    const isCatering = context.state?.mode === context.CATERING;
    // What the guest has only looked at, another store or time, is not to be confirmed with it.
    context.cloneStateToTemp();
    // Only a delivery keeps its address when it is confirmed, so catering goes by way of one.
    manager.setSelectedMode(context.DELIVERY);
    manager.setSelectedDeliveryAddress(address);
    // Both the id and the record come from the order's store, so the address is confirmed for the
    // store being ordered from.
    manager.setSelectedStoreId(this.orderContext.store);
    manager.setSelectedStore(this.orderContext.store);
    manager.setFinalState();
    // Puts catering back and saves the state again. A catering order for 06/01/26 12:00 thus keeps
    // its mode and its time and gains the address. The save is not waited for.
    if (isCatering && context.state) {
      context.state.mode = context.CATERING;
      void context.save();
    }
    this.routingService.navigateCloseAllModal();
  }
}
