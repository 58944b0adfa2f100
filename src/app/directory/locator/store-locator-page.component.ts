/*
 * Joins the store list, the store detail and the address form into one page, steered by the
 * options of the route. On start it prepares the search, derives the modes from the brand and the
 * stores, picks the first mode and may ask for a region in a dialog. After that the handlers pass
 * each choice on to the search or the favourites, which this component provides itself, so their
 * state belongs to one visit of the page.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../core/context/directory/directory-state';
import type { Id } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import type { DialogHandle } from '../../ui/dialogs/late-dialog';
import type { ChosenSubRegion } from './list/locator-regions.component';
import { LocatorStoreListComponent } from './list/locator-store-list.component';
import { locatorModes } from './locator-modes';
import { StoreAddAddressComponent } from './panels/address/store-add-address.component';
import { LocatorStoreDetailComponent } from './panels/detail/locator-store-detail.component';
import { SignInPrompt } from './panels/sign-in-prompt.service';
import { type StoreFilter, StoreFilterPopupComponent } from './panels/store-filter-popup.component';
import { LocatorFavourites } from './stores/locator-favourites';
import { LocatorSearch } from './stores/locator-search';
import { ALL_MODES, type LocatorMode } from './stores/store-source';

/** What a route may say in its data, as `options`. Without any, the locator only shows stores. */
export interface LocatorOptions {
  title?: string;
  /** Sign-in is offered in a small dialog, instead of on its own page. */
  useLoginPopup?: boolean;
  /** The page is the way into ordering, and offers its modes. */
  orderingMode?: boolean;
  /**
   * Counts together with orderingMode: an ordering page that lacks it starts on its first mode
   * instead of on all of them.
   */
  displayShowAllBtn?: boolean;
  /** Whoever is not signed in may order, too. */
  guestCanPlace?: boolean;
  viewOnly?: boolean;
  hideDistrictSelector?: boolean;
  hideDistance?: boolean;
  /** For a brand's own style sheet. */
  classNames?: string;
}

/** The member area's store finder: the list, one store, or the form for a new address. */
@Component({
  selector: 'app-store-locator-page',
  imports: [
    ContainerLayoutComponent,
    LocatorStoreDetailComponent,
    LocatorStoreListComponent,
    NavBarComponent,
    StoreAddAddressComponent,
    TranslatePipe,
  ],
  templateUrl: './store-locator-page.component.html',
  styleUrl: './store-locator-page.component.scss',
  providers: [LocatorSearch, LocatorFavourites],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreLocatorPageComponent extends CrmBasePage {
  protected readonly search = inject(LocatorSearch);
  protected readonly favourites = inject(LocatorFavourites);
  private readonly signInPrompt = inject(SignInPrompt);

  /**
   * Undefined as long as the list is not on the page, so its users have to check.
   */
  @ViewChild(LocatorStoreListComponent) private readonly list?: LocatorStoreListComponent;

  /**
   * Spreading a missing value gives an empty object, so a route without options needs no check.
   * The copy also keeps the route's own data from being changed.
   */
  readonly options: LocatorOptions = { ...this.route.snapshot.data['options'] };
  modes: OrderMode[] = [];
  selectedStore?: Store;
  private filterPopup?: DialogHandle<StoreFilter>;

  override ngOnInit(): void {
    super.ngOnInit();
    const { search, options } = this;
    // Set on every start, false included, so that a choice made by an earlier locator page does
    // not linger. SignInPrompt reads it when it opens.
    this.storeService.setUseLoginPopup(!!options.useLoginPopup);
    search.start();
    // Comes after search.start, as it reads the search's stores, and before firstMode, which may
    // fall back to the first of these modes.
    this.modes = locatorModes(this.context.brand?.modes, search.allStores);
    search.selectedMode = this.firstMode;
    if (this.systemConfigService.crmShowStoreFilterPopup) this.askWhere();
    this.favourites.followBookmarks(search.listChanged);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Closes the dialog without an answer, so the subscriber in askWhere does nothing with the
    // search.
    this.filterPopup?.close();
  }

  modeSelected(mode: LocatorMode): void {
    const mayDeliver = this.options.guestCanPlace || this.context.isSignedIn();
    if (mode !== 'delivery' || mayDeliver) return this.search.selectMode(mode);
    // The mode is marked as selected, but selectMode is not called for somebody who may not order
    // delivery yet.
    this.search.selectedMode = mode;
    this.signInPrompt.open();
  }

  /** Without an answer the addresses come back, to choose again. */
  deliveryFilter(address: DeliveryAddress): void {
    const { list } = this;
    // The callback clears the address on the list that was on show when the address was chosen.
    // Without such a list it does nothing.
    this.search.deliverTo(address, () => list && (list.selectedAddress = undefined));
  }

  favouriteClicked({ storeId }: { storeId: Id }): void {
    this.favourites.toggle(storeId, this.search.listChanged);
  }

  protected subRegionSelected({ sub, index }: ChosenSubRegion): void {
    this.search.subRegionSelected(sub, index);
  }

  private get firstMode(): LocatorMode {
    const { orderingMode, displayShowAllBtn } = this.options;
    const mode = this.navParams.get<LocatorMode>('selectedMode') ?? ALL_MODES;
    const hasAll = !orderingMode || displayShowAllBtn;
    // A mode named in the navigation is taken as it is, without a look at the modes on offer. With
    // orderingMode set, no button for all and modes of takeaway and pickup, a visit that names
    // none starts on takeaway; if there are no modes either, it stays on all.
    return mode === ALL_MODES && !hasAll ? (this.modes[0] ?? mode) : mode;
  }

  private askWhere(): void {
    this.filterPopup = this.openDialog<StoreFilterPopupComponent, StoreFilter>(
      StoreFilterPopupComponent,
    );
    this.filterPopup.afterClosed().subscribe((filter) => {
      if (filter?.type === 'gps') this.search.gpsClicked(false);
      // Ends here for the nearby answer, handled above, and for a dialog closed without one.
      if (filter?.type !== 'filter') return;
      // The region goes first, because the part chosen next belongs to it.
      this.search.regionSelected(filter.regionIndex);
      this.search.subRegionSelected(filter.sub, filter.subIndex);
    });
  }
}
