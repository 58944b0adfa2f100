/*
 * Keeps the saved addresses of a session and switches between two views: the addresses, and the
 * stores that deliver to the chosen one. On start it takes over a store choice handed in by the
 * opener, if there is one, and loads the addresses behind it. A tap goes to the shared store
 * search, which either leads on to ordering by itself or calls back here with stores or a refusal.
 * The selected address is held both here and in the directory context, and the two are set and
 * cleared together.
 */
import { DestroyRef, Directive, EventEmitter, inject, type OnInit, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { sameId } from '../../../model/id';
import type { AddressWord } from '../../../model/rules/address-text';
import type { Store } from '../../../model/store/store';
import {
  type DeleteAddressAnswer,
  DeleteAddressConfirmationDialogComponent,
} from '../../../shared/dialogs/address/delete-address-confirmation-dialog.component';
import { DeliveryNotAvailableAlertDialogComponent } from '../../../shared/dialogs/address/delivery-not-available-alert-dialog.component';
import { BasePage } from '../../../ui/base-page';
import { offeredStores } from '../search/store-pick';
import { type SearchHost, type StoreChoice, StoreSearch } from '../search/store-search';

/**
 * A list of the saved addresses. A tap on one finds who delivers there; where several stores do, they
 * take the list's place. Each screen has a view of its own, put together from the same two parts.
 */
@Directive()
export abstract class AddressListBase extends BasePage implements OnInit, SearchHost {
  /**
   * These injected fields stand first because later initializers, such as that of `viewMode`,
   * already read them.
   */
  protected readonly directoryContext = inject(DirectoryContext);
  protected readonly directoryContextManager = inject(DirectoryContextManager);
  protected readonly directoryService = inject(DirectoryService);
  private readonly destroyRef = inject(DestroyRef);

  /** How many addresses are saved, after every load. */
  @Output() readonly totalSavedAddress = new EventEmitter<number>();

  readonly isList = true;
  /**
   * Made in a field initializer, where `inject()` works. The search merely keeps the reference to
   * this half-built object and calls it when a search runs.
   */
  protected readonly search = new StoreSearch(this);
  /**
   * `Subscription.EMPTY` is closed, so nothing counts as in progress before the first load.
   */
  private loading = Subscription.EMPTY;
  /** An empty list means something only then. */
  protected hasLoaded = false;

  /** How many rows show before the guest asks for all. */
  abstract get defaultTotalDisplay(): number;
  savedAddresses: DeliveryAddress[] = [];
  showAllMode = false;
  /** The address whose stores are being chosen from. */
  selectedAddress: DeliveryAddress | null = null;
  availableStores: Store[] = [];
  viewMode = this.directoryContext.VIEW_MODE_SELECT_DELIVERY_ADDRESS;

  get inProgress(): boolean {
    return !this.loading.closed || this.search.inProgress;
  }

  get displayAddresses(): DeliveryAddress[] {
    return this.savedAddresses.slice(0, this.showAllMode ? undefined : this.defaultTotalDisplay);
  }

  /**
   * Does not depend on `showAllMode`, so it holds while all rows show as well. With a default of
   * 3, four addresses give true and three give false.
   */
  get hasMoreThanFirst(): boolean {
    return this.savedAddresses.length > this.defaultTotalDisplay;
  }

  get isChoosingStore(): boolean {
    return this.viewMode === this.directoryContext.VIEW_MODE_SELECT_STORE;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const choice = this.takeStoreChoice();
    if (choice) this.loadAvailableStores(choice);
    else this.backToSelectStore();

    // Without a session nothing is loaded, and the empty list is final at once.
    const sessionId = this.configService.getSessionId();
    this.hasLoaded = !sessionId;
    if (!sessionId) return;
    // A cached list is accepted only if the session id is the one noted last. For another id, the
    // new one is noted and the list is fetched afresh, so that no addresses of an earlier session
    // appear.
    const isKnown = sessionId === this.directoryContext.lastSid;
    if (!isKnown) this.directoryContextManager.updateLastSid();
    this.loadSavedAddress(isKnown);
  }

  loadSavedAddress(useCache = true): void {
    // Drops a load still under way, so its late answer cannot overwrite the newer one.
    this.loading.unsubscribe();
    this.loading = this.directoryService
      .getSavedAddress(useCache)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (addresses) => this.listLoaded(withoutDoubles(addresses)),
        error: (error) => this.dialogService.showError(error),
      });
  }

  addressClicked(address: DeliveryAddress): void {
    if (this.directoryContext.isCatering()) this.search.cateringAddressConfirm(address);
    else this.search.searchAvailableStoresAndNavigate(address, false);
  }

  addNewAddressClicked(): void {
    this.directoryService.navigateToAddAddressPage({ hideHeader: true });
  }

  /** The dialog deletes it, and says why where that fails. */
  onDeleteAddress(address: DeliveryAddress): void {
    this.dialogService
      .openComponent<unknown, DeleteAddressAnswer>(DeleteAddressConfirmationDialogComponent, {
        address,
      })
      .afterClosed()
      .subscribe((answer) => {
        // Covers a dismissed dialog too, where the answer may be undefined; the list then stays as
        // it is.
        if (answer?.action !== 'removeSuccess') return;
        this.savedAddresses = this.savedAddresses.filter(({ id }) => !sameId(id, address.id));
      });
  }

  showAllClicked(): void {
    this.showAllMode = true;
  }

  showLessClicked(): void {
    this.showAllMode = false;
  }

  loadAvailableStores({ address, availableStores, saveAddressFlag }: StoreChoice): void {
    // Needed here although the search sets the mode as well: a choice handed in on start reaches
    // this method without a search by this object, and another mode would drop the address on
    // confirming.
    this.directoryContextManager.setSelectedMode(this.directoryContext.DELIVERY);
    this.directoryContextManager.setSelectedDeliveryAddress(address);
    this.selectedAddress = address;
    // Cut to the brand's quantity while its selection is unset: with 3 to show, five answers leave
    // three. A food court or a set selection keeps them all.
    this.availableStores = offeredStores(this.search.settings, availableStores, !!this.court);
    if (availableStores.length) {
      this.analyticsService.trackViewLocationList();
      this.viewMode = this.directoryContext.VIEW_MODE_SELECT_STORE;
      return;
    }
    // The addresses return before the alert opens, and the selected address is let go once it
    // closes.
    this.backToSelectStore();
    this.dialogService
      .openComponent(DeliveryNotAvailableAlertDialogComponent, {
        showAddedAddress: saveAddressFlag,
      })
      .afterClosed()
      .subscribe(() => this.clearSelectedAddress());
  }

  /**
   * Comes after the search's own alert has closed. No stores were shown for this address, so the
   * view needs no change.
   */
  addressRefused(): void {
    this.clearSelectedAddress();
  }

  clearSelectedAddress(): void {
    this.selectedAddress = null;
    this.directoryContextManager.setSelectedDeliveryAddress(null);
  }

  /** Back to the addresses. */
  backToSelectStore(): void {
    this.viewMode = this.directoryContext.VIEW_MODE_SELECT_DELIVERY_ADDRESS;
  }

  protected listLoaded(addresses: DeliveryAddress[]): void {
    this.savedAddresses = addresses;
    this.hasLoaded = true;
    this.totalSavedAddress.emit(addresses.length);
  }

  /**
   * An arrow function keeps `this` when it is passed on as the word lookup of the address texts.
   */
  protected readonly wordFor = (part: AddressWord): string =>
    this.t.instant(`directory.pages.delivery-address-confirm-page.${part}`);

  /** What the host was opened with, once: whoever returns to the list wants to see the addresses. */
  private takeStoreChoice(): StoreChoice | null {
    const input = this.routingService.getAuxInput() as Partial<StoreChoice>;
    const { address, availableStores = [], saveAddressFlag = false } = input;
    // A text in place of the address record is no choice, and the list opens normally.
    if (!address || typeof address === 'string') return null;
    // Changes the input object itself, so that a later start with the same object finds no address
    // and returns null.
    delete input.address;
    return { address, availableStores, saveAddressFlag };
  }
}

/** The address of the last delivery stands first, and again among the others. */
function withoutDoubles(addresses: DeliveryAddress[]): DeliveryAddress[] {
  // Just an explicit false removes an address; one without `enabled` stays.
  const [first, ...others] = addresses.filter(({ enabled }) => enabled !== false);
  // Unless the first one carries `lastDelivered`, it is an ordinary entry and nothing is looked
  // for twice.
  if (!first?.lastDelivered) return first ? [first, ...others] : [];
  // An entry with a `lastDelivered` of its own is kept even if the id matches. If 7 leads with
  // that mark, followed by a plain 7 and 9, the result is 7 and 9.
  const isDouble = ({ id, lastDelivered }: DeliveryAddress) =>
    !lastDelivered && sameId(id, first.id);
  return [first, ...others.filter((address) => !isDouble(address))];
}
