/*
 * Turns what the guest does in the locator's list into events for the page, which does the
 * searching and passes the results back as inputs. The mode, the stores and the saved stores
 * therefore change only through the parent; the typed postal code and the confirmed address are
 * also kept here. Tapping a store is the exception: clickStore itself decides between details,
 * ordering and the sign-in prompt.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';
import { type PageTab, PageTabsComponent } from '../../../shared/page/tabs/page-tabs.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { AddressNamePipe } from '../../../ui/pipes/address-name.pipe';
import type { SearchConfig } from '../../../util/forms/form-definitions';
import { DrawnPart } from '../../../util/page/drawn-part';
import { NextPageDirective } from '../../search/results/next-page.directive';
import { SignInPrompt } from '../panels/sign-in-prompt.service';
import { StoreDeliveryComponent } from '../panels/store-delivery.component';
import { FavoriteStoreService } from '../stores/favorite-store.service';
import { ALL_MODES, type LocatorMode } from '../stores/store-source';
import {
  type ChosenRegion,
  type ChosenSubRegion,
  LocatorRegionsComponent,
} from './locator-regions.component';
import { LocatorStoreRowComponent } from './locator-store-row.component';

/**
 * Counted in digits, after everything else has been taken out of the text.
 */
const POSTAL_LENGTH = 6;

