import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StoreQueuePageBase } from './store-queue-page-base';
import { StoreQueueViewComponent } from './store-queue-view.component';

/** Where a guest takes a ticket for a store's queue. */
@Component({
  selector: 'app-store-queue-page',
  imports: [StoreQueueViewComponent],
  template: '<app-store-queue-view [page]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreQueuePageComponent extends StoreQueuePageBase {}
