/*
 * Bundles the directory's building blocks into three modules that stack on each other. The widest
 * one exports the store cards, whose module in turn exports the common set, so a page that imports
 * `DirectoryComponentsModule` also gets forms, translation and both cards.
 */
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementComponent } from '../shared/agreements/agreement.component';
import { CoreUiModule } from '../shared/barrels/core-ui.module';
import { LastVisitedStoresComponent } from './cards/lists/last-visited-stores.component';
import { StoreListComponent } from './cards/lists/store-list.component';
import { StoreCardComponent } from './cards/store-card.component';
import { StoreGridCardComponent } from './cards/store-grid-card.component';
import { DeliveryComponent } from './delivery/tab/delivery.component';
import { WebStoreListComponent } from './search/results/web-store-list.component';
import { SearchBarComponent } from './search/search-bar.component';
import { TakeawayComponent } from './search/takeaway.component';

/**
 * One array serves as imports and exports, so the two cannot drift apart.
 */
const COMMON = [CoreUiModule, FormsModule, ReactiveFormsModule, TranslatePipe];
/**
 * Angular lets a module export a standalone component only if it imports it as well, which is why
 * this list is used for both. A component added here reaches every importer of the module.
 */
const PARTS = [
  AgreementComponent,
  DeliveryComponent,
  LastVisitedStoresComponent,
  SearchBarComponent,
  StoreListComponent,
  TakeawayComponent,
  WebStoreListComponent,
];

/** What the templates of the directory's pages need besides its components. */
@NgModule({ imports: COMMON, exports: COMMON })
export class DirectoryCommonModule {}

/** A store, as a card and as a tile. */
@NgModule({
  imports: [StoreCardComponent, StoreGridCardComponent],
  exports: [DirectoryCommonModule, StoreCardComponent, StoreGridCardComponent],
})
export class StoreCardModule {}

/** The ways to find a store, in one import. */
@NgModule({ imports: PARTS, exports: [StoreCardModule, ...PARTS] })
export class DirectoryComponentsModule {}
