/* What the queue and the inbox offer to the features that stand on them. */
export { InboxPageComponent } from './inbox/inbox-page.component';
export { InboxService } from './inbox/inbox.service';
export { QueueDialogService } from './tickets/queue-dialog.service';
export { queueRoutes } from './tickets/queue.routes';
export { StoreQueuePageBase } from './tickets/store/store-queue-page-base';
export { StoreQueueViewComponent } from './tickets/store/store-queue-view.component';
export { TicketDetailPageBase } from './tickets/ticket/ticket-detail-page-base';
export { TicketDetailViewComponent } from './tickets/ticket/ticket-detail-view.component';
