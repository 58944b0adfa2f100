import type { ContextData, InitJson } from '../core/context/init/init-document';

/** The page's global context object: the init documents so far, merged member by member. */
export interface Tessaly extends InitJson {
  /** "cn" on the mainland China network. */
  network?: string;
  /** Whether the browser shows WebP images. */
  webp?: boolean;
  /** The screen class. */
  platform?: string;
  /** "scan" when the guest came from a table's QR code. */
  referral?: string;
}

declare global {
  // A `var`, so that it is a member of both `window` and `globalThis`.
  var tessaly: Tessaly | undefined;
}

/** The global context object, created on first need. */
export function globalTessaly(): Tessaly {
  return (globalThis.tessaly ??= {});
}

/** The current context. Outside the moment in which a document is applied, this is the event bus. */
export function globalContext(): ContextData {
  return globalThis.tessaly?.context ?? {};
}
