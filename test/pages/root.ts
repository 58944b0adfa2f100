import { Location } from '@angular/common';
import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, ROUTER_CONFIGURATION, RouterOutlet, type Routes } from '@angular/router';
import { ROUTING_PROVIDERS } from '../../src/app/platform/container/routing.providers';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { EmptyComponent } from '../../src/app/root/empty.component';
import { BottomFrameComponent } from '../../src/app/root/outlets/bottom-frame.component';
import { ModalFrameComponent } from '../../src/app/root/outlets/modal-frame.component';
import { PageWaitComponent } from '../../src/app/root/outlets/page-wait.component';
import { PhoneApp } from '../../src/app/root/phone/phone-app';
import { RootComponent } from '../../src/app/root/root.component';
import { ContextSplashPageComponent } from '../../src/app/root/splash/context-splash-page.component';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { FakePhone } from '../fakes/fake-phone';
import { initDocument } from '../records/init-document';
import { type AppOptions, setUpApp } from './app';

/** An empty page under every address, and an empty dialog. */
export const ANY_ADDRESS: Routes = [
  { path: 'auth', outlet: 'modal', children: [{ path: '**', component: EmptyComponent }] },
  { path: '**', component: EmptyComponent },
];

export interface RootOptions extends AppOptions {
  /** A browser unless given. */
  phone?: FakePhone;
  address?: string;
  /** Local values that are there before the start. The app counts as installed unless they say no. */
  local?: Record<string, unknown>;
}

/** Lets that much time pass on the fake clock. */
export async function pass(milliseconds = 50): Promise<void> {
  await vi.advanceTimersByTimeAsync(milliseconds);
  // Fake timers run outside the zone. Entering it has the views checked, as a real timer would.
  TestBed.inject(NgZone).run(() => undefined);
}

/** The root component under fake timers, at the moment when it has asked for the init document. */
export async function createRoot(options: RootOptions = {}) {
  const { phone = new FakePhone('web'), routes = ANY_ADDRESS } = options;
  const { log } = console;
  const { open } = window;
  vi.useFakeTimers();
  onTestFinished(() => {
    console.log = log;
    window.open = open;
  });
  const { http } = setUpApp({
    routes,
    started: false,
    scope: {
      declarations: [RootComponent],
      imports: [
        RouterOutlet,
        ContextSplashPageComponent,
        ModalFrameComponent,
        BottomFrameComponent,
        PageWaitComponent,
      ],
    },
    providers: [
      phone.provider,
      ROUTING_PROVIDERS,
      { provide: ROUTER_CONFIGURATION, useValue: { resolveNavigationPromiseOnError: true } },
    ],
  });
  const dialogs = TestBed.inject(DialogService);
  for (const [key, value] of Object.entries({ INSTALLED_APProndivo: true, ...options.local })) {
    localStorage.setItem(key, JSON.stringify(value));
  }
  TestBed.inject(Location).replaceState(options.address ?? '/');
  const fixture = TestBed.createComponent(RootComponent);
  await dialogs.prepare();
  await vi.dynamicImportSettled();
  await pass();

  const requestTo = (path: string) => http.expectOne(({ url }) => url.includes(path));
  /** Answers the one open request to that path, and gives its address. */
  const answer = async (path: string, body: object, status = 200) => {
    const call = requestTo(path);
    call.flush(body, { status, statusText: 'Answer', headers: { Date: new Date().toUTCString() } });
    await pass();
    return call.request.urlWithParams;
  };
  return {
    /** What only the native shell has. */
    get phoneApp() {
      return TestBed.inject(PhoneApp);
    },
    view: fixture.nativeElement as HTMLElement,
    router: TestBed.inject(Router),
    routing: TestBed.inject(RoutingService),
    dialogs,
    phone,
    http,
    answer,
  };
}

/** The root component after the first document and, on a phone, a version check without an update. */
export async function startRoot(options: RootOptions = {}) {
  const app = await createRoot(options);
  await app.answer('init.json', initDocument(options));
  if (app.phone.platform !== 'web') await app.answer('config.json', { data: {} });
  await pass(500);
  return app;
}

/** The text of the alert that is open, without its buttons; null when there is none. */
export function alertText(): string | null {
  const parts = [...document.querySelectorAll('app-alert-dialog :is(h2, .message)')];
  return parts.length ? parts.map((part) => part.textContent.trim()).join(': ') : null;
}

/** Taps the button with that text and waits until a dialog would have closed. */
export async function tap(text: string): Promise<void> {
  const button = [...document.querySelectorAll('button')].find(
    (b) => b.textContent.trim() === text,
  );
  if (!button) throw new Error(`There is no button "${text}"`);
  button.click();
  await pass(500);
}
