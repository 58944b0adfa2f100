import { ChangeDetectionStrategy, Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseComponent } from '../../core/ui/base.component';
import type { Store } from '../../engine/models/store/store';
import { GridListComponent } from '../../shared/page/grid-list/grid-list.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { StoreGridCardComponent } from '../cards/store-grid-card.component';

/** The food court's stalls that offer a mode. */
@Component({
  selector: 'app-takeaway-court',
  imports: [GridListComponent, StoreGridCardComponent, TranslatePipe],
  template: `
    <h2 class="list-title">{{ 'home.components.stores-items' | translate }}</h2>
    @if (stores.length) {
      <app-grid-list [contents]="stores" [hideAfter]="1000">
        <ng-template let-store="content">
          <app-store-grid-card [store]="store" [mode]="mode" />
        </ng-template>
      </app-grid-list>
    } @else {
      <div class="empty">
        <span class="plate"><img src="assets/images/directory/no-stores.webp" alt="" /></span>
        <h3>{{ 'directory.components.takeaway.no-stores-msg' | translate }}</h3>
      </div>
    }
  `,
  styles: ':host { display: grid; gap: var(--gap); }',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TakeawayCourtComponent extends BaseComponent implements OnInit {
  @Input({ required: true }) mode!: string;

  stores: Store[] = [];

  ngOnInit(): void {
    const { stores = [] } = this.context.court ?? {};
    this.stores = stores.filter(({ modes }) => modes?.includes(this.mode));
  }
}
