/*
 * Puts the queue pages and the ordering pages under the same empty path. The router tries routes
 * in order, so the ordering pages are fetched only for an address that no queue route serves.
 * Within this module `DialogService` is the queue's own dialog service, and `useExisting` keeps it
 * one shared instance.
 */
import { inject, NgModule, type Type } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LazyLoadService } from '../../../platform/container/lazy-load.service';
import { queueRoutes } from '../../../queue';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { RondivoHkQueueDialogService } from './rondivo-hk-queue-dialog.service';
import { RondivoHkQueueRootComponent } from './rondivo-hk-queue-root.component';
import { RondivoHkTicketDetailPageComponent } from './rondivo-hk-ticket-detail-page.component';
import { StoreQueuePageComponent } from './store-queue-page.component';

/**
 * `inject` works here because the router calls `loadChildren` within an injection context.
 */
const ordering = () => inject(LazyLoadService).import('byod') as Promise<Type<unknown>>;

/** The queue pages of Rondivo. The ordering pages of the same store lie beside them. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: RondivoHkQueueRootComponent,
        children: queueRoutes(StoreQueuePageComponent, RondivoHkTicketDetailPageComponent),
      },
      { path: '', loadChildren: ordering },
    ]),
  ],
  providers: [{ provide: DialogService, useExisting: RondivoHkQueueDialogService }],
})
export class RondivoHkQueueModule {}
