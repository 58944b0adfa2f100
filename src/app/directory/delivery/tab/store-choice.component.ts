/*
 * Shows the stores its parent hands in for an address and sends back one event, the wish for
 * another address. It loads nothing and keeps no state beyond its inputs, so the parent must look
 * up the stores again when the address changes.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import type { Store } from '../../../model/store/store';
import { GridListComponent } from '../../../shared/page/grid-list/grid-list.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { AddressNamePipe } from '../../../ui/pipes/address-name.pipe';
import { StoreListComponent } from '../../cards/lists/store-list.component';
import { StoreGridCardComponent } from '../../cards/store-grid-card.component';

/** The stores that deliver to an address: a brand's as a list, the stalls of a food court as tiles. */
@Component({
  selector: 'app-delivery-store-choice',
  imports: [
    AddressNamePipe,
    GridListComponent,
    IconComponent,
    StoreGridCardComponent,
    StoreListComponent,
    TranslatePipe,
  ],
  templateUrl: './store-choice.component.html',
  styleUrl: './store-choice.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreChoiceComponent {
  /**
   * Required in a parent's template; the empty array stands only until the first binding arrives.
   */
  @Input({ required: true }) stores: Store[] = [];
  /**
   * May be missing or null, so whatever reads it must allow for no address.
   */
  @Input() address?: DeliveryAddress | null;
  /**
   * Tiles need an explicit true, as a brand's list is the default.
   */
  @Input() isCourt = false;
  /** The guest wants another address. */
  @Output() readonly edited = new EventEmitter<void>();
}
