import { WebPlugin } from '@capacitor/core';
import { APPBOY_COMMANDS, APPBOY_QUERIES, APPBOY_SETTERS } from '../plugin-contract';

/** A browser has no phone client: every operation only warns. */
export class AppboyWeb extends WebPlugin {
  constructor() {
    super();
    const warn = async (...argument: unknown[]) => console.warn('web not suppport', ...argument);
    for (const operation of [...APPBOY_QUERIES, ...APPBOY_COMMANDS, ...APPBOY_SETTERS]) {
      Object.assign(this, { [operation]: warn });
    }
  }
}
