import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { provideLocationMocks } from '@angular/common/testing';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed, type TestModuleMetadata } from '@angular/core/testing';
import { provideRouter, type Routes } from '@angular/router';
import { provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { SubscribeService } from '../../src/app/core/context/bus/subscribe.service';
import { ContextManager } from '../../src/app/core/context/context-manager';
import { SHELL_PROVIDERS } from '../../src/app/core/shell/shell.providers';
import { TRACKING_PROVIDERS } from '../../src/app/platform/tracking/tracking.providers';
import { UPPER_SERVICE_PROVIDERS } from '../../src/app/root/upper-services.providers';
import { CacheMapService } from '../../src/app/util/caching/cache-map.service';
import { wait } from '../../src/app/util/time/wait';
import { keyTable, type Language, readTexts } from '../../tools/lib/texts';
import { type DocumentChanges, initDocument } from '../records/init-document';

export { API } from '../records/init-document';

const { texts } = readTexts();
const textLoader = { getTranslation: (language: Language) => of(keyTable(language, texts)) };

export interface AppOptions extends DocumentChanges {
  routes?: Routes;
  /** Come last, so they replace the real ones. */
  providers?: (Provider | EnvironmentProviders)[];
  /** For a component that is not standalone. */
  scope?: Pick<TestModuleMetadata, 'declarations' | 'imports'>;
  /** False stops before the first init document. */
  started?: boolean;
  /** Keeps what is stored on the device, as a restart does. */
  keepStorage?: boolean;
}

/**
 * A fresh TestBed with the real ground-floor services, in English, on an empty device, after the
 * init document was published. Only the network and the browser's history are stand-ins.
 *
 *     const { http } = setUpApp({ settings: { hideLoginBtn: true }, context: { courtId: 3 } });
 */
export function setUpApp(options: AppOptions = {}) {
  TestBed.resetTestingModule();
  CacheMapService.clearAllMap();
  globalThis.tessaly = undefined;
  if (!options.keepStorage) {
    localStorage.clear();
    sessionStorage.clear();
    localStorage.setItem('locale', '"en"');
  }
  TestBed.configureTestingModule({
    ...options.scope,
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter(options.routes ?? []),
      provideLocationMocks(),
      provideTranslateService({ loader: provideTranslateLoader(() => textLoader) }),
      // Not the platform's error handler: an error must fail the test.
      SHELL_PROVIDERS,
      TRACKING_PROVIDERS,
      UPPER_SERVICE_PROVIDERS,
      options.providers ?? [],
    ],
  });
  if (options.started ?? true) publishDocument(options);
  return { http: TestBed.inject(HttpTestingController), bus: TestBed.inject(SubscribeService) };
}

/** Applies and publishes an init document, as splash page and root do between them. */
export function publishDocument(changes: DocumentChanges = {}): void {
  const bus = TestBed.inject(SubscribeService);
  TestBed.inject(ContextManager).setContextAndCallback('', initDocument(changes), (document) => {
    void bus.init();
    bus.next('firstLoadEmbeddedContext', document);
  });
}

/** Lets the stores' deferred events and storage writes happen, under real and fake timers alike. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 3; turn++) {
    // Both, because a spec may fake the date alone and leave the timers real.
    const nextTurn = wait();
    if (vi.isFakeTimers()) await vi.advanceTimersByTimeAsync(1);
    await nextTurn;
  }
}
