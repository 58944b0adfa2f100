/*
 * An address gets in here as one handed over for editing, as a picked place, by its postal code,
 * or from a point, be it the device's or the one beneath the pin. Each way fills the same entry
 * and, where a point is known, moves the map there. A bare point is first turned into a place by
 * the geocoder and then goes the way of a picked one. Confirming joins the checked entry with the
 * agreed point of the pin and hands both over to be saved.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { DialogFrameComponent } from '../../../../ordering';
import {
  LocationService,
  type MapPosition,
} from '../../../../platform/device/location/location.service';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { MapScriptService } from '../../../map/map-script.service';
import { MapComponent } from '../../../map/map.component';
import { pointOf } from '../../rules/address-fields';
import { PIN_RULES } from '../../rules/entry-rules';
import { SettledAddress } from '../../search/settled-address';
import { AddressEntry, type FoundPlace } from '../kit/address-entry';
import { AddressFieldsComponent } from '../kit/address-fields.component';
import { AddressSearchComponent, type SearchKind } from '../kit/address-search.component';
import { lookUpPostal } from '../kit/look-up-postal';
import { NOTE, withOwnName } from './pin-fields';
import { PinMap } from './pin-map';

/**
 * Takes an address in by a map that is dragged beneath a pin, with a form for the door that opens on
 * demand. It saves the address itself and goes on to who delivers there.
 */
@Component({
  selector: 'app-delivery-add-new-address',
  imports: [
    AddressFieldsComponent,
    AddressSearchComponent,
    DialogFrameComponent,
    IconComponent,
    MapComponent,
    TranslatePipe,
  ],
  templateUrl: './delivery-add-new-address.component.html',
  styleUrl: './delivery-add-new-address.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryAddNewAddressComponent extends BasePage implements OnInit {
  private readonly locationService = inject(LocationService);
  private readonly mapScript = inject(MapScriptService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly editedAddress = this.routingService.getAuxInput()['editedAddress'] as
    DeliveryAddress | null | undefined;

  /** Once it is saved, a second try changes the address that there is. */
  private savedId = this.editedAddress?.id;

  protected readonly settled = new SettledAddress();
  protected readonly entry = new AddressEntry(PIN_RULES, [NOTE], withOwnName);
  /** A search by keyword has no place here. */
  protected readonly searches = this.entry.searches.flatMap((field) => {
    // The name is tested before the input, so a postal field is never taken for a place search. A
    // field of neither kind gives an empty list, which `flatMap` drops.
    const kind: SearchKind | null =
      field.name === 'postal' ? 'postal' : field.input === 'gmap' ? 'place' : null;
    return kind ? [{ field, kind, control: this.entry.searchForm.controls[field.name] }] : [];
  });
  protected readonly placeSearch = this.searches.find(({ kind }) => kind === 'place');
  /**
   * A store without a full position gives undefined here, and the pin map then starts at its own
   * fallback.
   */
  protected readonly pin = new PinMap(pointOf(this.context.store?.location));
  /** The brand lets the guest see all that makes the address up. */
  protected readonly hasDetails = this.settingManager.get('hideDetailedAddress', true) === false;
  protected showsDetails = false;
  /** The pinned address, in words. */
  protected fullAddress?: string;

  /**
   * Made as the component is built, because it calls `inject()`. A record without a point still
   * fills the entry and leaves the map where it is.
   */
  private readonly postalCodes = lookUpPostal((address) => {
    this.entry.fillFromRecord(address);
    this.moveTo(pointOf(address));
  });

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.editedAddress) return;
    this.entry.fillFromRecord(this.editedAddress);
    this.moveTo(pointOf(this.editedAddress));
    this.name(this.editedAddress.full);
  }

  protected postalTyped(digits: string): void {
    this.postalCodes.push(digits);
  }

  protected clear(): void {
    // First of all, or an answer still under way could fill the entry again after it was emptied.
    this.postalCodes.forget();
    this.entry.clear();
  }

  protected placeFound(place: FoundPlace): void {
    this.entry.fillFromPlace(place);
    // The map service's point has methods for its numbers; `toJSON()` makes it the plain pair that
    // the pin keeps.
    this.moveTo(place.geometry?.location?.toJSON());
    this.name(place.formatted_address);
  }

  protected async useCurrentLocation(): Promise<void> {
    if (await this.isLocationRefused()) return this.leadToSettings();
    this.locationService.getGps((position) => {
      // The position comes by callback, perhaps after the guest has left the page.
      if (!position || this.destroyRef.destroyed) return;
      const point = { lat: position.latitude, lng: position.longitude };
      // The map goes to the device's point at once. If the geocoder then finds a place, the pin
      // moves on to that place's own point; if not, it stays here.
      this.pin.moveTo(point);
      void this.lookUp(point);
    });
  }

  /** The buttons stay while the spot has no address: the last one still counts. */
  protected async updateLocation(): Promise<void> {
    // Asks about the middle of the map as it stands now, not about the point agreed on before.
    await this.lookUp(this.pin.pinned);
  }

  protected confirmClicked(): void {
    this.analyticsService.trackDeliveryAddressComfirmed();
    const { entry, pin } = this;
    if (!entry.check()) return this.showWrong();
    const typed = entry.form.getRawValue();
    const { postal } = entry;
    // The point is spread last, so it wins over any `lat` and `lng` among the typed values. It is
    // the agreed one: a map dragged without agreeing changes nothing here.
    this.settled.saveAndGoOn(
      { ...typed, postal, type: 'shipping', geocode: true, ...pin.currentLocation },
      this.savedId,
      ({ id }) => (this.savedId = id),
    );
  }

  private showWrong(): void {
    this.showsDetails = this.hasDetails;
    const { injector } = this;
    // Looked up only after the next render, since the details that were just opened are not on the
    // page before it.
    const lead = () => this.element.querySelector<HTMLElement>('.wrong input')?.focus();
    afterNextRender(lead, { injector });
  }

  private moveTo(point: MapPosition | undefined): void {
    if (point) this.pin.moveTo(point);
  }

  private name(fullAddress: string | undefined): void {
    this.fullAddress = fullAddress;
    this.placeSearch?.control.setValue(fullAddress ?? '');
  }

  /** Takes the address at the point, if there is one. */
  private async lookUp(location: MapPosition): Promise<void> {
    // No script, a failed request and an empty result all end without a place, and then entry and
    // pin stay as they are.
    const maps = await this.mapScript.load().catch(() => null);
    const answer = maps && (await new maps.Geocoder().geocode({ location }).catch(() => null));
    const [place] = answer?.results ?? [];
    if (place && !this.destroyRef.destroyed) this.placeFound(place);
  }

  private async isLocationRefused(): Promise<boolean> {
    if (!this.platformService.isNative()) return false;
    const permissions = await this.locationService.checkPermissions().catch(() => null);
    // Just an outright refusal counts. After a failed check the position is still asked for.
    return permissions?.location === 'denied';
  }

  private leadToSettings(): void {
    const message = this.t.instant(
      'directory.pages.delivery-add-address-page.enable-location-permission',
    );
    this.dialogService.showAlert('', message, (answer) => {
      if (answer === 'confirm') void this.platformService.openSettingsPage();
    });
  }
}
