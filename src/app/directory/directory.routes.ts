/*
 * Maps the directory's addresses to pages that open as dialogs under one root component. Each page
 * sits behind a loader with a dynamic import, so its code is fetched when the loader is called and
 * not along with this table. `dialogRoute` joins an address, a name, a loader and options; the
 * hotel's routes are spread in after the directory's own. An address that none of them matches
 * falls through to the last entry.
 */
import { inject, type Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { LazyLoadService } from '../platform/container/lazy-load.service';
import { dialogRoute } from '../platform/navigation/dialogs/dialog-route';
import { DirectoryRootComponent } from './frame/directory-root.component';
import { HOTEL_ROUTES } from './hotel/hotel.routes';
import { WITH_MAP } from './landing/with-map';

/**
 * Shared by most pages here; the queue and the scanner are registered without it.
 */
const KEPT = { reuse: true };

/**
 * The import stands inside the function on purpose: a static import of the page would pull it into
 * the bundle of this table.
 */
const timeSelection = async () =>
  (await import('./time/time-selection-page.component')).TimeSelectionPageComponent;
/**
 * Serves both brands and courts. The two routes differ in their parameter, `brandId` or `courtId`,
 * and both add the map's options.
 */
const landing = async () =>
  (await import('./landing/modes/mode-store-selector-page.component'))
    .ModeStoreSelectorPageComponent;
const modeSelector = async () =>
  (await import('./selectors/mode-selector-page.component')).ModeSelectorPageComponent;
const storeSelector = async () =>
  (await import('./selectors/store-selector-page.component')).StoreSelectorPageComponent;
const addAddress = async () =>
  (await import('./delivery/entry/address-flow-page.component')).AddressFlowPageComponent;
const confirmAddress = async () =>
  (await import('./delivery/entry/delivery-address-confirm-page.component'))
    .DeliveryAddressConfirmPageComponent;
const group = async () => (await import('./frame/group-page.component')).GroupPageComponent;
const queue = async () =>
  (await import('./scan/directory-queue-page.component')).DirectoryQueuePageComponent;
const scanner = async () =>
  (await import('./scan/qr-code-scanner.component')).QrCodeScannerComponent;

// A later feature's page, which this one may not import.
const ads = () => inject(LazyLoadService).import('newsPage') as Promise<Type<unknown>>;

/** Each page is reached under every address at which the root mounts the module. */
export const DIRECTORY_ROUTES: Routes = [
  {
    path: '',
    component: DirectoryRootComponent,
    children: [
      dialogRoute('time-selection', 'TimeSelection', timeSelection, {
        ...KEPT,
        ownSize: { width: '450px', height: 'auto' },
      }),
      dialogRoute('delivery/add-address', 'AddAddress', addAddress, KEPT),
      dialogRoute('delivery/address-confirmation', 'AddressConfirmation', confirmAddress, KEPT),
      dialogRoute('brand/:brandId', 'Directory', landing, { ...KEPT, ...WITH_MAP }),
      dialogRoute('court/:courtId', 'Directory', landing, { ...KEPT, ...WITH_MAP }),
      dialogRoute('group/:groupId', 'Directory', group, KEPT),
      dialogRoute('store/:storeId', 'Directory', modeSelector, KEPT),
      dialogRoute('store', 'Directory', storeSelector, KEPT),
      dialogRoute('queue', 'Queue', queue),
      dialogRoute('qr-code-scanner', 'QRScanner', scanner),
      dialogRoute('ads', 'News', ads, KEPT),
      ...HOTEL_ROUTES,
      // Last: ads, popups and texts to read belong to a later feature, which has a table of its own.
      {
        path: '',
        // An empty path matches whatever is left of the address. Higher up, it would be loaded and
        // searched before the pages that follow it. `inject` works here because the router calls
        // this function in an injection context.
        loadChildren: () => inject(LazyLoadService).import('homeDialogs') as Promise<Type<unknown>>,
      },
    ],
  },
];
