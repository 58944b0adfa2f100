/* What the store directory offers to the features that stand on it. */
export { StoreCardComponent } from './cards/store-card.component';
export { StoreGridCardComponent } from './cards/store-grid-card.component';
export { StoreListComponent } from './cards/lists/store-list.component';
export { LastVisitedStoresComponent } from './cards/lists/last-visited-stores.component';
export { DeliveryComponent } from './delivery/tab/delivery.component';
export { SearchBarComponent } from './search/search-bar.component';
export type { StoreSearch } from './search/results/store-search';
export { TakeawayComponent } from './search/takeaway.component';
export { WebStoreListComponent } from './search/results/web-store-list.component';
export { DirectoryLandingBase } from './landing/directory-landing-base';
export { ModeTabsComponent } from './landing/modes/mode-tabs.component';
export { ModeTogglesComponent } from './landing/modes/mode-toggles.component';
export { MapComponent } from './map/map.component';
export type { MapMarker } from './map/map-marker';
/**
 * A function and not a plain export, because the import runs on the call: whoever uses this index
 * for a card does not load the store list with it. The promise resolves to the module class, the
 * form that a route's `loadChildren` takes.
 */
export const loadStoreListModule = () =>
  import('./store-list/store-list.module').then((file) => file.StoreListModule);
/** The directory as a page of its own. */
export const loadModeStoreSelectorPage = () =>
  import('./landing/modes/mode-store-selector-page.component').then(
    (file) => file.ModeStoreSelectorPageComponent,
  );
/**
 * This resolves to a component, so it suits `loadComponent` and not `loadChildren`. A repeated
 * call gets the module that was already loaded.
 */
export const loadAddressBook = () =>
  import('./delivery/book/address-list.component').then((file) => file.AddressListComponent);
