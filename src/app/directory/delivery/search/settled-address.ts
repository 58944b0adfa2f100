import { DestroyRef, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, map, type Observable, of, Subscription, switchMap, tap } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { type SearchHost, type StoreChoice, StoreSearch } from './store-search';

/**
 * The last step of the pages that take an address in: they save it and go on to who delivers there.
 * What comes next opens in their place. Make one where `inject()` works.
 */
export class SettledAddress implements SearchHost {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryService = inject(DirectoryService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly t = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly search = new StoreSearch(this);
  private saving = Subscription.EMPTY;

  readonly isList = false;

  /** From the press until the search has ended. */
  get inProgress(): boolean {
    return !this.saving.closed || this.search.inProgress;
  }

  /** With the id of a saved address, that one is changed. `onSaved` hears of the record at once. */
  saveAndGoOn(
    address: DeliveryAddress,
    editedId?: DeliveryAddress['id'],
    onSaved?: (saved: DeliveryAddress) => void,
  ): void {
    if (this.inProgress) return;
    const { directoryService } = this;
    const change: Observable<DeliveryAddress | null> = editedId
      ? directoryService.editAddress(address, editedId)
      : directoryService.saveAddress(address);
    this.saving = change
      .pipe(
        map((saved) => saved ?? this.failForLackOfRecord()),
        tap(onSaved),
        switchMap((saved) => this.refreshList().pipe(map(() => saved))),
      )
      .subscribe({
        // A guest who has left the page keeps the address, and is not led on.
        next: (saved) => this.destroyRef.destroyed || this.goOn(saved, true),
        error: (error) => this.dialogService.showError(error),
      });
  }

  goOn(address: DeliveryAddress, saveAddressFlag: boolean): void {
    if (this.directoryContext.isCatering()) this.search.cateringAddressConfirm(address);
    else this.search.searchAvailableStoresAndNavigate(address, saveAddressFlag);
  }

  /** The directory shows the choice, on its delivery tab. */
  async loadAvailableStores(choice: StoreChoice): Promise<void> {
    this.routingService.navigateCloseAllModal();
    await wait(DELAYS.storeChoiceAfterAddress);
    await this.routingService.historySettled();
    const { mode } = this.directoryContext.tempState;
    this.directoryService.navigateToDirectoryLandingPage(mode, choice);
  }

  addressRefused(): void {
    this.routingService.navigateModal('directory/delivery/add-address');
  }

  /** For the screens that list the addresses. Without an answer the address is saved all the same. */
  private refreshList(): Observable<unknown> {
    return this.directoryService.getSavedAddress(false).pipe(catchError(() => of(null)));
  }

  private failForLackOfRecord(): never {
    throw { error: this.t.instant('byod.dialogs.address-details-dialog.not-saved') };
  }
}
