/*
 * Builds the lines that open each bridge page. It calls `inject`, so it must run in an injection
 * context, such as a field initialiser.
 */
import { inject } from '@angular/core';
import { globalTessaly } from '../../util/tessaly';
import type { BridgeLine } from './bridge-view.component';
import { PwaService } from './pwa.service';

/** What every bridge page says about itself and its browser. */
export function pageFacts(): BridgeLine[] {
  // Taken once, so the line keeps the address the page was opened with.
  const localUrl = location.href;
  const haveServiceWorker = inject(PwaService).haveServiceWorker();
  return [
    { label: 'URL: ', read: () => localUrl },
    { label: 'Version: ', read: () => globalTessaly().version },
    { label: 'Agent: ', read: () => navigator.userAgent },
    { label: 'HAVE SERVICE WORKER: ', read: () => haveServiceWorker },
  ];
}
