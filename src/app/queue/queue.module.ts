import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RouteGuardService } from '../platform/navigation/route-guard.service';
import { DialogService } from '../ui/dialogs/dialog.service';
import { QueueDialogService } from './tickets/queue-dialog.service';
import { QueueRootComponent } from './tickets/queue-root.component';
import { queueRoutes } from './tickets/queue.routes';
import { StoreQueuePageComponent } from './tickets/store/store-queue-page.component';
import { TicketDetailPageComponent } from './tickets/ticket/ticket-detail-page.component';
import { TicketLinkPageComponent } from './tickets/ticket/ticket-link-page.component';

/** Queueing for a table. The brand's edition is asked for these pages first. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: QueueRootComponent,
        children: [
          ...queueRoutes(StoreQueuePageComponent, TicketDetailPageComponent),
          {
            path: 'ticket/:ticketId',
            component: TicketLinkPageComponent,
            canActivate: [RouteGuardService],
            data: { auth: false, entry: true, checkpoint: false },
          },
        ],
      },
    ]),
  ],
  providers: [{ provide: DialogService, useExisting: QueueDialogService }],
})
export class QueueModule {}
