import { inject } from '@angular/core';
import { distinctUntilChanged, fromEvent, map, type Observable, skip, startWith } from 'rxjs';
import { PlatformService } from './platform.service';

/** Tells when a resized window has become one of another screen class. Call it in a constructor. */
export function screenClassChanges(): Observable<string> {
  const platformService = inject(PlatformService);
  return fromEvent(window, 'resize').pipe(
    map(() => {
      platformService.updateLayout();
      return platformService.platform;
    }),
    startWith(platformService.platform),
    distinctUntilChanged(),
    skip(1),
  );
}
