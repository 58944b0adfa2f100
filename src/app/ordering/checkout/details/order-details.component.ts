/*
 * Gathers what the order details need from the contexts and services, and reduces it to a few
 * answers: which place to show, whether the store has a picture and whether to ask for a table.
 * They are getters, worked out on each read, so a change of mode, store or catering choice shows
 * without any call here. The choice of place itself is left to placeOf, and changes go through
 * Fulfilment.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { CateringService } from '../../../engine/menu/catering.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { hasImage } from '../../../util/has-image';
import { CheckoutExtras } from '../extras/checkout-extras';
import { SuggestionsComponent } from '../extras/suggestions.component';
import { CheckoutState } from '../page/checkout-state';
import { DeliveryAddressComponent } from './delivery/delivery-address.component';
import { Fulfilment } from './fulfilment';
import { OrderOptionsComponent } from './order-options.component';
import { type Place, placeOf } from './places';
import { DetailRowComponent } from './rows/detail-row.component';
import { PlaceRowComponent } from './rows/place-row.component';
import { TappableRowComponent } from './rows/tappable-row.component';
import { TimeRowComponent } from './rows/time-row.component';

/**
 * Pairs the translation key of each label with the name of the field whose value belongs to it.
 * The order of the list is the order in which a loop over it meets the facts.
 */
const VEHICLE_FACTS = [
  { label: 'byod.pages.checkout-page.vehicle-model', field: 'vehicle' },
  { label: 'byod.pages.checkout-page.license-plate', field: 'plate' },
  { label: 'byod.pages.checkout-page.vehicle-color', field: 'vehicleColor' },
  { label: 'byod.pages.checkout-page.remarks', field: 'note' },
] as const;

/** Where and when the order is handed over, by its mode, and the guest's wishes below that. */
@Component({
  selector: 'app-checkout-order-details',
  imports: [
    AsyncPipe,
    DeliveryAddressComponent,
    DetailRowComponent,
    ImgComponent,
    LocaleStringPipe,
    OrderOptionsComponent,
    PlaceRowComponent,
    SuggestionsComponent,
    TappableRowComponent,
    TimeRowComponent,
    TranslatePipe,
  ],
  templateUrl: './order-details.component.html',
  styleUrl: './order-details.component.scss',
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderDetailsComponent {
  private readonly settingManager = inject(SettingManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly cateringService = inject(CateringService);
  protected readonly hotelService = inject(HotelService);
  protected readonly context = inject(MainContext);
  protected readonly orderContext = inject(OrderContext);
  protected readonly directoryContext = inject(DirectoryContext);
  protected readonly orderManager = inject(OrderManager);
  protected readonly platformService = inject(PlatformService);
  protected readonly state = inject(CheckoutState);
  protected readonly extras = inject(CheckoutExtras);
  protected readonly fulfilment = inject(Fulfilment);

  protected readonly vehicleFacts = VEHICLE_FACTS;

  /**
   * Undefined for a delivery, which DeliveryAddressComponent covers, and for a takeaway, dine-in
   * or pre-order whose store has no location, so readers have to allow for that. A takeaway in a
   * food court combines two sources: the name of the court with the address and phone of the
   * store.
   */
  protected get place(): Place | undefined {
    const { mode, store } = this.orderContext;
    // Catering keeps a store and an address of its own, apart from those in OrderContext and
    // DirectoryContext.
    const { pickupStore, deliveryAddress } = this.cateringService;
    return placeOf({
      mode,
      store,
      court: this.state.court,
      catering: {
        delivered: this.isCateredAtAddress,
        store: pickupStore,
        address: deliveryAddress,
      },
      language: this.context.userLang,
    });
  }

  /**
   * Any answer other than 'delivery' counts as a handover at the pickup store.
   */
  protected get isCateredAtAddress(): boolean {
    return this.cateringService.getDistributeMethod() === 'delivery';
  }

  /**
   * A catering order names the pickup store or an address as its place, whereas the picture looked
   * up here belongs to the store in OrderContext, so catering gets none.
   */
  protected get hasStoreImage(): boolean {
    const { mode, store } = this.orderContext;
    return mode !== 'catering' && hasImage(store?.location, 'storeImage');
  }

  protected get asksForTable(): boolean {
    // Either the setting or the store's till can call for a table, but neither is enough alone:
    // canNameTable must agree as well. For example, requireSpot with canNameTable false asks for
    // nothing.
    const guestEntersTable = this.settingManager.get('menu.userTable');
    // The store is the one in MainContext here, not the one in OrderContext that the place and the
    // picture use.
    const needsTable = guestEntersTable || !!this.context.store?.pos?.requireSpot;
    return needsTable && this.orderFlowManager.canNameTable();
  }
}
