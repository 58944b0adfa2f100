import type { Provider } from '@angular/core';

/** Ties the tokens of `core/upper-services.ts` to their classes. */
export const UPPER_SERVICE_PROVIDERS: Provider[] = [];
