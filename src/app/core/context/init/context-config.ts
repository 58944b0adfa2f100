import type { Settings } from '../settings';

/** A brand's configuration record. */
export interface ContextConfig {
  data?: Settings;
}

/** Texts by key; a key with dots is a table within a table. */
export interface KeyTable {
  [key: string]: string | KeyTable;
}
