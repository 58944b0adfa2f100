import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Subscription, switchMap } from 'rxjs';
import { DirectoryContextManager } from '../../../../core/context/directory/directory-context-manager';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { MainContext } from '../../../../core/context/main-context';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import type { MapPosition } from '../../../../platform/device/location/location.service';
import { BlockedLocationAlertDialogComponent } from '../../../../shared/dialogs/blocked-location-alert-dialog.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { pointOf } from '../../rules/address-fields';
import { FORM_RULES } from '../../rules/entry-rules';
import { AddressEntry, type FoundPlace } from '../kit/address-entry';
import type { SearchKind, Suggestions } from '../kit/address-search.component';
import { lookUpPostal } from '../kit/look-up-postal';
import { TypedSearch } from '../kit/typed-search';

/** Searches fill these. The guest sees one only when it must be filled and a search could not. */
const FILLED_BY_SEARCH = ['street', 'streetNo', 'district', 'region'];

/**
 * Finds the address that the form takes in, and fills it: by keyword, place, postal code or where the
 * guest stands. Make one where `inject()` works.
 */
export class AddressFinder {
  private readonly context = inject(MainContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);
  private readonly dialogService = inject(DialogService);
  private readonly t = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly entry = new AddressEntry(FORM_RULES);
  readonly searches = this.entry.searches
    .filter(({ name }) => name !== FORM_RULES.unasked)
    .map((field) => ({
      field,
      kind: this.kindOf(field.name, field.input),
      control: this.entry.searchForm.controls[field.name],
    }));

  /** Where the address is, and what its source calls it. */
  point?: MapPosition;
  backendId?: DeliveryAddress['backendId'];
  full?: string;
  /** Nothing while the list is closed. */
  suggestions: Suggestions | null = null;

  private readonly keywords = new TypedSearch<DeliveryAddress[]>({
    ask: (keyword) => {
      this.suggestions = 'loading';
      return this.directoryService.getTempAddressUsingKeyword({ keyword });
    },
    answered: (addresses) => (this.suggestions = addresses ?? []),
    failed: () => this.tellInvalid(),
  });
  private readonly postalCodes = lookUpPostal((address) => this.take(address));
  private locating = Subscription.EMPTY;
  private hasMissedPosition = false;

  get inProgress(): boolean {
    return this.keywords.inProgress || !this.locating.closed;
  }

  /** Whether there is something to press a search button for: places come while one types. */
  get hasKeywords(): boolean {
    return this.searches.some(({ kind }) => kind === 'keyword');
  }

  /** The fields that the guest sees. */
  get fields() {
    const { fields, wrong } = this.entry;
    return fields.filter(
      (field) =>
        field.name !== FORM_RULES.unasked &&
        (!FILLED_BY_SEARCH.includes(field.name) || wrong.includes(field)),
    );
  }

  /** For the text that was searched for last, only the list opens again. */
  searchFor(keyword: string): void {
    if (Array.isArray(this.suggestions)) this.suggestions = [...this.suggestions];
    if (this.hasKeywords) this.keywords.push(keyword);
  }

  /** The text in the box is another one now. */
  retyped(): void {
    this.keywords.forget();
    this.suggestions = null;
  }

  postalTyped(digits: string): void {
    this.postalCodes.push(digits);
  }

  /** Takes a suggestion, the answer to a postal code, or an address that is to be changed. */
  take(address: DeliveryAddress): void {
    this.point = pointOf(address);
    this.backendId = address.backendId;
    this.full = address.full;
    this.entry.fillFromRecord(address);
    this.showLacking();
  }

  takePlace(place: FoundPlace): void {
    this.point = place.geometry?.location?.toJSON();
    this.backendId = undefined;
    this.full = place.formatted_address;
    this.entry.fillFromPlace(place);
    this.showLacking();
  }

  /** Forgets what was found, so that the same text can be searched for again. */
  clear(): void {
    this.keywords.forget();
    this.postalCodes.forget();
    this.locating.unsubscribe();
    this.suggestions = null;
    this.point = this.backendId = this.full = undefined;
    this.entry.clear();
  }

  /** Searches for what lies nearest to the guest. */
  searchHere(): void {
    this.clear();
    this.locating = this.directoryContextManager
      .getPosition()
      .pipe(
        switchMap((position) => {
          if (!position) return this.missPosition();
          const { longitude, latitude } = position;
          return this.directoryService.getTempAddressUsingLongLat(longitude, latitude);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (addresses) => this.searchNear(addresses?.[0]),
        error: (error) => this.dialogService.showError(error),
      });
  }

  private searchNear(address: DeliveryAddress | undefined): void {
    if (!address) return;
    const keyword = address.building || address.street;
    if (!this.hasKeywords) return this.take(address);
    if (!keyword) return;
    this.searches[0].control.setValue(keyword);
    this.searchFor(keyword);
  }

  /** Once may be bad luck. The second time the guest hears what to do about it. */
  private missPosition() {
    if (this.hasMissedPosition) {
      this.dialogService.openComponent(BlockedLocationAlertDialogComponent);
    }
    this.hasMissedPosition = true;
    return EMPTY;
  }

  private tellInvalid(): void {
    this.suggestions = null;
    this.dialogService.showAlert(
      this.t.instant('error-codes.address-invalid.title'),
      this.t.instant('error-codes.address-invalid.message'),
    );
  }

  private showLacking(): void {
    const { entry } = this;
    this.suggestions = null;
    entry.check(entry.fields.filter(({ name }) => FILLED_BY_SEARCH.includes(name)));
  }

  private kindOf(name: string, input?: string): SearchKind {
    if (name === 'postal') return 'postal';
    const usesMap = input === 'gmap' && this.context.form?.['useGmapAddressAutofill'];
    return usesMap ? 'place' : 'keyword';
  }
}
