import { inject, Injector, type ProviderToken } from '@angular/core';

/**
 * Like `inject`, but the service is made at its first use. For services that must not exist before
 * the first init document, and for two services that need each other.
 */
export function injectLater<T>(token: ProviderToken<T>): () => T {
  const injector = inject(Injector);
  return () => injector.get(token);
}