/** The locator's list: ways to order, filters, marked stores, and the stores that the page found. */
@Component({
  selector: 'app-store-list',
  imports: [
    AddressNamePipe,
    FormsModule,
    IconComponent,
    LocatorRegionsComponent,
    LocatorStoreRowComponent,
    NextPageDirective,
    NgTemplateOutlet,
    PageTabsComponent,
    StoreDeliveryComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './locator-store-list.component.html',
  styleUrl: './locator-store-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorStoreListComponent extends CrmBaseComponent {
  protected readonly savedStoreService = inject(FavoriteStoreService);
  private readonly signInPrompt = inject(SignInPrompt);

  @Input() storesToShow: Store[] = [];
  /** Whether a store is open, by its id. */
  @Input() openingMap: Record<string, boolean> = {};
  @Input() modes: OrderMode[] = [];
  /**
   * Set by the parent alone: modeClicked just emits, and the tabs follow once the new value comes
   * back.
   */
  @Input() selectedMode: LocatorMode = ALL_MODES;
  @Input() showDistrictSelect = true;
  /** Browsing only. */
  @Input() viewOnly = false;
  @Input() showDistance = false;
  @Input() isLoadingGps = false;
  /**
   * While this is true, onScroll asks for no further page. The parent has to set it back after an
   * answer, or the list stops growing.
   */
  @Input() isFetching = false;
  /** An empty list means that nothing was found. */
  @Input() hasSearched = true;
  /** Whoever is not signed in may order, too. */
  @Input() guestCanPlace = false;
  /**
   * Also written by postalCodeSearch and clearPostal, so it can differ from what the parent has
   * passed in until the parent binds a new value.
   */
  @Input() postalCode = '';
  @Input() canSaveStore = false;
  @Input() savedStore: Store[] = [];
  /** The page is the way into ordering. */
  @Input() orderingMode = false;
  @Input() displayShowAllBtn = true;
  @Input() selectedRegionIndex?: number;
  @Input() selectedSubRegionIndex?: number;

  /** A store was tapped that is to show its details. */
  @Output() readonly itemClickEvent = new EventEmitter<Store>();
  @Output() readonly modeSelected = new EventEmitter<LocatorMode>();
  @Output() readonly deliveryFilterEvent = new EventEmitter<DeliveryAddress>();
  @Output() readonly regionSelectEvent = new EventEmitter<ChosenRegion>();
  @Output() readonly subRegionSelectEvent = new EventEmitter<ChosenSubRegion>();
  @Output() readonly gpsBtnClickedEvent = new EventEmitter<void>();
  /** A whole code, or null when there is none any more. */
  @Output() readonly postalCodeEnterEvent = new EventEmitter<string | null>();
  @Output() readonly favouriteClickedEvent = new EventEmitter<{ storeId: Id }>();
  @Output() readonly infiniteScrollTriggeredEvent = new EventEmitter<void>();

  /** The address to deliver to, once it is confirmed. */
  selectedAddress?: DeliveryAddress;

  private readonly drawnPart = new DrawnPart();
  /** For the directive that watches the end of the list. */
  protected readonly pages = listPages(this);

  protected get filter(): SearchConfig {
    return this.context.form?.search ?? {};
  }

  /**
   * All three have to agree: the list is not for browsing only, the brand does not have the store
   * chosen from home, and the page leads into ordering.
   */
  protected get showsModes(): boolean {
    return !this.viewOnly && !this.systemConfigService.crmSelectStoreFromHome && this.orderingMode;
  }

  /**
   * The text is a translation key, as in 'modes.takeaway'. The tab for all modes comes first, and
   * its key is the value that clickStore checks for.
   */
  protected get modeTabs(): PageTab[] {
    const modes = this.modes.map((mode) => ({ key: mode, text: `modes.${mode}` }));
    const all = { key: ALL_MODES, text: 'crm.locator.store-list.show-all' };
    return this.displayShowAllBtn ? [all, ...modes] : modes;
  }

  protected get isDelivery(): boolean {
    return this.selectedMode === 'delivery';
  }

  /**
   * A signed-out guest has nothing to mark stores for, and the list for a delivery goes without
   * marks. listedStores depends on this, too.
   */
  protected get canMark(): boolean {
    return this.canSaveStore && this.context.isSignedIn() && !this.isDelivery;
  }

  /** A marked store stands in the block above. */
  protected get listedStores(): Store[] {
    // The favourites are taken out after drawnPart has answered, so fewer rows may appear than it
    // has handed over. When marking is off, nothing is hidden, and a favourite stands in this list
    // like any other store.
    const { canMark, savedStoreService } = this;
    const drawn = this.drawnPart.of(this.storesToShow);
    return drawn.filter(({ id }) => !canMark || !savedStoreService.isFavorite(id));
  }

  /**
   * A store that the map does not know counts as closed.
   */
  isStoreOpened({ id }: Store): boolean {
    return !!this.openingMap[id];
  }

  /**
   * An address belongs to the delivery for which it was confirmed, so a change of mode drops it
   * before the page hears of the new one.
   */
  modeClicked(mode: string): void {
    this.selectedAddress = undefined;
    this.modeSelected.emit(mode as LocatorMode);
  }

  /**
   * Travels as a mode, although it is no way to order. Unlike modeClicked, it leaves the confirmed
   * address in place.
   */
  addAddressClicked(): void {
    this.modeSelected.emit('addAddress');
  }

  addressChange(address: DeliveryAddress): void {
    // The service gets the address before the event goes out: emitting runs the page's handler at
    // once, and that handler may already rely on it.
    this.addressService.setSelectAdress(address);
    this.selectedAddress = address;
    this.deliveryFilterEvent.emit(address);
  }

  clickStore(store: Store): void {
    // Happens on every path below, also for a closed store, so the details and the order both find
    // the tapped store as the current one.
    this.storeService.setCurrentStore(store);
    const { selectedMode: mode } = this;
    // Without a real mode there is nothing to order with, so the details open, whether or not the
    // store is open. Past this line the mode is one that openByod can take.
    if (mode === ALL_MODES || mode === 'addAddress') return this.itemClickEvent.emit(store);
    // With a mode chosen, a tap on a closed store leads nowhere.
    if (!this.isStoreOpened(store)) return;
    if (this.guestCanPlace || this.context.isSignedIn()) {
      this.storeService.openByod(mode);
    } else {
      this.signInPrompt.open();
    }
  }

  /** The field keeps what was typed. */
  postalCodeSearch(text: string): void {
    this.postalCode = text;
    const digits = text.replace(/\D/g, '');
    if (digits.length === POSTAL_LENGTH) this.postalCodeEnterEvent.emit(digits);
    else if (!digits) this.postalCodeEnterEvent.emit(null);
  }

  /**
   * Sets the field as well, which the null event alone would not do.
   */
  clearPostal(): void {
    this.postalCode = '';
    this.postalCodeEnterEvent.emit(null);
  }

  favouriteClicked(tap: Event, storeId: Id): void {
    // Keeps the tap from reaching the elements around the heart, where it could count as choosing
    // the store.
    tap.stopPropagation();
    // Only an app that offers haptics gives the small buzz; elsewhere the chain ends quietly and
    // the event still goes out.
    this.context.app?.externalService?.triggerLightHaptics?.();
    this.favouriteClickedEvent.emit({ storeId });
  }

  /**
   * The end of the list can come into view repeatedly while a page is loading. Without this check,
   * each time would ask for another one.
   */
  onScroll(): void {
    if (!this.isFetching) this.infiniteScrollTriggeredEvent.emit();
  }
}

/** The page knows whether there are more, so it is always asked. */
function listPages(list: LocatorStoreListComponent) {
  // Called while the list is still being constructed, before its inputs are set. The getter reads
  // storesToShow at each access, so the directive sees the current array and not the first empty
  // one.
  return {
    get stores() {
      return list.storesToShow;
    },
    mayHaveMore: true,
    more: () => list.onScroll(),
  };
}
