/*
 * Fits the common address list to the delivery tab. The base class holds the list and decides
 * which part of it is on show; this class sets how many that is at first, moves the order's
 * address to the front and words each row. Once a list has loaded, it also goes into the directory
 * context, where other pages can pick it up.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { sameId } from '../../../model/id';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { LoadingComponent } from '../../../shared/page/loading.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DeliveryAddAddressComponent } from '../entry/form/delivery-add-address.component';
import { rowText } from '../rules/address-texts';
import { AddressListBase } from './address-list-base';
import { SavedAddressesComponent } from './saved-addresses.component';
import { StoreChoiceComponent } from './store-choice.component';

/** The directory's delivery tab: saved addresses, and the stores that deliver to the chosen one. */
@Component({
  selector: 'app-delivery',
  imports: [
    DeliveryAddAddressComponent,
    EmptyListComponent,
    IconComponent,
    LoadingComponent,
    SavedAddressesComponent,
    StoreChoiceComponent,
    TranslatePipe,
  ],
  templateUrl: './delivery.component.html',
  styleUrl: './delivery.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryComponent extends AddressListBase {
  get defaultTotalDisplay(): number {
    return 20;
  }

  protected get selectedId() {
    return this.directoryContext.state?.deliveryAddress?.id;
  }

  /** The order's own address first. */
  protected get rows(): DeliveryAddress[] {
    // Reorders what the base class shows and neither adds nor drops an address. With 3 chosen, 2,
    // 1, 3, 4 becomes 3, 2, 1, 4: the others keep their order.
    const isSelected = ({ id }: DeliveryAddress) => sameId(id, this.selectedId);
    const shown = this.displayAddresses;
    const others = shown.filter((address) => !isSelected(address));
    return [...shown.filter(isSelected), ...others];
  }

  /**
   * An arrow function keeps its `this` when it is handed on as a plain value, which a method would
   * lose.
   */
  protected readonly formatAddressDetail = (address: DeliveryAddress): string =>
    rowText(address, this.t.getCurrentLang() ?? '', this.wordFor);

  /** The landing pages put a marker at each address. */
  protected override listLoaded(addresses: DeliveryAddress[]): void {
    // The base class takes the list first. The context gets it before the event goes out, so a
    // listener that reads `savedAddress` finds the new list.
    super.listLoaded(addresses);
    this.directoryContext.savedAddress = addresses;
    this.directoryContext.next('addrQ', addresses);
  }
}
