/*
 * Shows the member's saved addresses as a page, with the list logic inherited from AddressListBase
 * and the layout, hub, navigation and address parts pulled in by the template. What this class
 * adds is a display total and the function that puts a saved address into words, which hands each
 * address to bookText along with a language and the inherited wordFor.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadingComponent } from '../../../shared/page/loading.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { bookText } from '../rules/address-texts';
import { AddressListBase } from '../tab/address-list-base';
import { SavedAddressesComponent } from '../tab/saved-addresses.component';
import { StoreChoiceComponent } from '../tab/store-choice.component';

/** The member's address book. A tap on an address begins a delivery order. */
@Component({
  selector: 'app-address-list',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    IconComponent,
    LoadingComponent,
    MembershipHubComponent,
    NavBarComponent,
    SavedAddressesComponent,
    StoreChoiceComponent,
    TranslatePipe,
  ],
  templateUrl: './address-list.component.html',
  styleUrl: './address-list.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressListComponent extends AddressListBase {
  get defaultTotalDisplay(): number {
    return 100;
  }

  /**
   * The language is looked up on each call, so a later change counts from the next call on. An
   * empty userLang falls through as well: '' with a current language of 'zh' gives 'zh', and with
   * neither set bookText receives ''.
   */
  protected readonly formatSavedAddress = (address: DeliveryAddress): string =>
    bookText(address, this.memberContext.userLang || this.t.getCurrentLang() || '', this.wordFor);
}
