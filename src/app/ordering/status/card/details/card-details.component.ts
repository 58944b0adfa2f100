/*
 * Gathers what the card's template shows for one order: its rows, phone, icon and the conditions
 * for its buttons. Settings are read once, when the component is created, while the getters look
 * at the current order whenever they are read. For the rows, rowsOf hands the order, its store and
 * the switches to detailRows, which drops those without a value, and then keeps the ones that
 * belong to the layout's title.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { HotelService } from '../../../../engine/hotel/hotel.service';
import { sameId } from '../../../../model/id';
import type { PlacedOrder, PlacedStore } from '../../../../model/order/placed-order';
import { formatOrderDeliveryAddress } from '../../../../model/rules/address-text';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { BaseComponent } from '../../../../ui/base.component';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { DeliveryStatusComponent } from '../../progress/delivery-status.component';
import { PickupStatusComponent } from '../../progress/pickup-status.component';
import { isDeliveryOrderActive } from '../../progress/steps';
import { OrderActions } from '../order-actions';
import { detailRows, type ShownDetail } from './detail-rows';
import { isShowCallNumber, OrderNumberComponent } from './order-number.component';

/**
 * A mode outside this list, such as catering, gets no icon.
 */
const MODES_WITH_ICON = ['dinein', 'takeaway', 'delivery', 'web'];
const MODES_WITH_CONTACT = ['dinein', 'takeaway', 'delivery'];

/** The order's number, where and when it is to be had, and the buttons that belong to it. */
@Component({
  selector: 'app-card-details',
  imports: [
    DatePipe,
    DeliveryStatusComponent,
    IconComponent,
    OrderNumberComponent,
    PickupStatusComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './card-details.component.html',
  styleUrl: './card-details.component.scss',
  host: { '[class.compact]': '!apart' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardDetailsComponent extends BaseComponent {
  protected readonly actions = inject(OrderActions);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly hotelService = inject(HotelService);

  @Input({ required: true }) order!: PlacedOrder;
  @Input() court = false;
  /** The titles of the layout's rows. Everything that a title selects is drawn for each. */
  @Input() titles: readonly string[] = [];
  /** The number and the rows are cards of their own. */
  @Input() apart = false;

  protected readonly hasRepayFeature = this.settingManager.get('repayFeature');
  protected readonly showsBothNumbers = this.settingManager.get('displayOrderNumberOrderDetail');
  /**
   * Is false wherever isAliApp() holds, whatever the brand. An empty brand id in the build
   * settings is compared as null.
   */
  protected readonly GVLH5 =
    !this.platformService.isAliApp() &&
    sameId(this.context.brandId, BUILD_SETTINGS.gvlBrandId || null);
  private readonly hidesContact = this.settingManager.get('hideContactUsBtn');
  /**
   * The keys must match the shows of DetailFacts, whose row conditions read them. Only summary is
   * given a default, true.
   */
  private readonly shows = {
    summary: this.settingManager.get('displayModeAndStoreInByodSummary', true),
    posId: this.settingManager.get('displayPosReceipt'),
    riderNote: this.settingManager.get('isAddressDragDropPinFlow'),
  };

  protected get isShowCallNumber(): boolean {
    return isShowCallNumber(this.order);
  }

  protected get modeIcon(): string | undefined {
    const { type = '' } = this.order;
    // A dinein order gives dinein_ol.
    return MODES_WITH_ICON.includes(type) ? `${type}_ol` : undefined;
  }

  protected get isCurbside(): boolean {
    return this.order.type === 'takeaway' && this.order.pickupMethod === 'curbside';
  }

  protected get canCheckIn(): boolean {
    const { pickupStatus, status = '' } = this.order;
    // All three must hold: a curbside takeaway, a pickup still pending, and an order that is
    // received or ready. An order without a status counts as '' and so cannot check in.
    return this.isCurbside && pickupStatus === 'pending' && ['received', 'ready'].includes(status);
  }

  protected get canTrackDriver(): boolean {
    const { type, deliveryTracker } = this.order;
    // Needs a tracker with an address to open, and a delivery that is still under way.
    return type === 'delivery' && !!deliveryTracker?.url && isDeliveryOrderActive(this.order);
  }

  /** The number at which the guest is offered to call the store. */
  protected get storePhone(): string | undefined {
    // The brand's switch comes first, then the mode: a web or catering order offers no number even
    // if its store has one.
    if (this.hidesContact || !MODES_WITH_CONTACT.includes(this.order.type ?? '')) return undefined;
    // An empty location phone also falls through to fullPhone.
    return this.store?.location?.phone || this.store?.fullPhone;
  }

  private get store(): PlacedStore | null | undefined {
    // The order's own store comes first, as the loaded one may be another.
    return this.order.store ?? this.orderContext.store;
  }

  /** The record does not tell; the settings of the order's store do, once its menu is loaded. */
  private get inRoom(): boolean {
    const { store } = this.settingManager;
    // The ids are compared first because the hotel service is asked without naming a store.
    return sameId(this.order.storeId, store?.id) && this.hotelService.isInRoomDiningNeedAuth();
  }

  protected rowsOf(title: string): ShownDetail[] {
    const { order, store, court, inRoom, shows } = this;
    const language = this.context.userLang;
    const isASAP = !!this.directoryContext.state?.asap;
    // Passed as a function, so the address is put together only when a row asks for it, as the
    // delivery mode's deliver-to row does.
    const deliveryAddress = () =>
      formatOrderDeliveryAddress(order.address, language ?? '', (part) =>
        this.t.instant(`directory.pages.delivery-address-confirm-page.${part}`),
      );
    const rows = detailRows({
      order,
      store,
      court,
      inRoom,
      shows,
      language,
      isASAP,
      deliveryAddress,
    });
    // The list is built anew for each title. Several rows may share one, as storeAddress does in
    // dinein and takeaway, and a title whose rows have no value gives an empty list.
    return rows.filter((row) => this.matchElement(title, row.title));
  }

  /** Moves a time so that the device shows the clock of the store at which the order was placed. */
  protected changeStoreTimezone(time: number): number {
    // The order's own zone wins, then that of its store, then that of the loaded store. An empty
    // string counts as missing, and if all three are missing the service gets no zone.
    const zone = this.order.timezone || this.order.store?.timezone || this.context.store?.timezone;
    return this.timeService.changeStoreLocalTimeZone(zone, time, true);
  }
}
