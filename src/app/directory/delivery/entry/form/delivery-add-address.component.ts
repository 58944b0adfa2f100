import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../../engine/directory/directory.service';
import type { AddressWord } from '../../../../model/rules/address-text';
import { DialogFrameComponent } from '../../../../ordering';
import { LocationService } from '../../../../platform/device/location/location.service';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import type { MapMarker } from '../../../map/map-marker';
import { MapComponent } from '../../../map/map.component';
import { typedText } from '../../rules/address-texts';
import { AddressFieldsComponent } from '../kit/address-fields.component';
import { AddressSearchComponent } from '../kit/address-search.component';
import { AddressFinder } from './address-finder';
import { prefillText } from './prefill-text';

/** What the page is opened with. */
interface FormInput {
  /** A text to search for at once. */
  address?: unknown;
  /** An address to change: a saved one, or what this page has handed on before. */
  editedAddress?: DeliveryAddress | null;
}

/**
 * Takes an address in by a search, which finds the street, and a form for the door. It saves
 * nothing: the page that follows shows the address and does. On wide screens the delivery tab holds
 * this one.
 */
@Component({
  selector: 'app-delivery-add-address',
  imports: [
    AddressFieldsComponent,
    AddressSearchComponent,
    DialogFrameComponent,
    MapComponent,
    NgTemplateOutlet,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './delivery-add-address.component.html',
  styleUrl: './delivery-add-address.component.scss',
  hostDirectives: [UsesPatterns],
  host: { '[class.embedded]': 'hideHeader' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryAddAddressComponent extends BasePage implements OnInit {
  private readonly directoryService = inject(DirectoryService);
  private readonly locationService = inject(LocationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly input = this.routingService.getAuxInput() as FormInput;

  /** The page stands inside another, which has a header. */
  @Input({ transform: booleanAttribute }) hideHeader = false;
  @Input({ transform: booleanAttribute }) hideMap = false;

  protected readonly finder = new AddressFinder();
  protected readonly entry = this.finder.entry;
  protected readonly canLocate = !!this.settingManager.get('form.search', null)?.useGps;
  private resolving = Subscription.EMPTY;
  private shown?: { markers: MapMarker[]; point?: unknown };

  protected get isResolving(): boolean {
    return !this.resolving.closed;
  }

  /** Without a search by keyword there is nothing to press before the address is found. */
  protected get isSearching(): boolean {
    return !this.entry.isShown && !this.isResolving && this.finder.hasKeywords;
  }

  protected get keyword(): string {
    return this.finder.searches[0]?.control.value ?? '';
  }

  /** A new list only for a new point, since it replaces the markers. */
  protected get markers(): MapMarker[] {
    const point = this.finder.point;
    if (!this.shown || this.shown.point !== point) {
      const position = point ?? this.locationService.CURRENT_LOC;
      const yours = 'directory.pages.delivery-add-address-page.enter-your-full-address';
      const title = this.finder.full ?? this.t.instant(yours);
      this.shown = { point, markers: [{ position, title, chosen: true, symbol: 'address' }] };
    }
    return this.shown.markers;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.locationService.setDefaultLoc(this.context.brand?.country);
    const { editedAddress, address } = this.input;
    if (editedAddress) this.finder.take(editedAddress);
    else this.prefill(prefillText(address ?? this.navParams.querys['address']));
  }

  protected search(): void {
    if (this.keyword) this.finder.searchFor(this.keyword);
  }

  /** Has the back end complete the address, and goes on to the page that confirms it. */
  protected locateClicked(): void {
    const { entry, finder } = this;
    if (entry.form.invalid || this.isResolving) return;
    const { backendId, point } = finder;
    const { postal } = entry;
    const typed: DeliveryAddress = { ...entry.form.getRawValue(), postal, ...point, backendId };
    this.resolving = this.directoryService
      .getTempAddress(typed, this.context.country)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (resolved) => this.confirm(typed, resolved ?? {}),
        error: (error) => this.dialogService.showError(error),
      });
  }

  private prefill(address: string): void {
    const [first] = this.finder.searches;
    if (!address || !first) return;
    first.control.setValue(address);
    this.finder.searchFor(address);
  }

  private confirm(typed: DeliveryAddress, resolved: DeliveryAddress): void {
    const latitude = typed.lat ?? resolved.latitude;
    const longitude = typed.lng ?? resolved.longitude;
    const { region, district } = typed as Record<string, string>;
    this.directoryService.navigateToAddressConfirmPage({
      latitude,
      longitude,
      addressType: resolved.name,
      addressDetail: typedText(typed, this.t.getCurrentLang() ?? '', this.wordFor),
      addFormData: {
        ...typed,
        lat: latitude,
        lng: longitude,
        full: this.finder.full,
        neighborhood: district,
        admin1: region,
      },
      editedAddressId: this.input.editedAddress?.id,
      backendId: typed.backendId,
    });
  }

  private readonly wordFor = (part: AddressWord): string =>
    this.t.instant(`directory.pages.delivery-address-confirm-page.${part}`);
}
