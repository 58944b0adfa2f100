/*
 * Starts a search without criteria as soon as it is created and shows the pages as the pager
 * collects them. The first page is also what gets the view tracked, and it may lead straight to a
 * store when it holds just one.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../ui/base.component';
import { LastVisitedStoresComponent } from '../../cards/lists/last-visited-stores.component';
import { StoreFinder } from './store-finder.service';
import { StorePager } from './store-pager';
import { StoreResultsComponent } from './store-results.component';

/** The stores that take web orders. It scrolls with whatever holds it. */
@Component({
  selector: 'app-web',
  imports: [LastVisitedStoresComponent, StoreResultsComponent],
  template: `
    <app-last-visited-stores [mode]="mode" />
    <app-store-results [pager]="pager" [mode]="mode" />
  `,
  styles: ':host { display: flex; flex-direction: column; gap: var(--gap); }',
  providers: [StorePager],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WebStoreListComponent extends BaseComponent implements OnInit {
  /**
   * Comes from this component's own providers, so the list is not shared, and a running request
   * ends when the component is destroyed.
   */
  protected readonly pager = inject(StorePager);
  private readonly storeFinder = inject(StoreFinder);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryService = inject(DirectoryService);

  protected readonly mode = this.directoryContext.WEB;

  ngOnInit(): void {
    this.pager.search({
      fetch: (offset) => this.storeFinder.find(this.mode, {}, offset),
      onPage: (stores, isFirst) => {
        // The pager calls this for each page. Without the check, every further page would count as
        // another view of the list.
        if (!isFirst) return;
        this.analyticsService.trackViewLocationList();
        // The first page is the whole list at this point: one store with the setting on is
        // selected at once, while two stay a choice for the guest.
        const isOnlyOne = stores.length === 1 && this.directoryContext.autoSelectSingleStore;
        if (isOnlyOne) void this.directoryService.selectStore(stores[0], this.mode);
      },
    });
  }
}
