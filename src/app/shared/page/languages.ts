import type { ContextData } from '../../core/context/init/init-document';

/** The languages on offer: the brand's, else the store's. */
export function languagesOf(context: ContextData): string[] {
  return context.languages ?? context.store?.languages ?? [];
}
