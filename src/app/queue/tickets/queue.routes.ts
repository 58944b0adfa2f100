/*
 * Builds the guarded routes for a store's queues and for a single ticket, with the page components
 * handed in by the caller.
 */
import type { Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';

/** The two addresses of a queue. An edition gives them pages of its own. */
export function queueRoutes(storePage: Type<unknown>, ticketPage: Type<unknown>): Routes {
  // Both routes share this one array, so a guard added here applies to the ticket page as well.
  const canActivate = [RouteGuardService];
  return [
    {
      path: 'store/:storeId',
      component: storePage,
      canActivate,
      data: { reuse: true, auth: false, entry: true, checkpoint: true, screen: 'Queue' },
    },
    {
      path: 'store/:storeId/ticket/:ticketId',
      component: ticketPage,
      canActivate,
      data: { reuse: false, auth: false, entry: true, checkpoint: false, screen: 'Ticket' },
    },
  ];
}
