import {
  BrowserPlatformLocation,
  Location,
  LocationStrategy,
  PathLocationStrategy,
  PlatformLocation,
} from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet, type Routes } from '@angular/router';
import { PlatformService } from '../../src/app/core/shell/platform.service';
import { ROUTING_PROVIDERS } from '../../src/app/platform/container/routing.providers';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { wait } from '../../src/app/util/time/wait';
import { setUpApp, type AppOptions } from '../pages/app';
import { FakePhone } from './fake-phone';

@Component({
  imports: [RouterOutlet],
  template: '<router-outlet /><router-outlet name="modal" /><router-outlet name="bottom" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class OutletsComponent {}

/** Every address is a page, and every outlet path a dialog. */
export const ANY_ROUTE: Routes = [
  { path: '**', children: [] },
  { path: '**', outlet: 'modal', children: [] },
  { path: '**', outlet: 'bottom', children: [] },
];

export interface VisitOptions extends AppOptions {
  phone?: FakePhone;
  /** The root sets "app". */
  channel?: string;
}

/**
 * Starts the application at an address, on the document's own history: unlike the framework's
 * stand-in it takes its steps later, as a browser does.
 */
export async function visit(address: string, options: VisitOptions = {}) {
  const { phone = new FakePhone('web'), channel = 'app', routes = ANY_ROUTE } = options;
  history.pushState(null, '', address);

  const app = setUpApp({
    ...options,
    routes,
    providers: [
      { provide: PlatformLocation, useClass: BrowserPlatformLocation },
      { provide: LocationStrategy, useClass: PathLocationStrategy },
      { provide: Location, useFactory: () => new Location(TestBed.inject(LocationStrategy)) },
      phone.provider,
      ROUTING_PROVIDERS,
      ...(options.providers ?? []),
    ],
  });
  TestBed.inject(PlatformService).menuChannel = channel;
  const routing = TestBed.inject(RoutingService);
  const router = TestBed.inject(Router);
  TestBed.createComponent(OutletsComponent);
  router.initialNavigation();
  await routerAtRest();
  return { ...app, routing, router, phone };
}

/** Waits until neither a history step nor a navigation is under way, and gives the address. */
export async function routerAtRest(): Promise<string> {
  const router = TestBed.inject(Router);
  await TestBed.inject(RoutingService).historySettled();
  do await wait();
  while (router.currentNavigation());
  TestBed.tick();
  return router.url;
}

/** Waits for a navigation that follows a delay. */
export function arrivalAt(address: string): Promise<void> {
  return vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address), { interval: 5 });
}
