import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DirectoryService } from '../../../engine/directory/directory.service';
import type { AddressWord } from '../../../model/rules/address-text';
import { DialogFrameComponent } from '../../../ordering';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { AddressNamePipe } from '../../../ui/pipes/address-name.pipe';
import type { MapMarker } from '../../map/map-marker';
import { MapComponent } from '../../map/map.component';
import { pointOf } from '../rules/address-fields';
import { confirmText } from '../rules/address-texts';
import { SettledAddress } from '../search/settled-address';

/** An address to be confirmed: one that has just been typed, or one that is saved. */
export interface ConfirmInput {
  latitude?: number;
  longitude?: number;
  /** What the address is called. */
  addressType?: string;
  /** The address in words, for a record that has no street line. */
  addressDetail?: string;
  /** What was typed. It is gone once it has been saved. */
  addFormData?: DeliveryAddress | null;
  /** The saved address that the typed one replaces. */
  editedAddressId?: DeliveryAddress['id'];
  backendId?: DeliveryAddress['backendId'];
  selectedSavedAddress?: DeliveryAddress;
}

/** Shows an address on the map, and saves it once the guest agrees. Then the stores are asked. */
@Component({
  selector: 'app-delivery-address-confirm-page',
  imports: [AddressNamePipe, DialogFrameComponent, MapComponent, TranslatePipe],
  templateUrl: './delivery-address-confirm-page.component.html',
  styleUrl: './delivery-address-confirm-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryAddressConfirmPageComponent extends BasePage {
  private readonly directoryService = inject(DirectoryService);

  /** Changed in place by a save, so that whoever comes back does not save again. */
  protected readonly input = this.routingService.getAuxInput() as ConfirmInput;
  protected readonly settled = new SettledAddress();
  protected readonly staticMapUrl = this.input.selectedSavedAddress?.mapUrl;
  protected readonly markers: MapMarker[] = [pointOf(this.input)].flatMap((position) =>
    position ? [{ position, title: this.getAddressDetail(), chosen: true, symbol: 'address' }] : [],
  );

  protected getAddressDetail(): string {
    const { addFormData, selectedSavedAddress, addressDetail } = this.input;
    const wordFor = (part: AddressWord): string =>
      this.t.instant(`directory.pages.delivery-address-confirm-page.${part}`);
    const language = this.t.getCurrentLang() ?? '';
    return confirmText(addFormData ?? selectedSavedAddress, addressDetail, language, wordFor);
  }

  protected confirmClicked(): void {
    const { input, settled } = this;
    const { addFormData: typed, selectedSavedAddress, backendId, latitude, longitude } = input;
    if (!typed) {
      if (selectedSavedAddress) settled.goOn(selectedSavedAddress, false);
      return;
    }
    this.analyticsService.trackDeliveryAddressComfirmed();
    const address: DeliveryAddress = {
      ...typed,
      geocode: true,
      type: 'shipping',
      name: typed.name || typed.street,
      backendId,
      lat: latitude,
      lng: longitude,
    };
    settled.saveAndGoOn(address, input.editedAddressId, (saved) => {
      Object.assign(input, { addFormData: null, selectedSavedAddress: saved });
    });
  }

  /** On a wide screen the form may be part of the directory, which shows no single address. */
  protected editClicked(): void {
    const { addFormData, editedAddressId, selectedSavedAddress } = this.input;
    const hasForm = addFormData && (editedAddressId || !this.platformService.isDesktop());
    if (hasForm) return this.routingService.navigateCloseModal();
    const editedAddress = addFormData ?? selectedSavedAddress;
    this.directoryService.navigateToAddAddressPage({ editedAddress, hideHeader: false });
  }
}
