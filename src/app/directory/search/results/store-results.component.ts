import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, type TemplateRef } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { StoreListComponent } from '../../cards/lists/store-list.component';
import { NextPageDirective } from './next-page.directive';
import type { StorePager } from './store-pager';

/** What a search has found so far, or why there is nothing. */
@Component({
  selector: 'app-store-results',
  imports: [
    EmptyListComponent,
    LoadFailedComponent,
    NextPageDirective,
    NgTemplateOutlet,
    StoreListComponent,
    TranslatePipe,
  ],
  templateUrl: './store-results.component.html',
  styleUrl: './store-results.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreResultsComponent {
  @Input({ required: true }) pager!: StorePager;
  /** What a tap on a store orders. */
  @Input() mode: OrderMode = '';
  /** The list as the host draws it, in place of the cards that lead to ordering. */
  @Input() cards?: TemplateRef<unknown>;
  /** The key of what the guest reads before the first stores have come. */
  @Input() message = 'directory.components.takeaway.loading-msg';
  /** The search waits for something, such as the guest's position. */
  @Input() waiting = false;
}
