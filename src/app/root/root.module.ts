/*
 * Assembles the application and starts it with RootComponent. HTTP requests pass holdBrokenOff
 * first and takeEarlyAnswer second, so on the way back holdBrokenOff also sees whatever
 * takeEarlyAnswer returns. The translate service takes its texts from the injector's one
 * KeyTableLoader, because useExisting makes no second instance. The table of lazy loaders goes in
 * as a plain value under a token that belongs to the platform folder, which so gets the loaders by
 * injection and not by an import from here.
 */
import { APP_BASE_HREF } from '@angular/common';
import { provideHttpClient, withInterceptors, withXhr } from '@angular/common/http';
import { NgModule, provideZoneChangeDetection } from '@angular/core';
import { BrowserModule, REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { RouterOutlet } from '@angular/router';
import { provideTranslateService, TranslateLoader } from '@ngx-translate/core';
import {
  LAZY_MODULE_LOADERS,
  type LazyModuleLoaders,
} from '../platform/container/lazy-load.service';
import { NativeModule } from '../platform/container/native/native.module';
import { PLATFORM_PROVIDERS } from '../platform/platform.providers';
import { ScanModule } from '../shared/dialogs/scan/scan.module';
import {
  FEATURE_LOADERS,
  MEMBER_EDITION_LOADERS,
  MEMBER_FEATURE_LOADERS,
  THEME_LOADERS,
} from './feature-loaders';
import { BottomFrameComponent } from './outlets/bottom-frame.component';
import { ModalFrameComponent } from './outlets/modal-frame.component';
import { PageWaitComponent } from './outlets/page-wait.component';
import { RootRoutingModule } from './root-routing.module';
import { RootComponent } from './root.component';
import { ContextSplashPageComponent } from './splash/context-splash-page.component';
import { holdBrokenOff } from './start/broken-off';
import { takeEarlyAnswer } from './start/early-answers';
import { KeyTableLoader } from './start/key-table-loader';
import { UPPER_SERVICE_PROVIDERS } from './upper-services.providers';

/**
 * Features are picked by name here, so a new entry in FEATURE_LOADERS does not appear in this
 * table by itself, while the three spread groups bring in whatever they hold. Spreads come last:
 * on an equal key the later group wins.
 */
const lazyModuleLoaders: LazyModuleLoaders = {
  byod: FEATURE_LOADERS.byod,
  crm: FEATURE_LOADERS.crm,
  dialog: FEATURE_LOADERS.dialog,
  directory: FEATURE_LOADERS.directory,
  homeDialogs: FEATURE_LOADERS.homeDialogs,
  // NativeModule is imported statically and is part of RootModule, so nothing is fetched here. The
  // async wrapper only gives it the promise that callers of a loader expect.
  native: async () => NativeModule,
  ...MEMBER_FEATURE_LOADERS,
  ...MEMBER_EDITION_LOADERS,
  ...THEME_LOADERS,
};

/** The application: one build for the browser, the mini program and the native shell. */
@NgModule({
  declarations: [RootComponent],
  imports: [
    BrowserModule,
    RootRoutingModule,
    NativeModule,
    ScanModule,
    RouterOutlet,
    ContextSplashPageComponent,
    ModalFrameComponent,
    BottomFrameComponent,
    PageWaitComponent,
  ],
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    // Only this transport reports the progress of an upload.
    provideHttpClient(withXhr(), withInterceptors([holdBrokenOff, takeEarlyAnswer])),
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: KeyTableLoader },
    }),
    { provide: APP_BASE_HREF, useValue: '/' },
    // A bottom sheet is still seen, sliding away, after its component has gone.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    { provide: LAZY_MODULE_LOADERS, useValue: lazyModuleLoaders },
    PLATFORM_PROVIDERS,
    UPPER_SERVICE_PROVIDERS,
  ],
  bootstrap: [RootComponent],
})
export class RootModule {}
