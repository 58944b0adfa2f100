/*
 * Filters the food court's stores by one mode, shows them as cards or an empty notice, and
 * publishes the same list to the directory context. All of this happens once, in ngOnInit, from
 * the court that the context holds at that moment.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { EmptyListComponent } from '../../shared/page/empty-list.component';
import { GridListComponent } from '../../shared/page/grid-list/grid-list.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../ui/base.component';
import { StoreGridCardComponent } from '../cards/store-grid-card.component';

/** The food court's stalls that offer a mode. Like every list, it tells the map what it shows. */
@Component({
  selector: 'app-takeaway-court',
  imports: [EmptyListComponent, GridListComponent, StoreGridCardComponent, TranslatePipe],
  template: `
    <h2 class="list-title">{{ 'home.components.stores-items' | translate }}</h2>
    @if (stores.length) {
      <app-grid-list [contents]="stores" [hideAfter]="1000">
        <ng-template let-store="content">
          <app-store-grid-card
            [attr.data-place]="'store-' + store.id"
            [store]="store"
            [mode]="mode"
          />
        </ng-template>
      </app-grid-list>
    } @else {
      <app-empty-list
        picture="assets/images/directory/no-stores.webp"
        heading="directory.components.takeaway.no-stores-msg"
      />
    }
  `,
  styles: `
    :host,
    app-grid-list {
      display: grid;
      gap: var(--gap);
    }

    app-grid-list {
      grid-template-columns: repeat(auto-fill, minmax(10rem, 1fr));
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TakeawayCourtComponent extends BaseComponent implements OnInit {
  private readonly directoryContext = inject(DirectoryContext);

  /**
   * The list is filtered by the mode that is set when the component starts; the cards receive it
   * as well.
   */
  @Input({ required: true }) mode!: OrderMode;

  stores: Store[] = [];

  /**
   * Inputs are not set yet in the constructor, so the filter has to wait until here.
   */
  ngOnInit(): void {
    // Without a court the list is empty. The default covers undefined, not null.
    const { stores = [] } = this.context.court ?? {};
    // A store that names no modes is left out. For 'takeaway', a store with dinein and takeaway
    // stays, and one with only delivery goes.
    this.stores = stores.filter(({ modes }) => modes?.includes(this.mode));
    // Published even when empty, so that the subscribers hear of that, too. It is the very array
    // that the template shows, so neither side should change it in place.
    this.directoryContext.next('stores', this.stores);
  }
}
