import { WebPlugin } from '@capacitor/core';
import { APPBOY_COMMANDS, APPBOY_QUERIES, APPBOY_SETTERS } from '../plugin-contract';

/** A browser has no phone client: every operation only warns, without the guest's details. */
export class AppboyWeb extends WebPlugin {
  constructor() {
    super();
    for (const operation of [...APPBOY_QUERIES, ...APPBOY_COMMANDS, ...APPBOY_SETTERS]) {
      Object.assign(this, { [operation]: async () => console.warn('web not suppport', operation) });
    }
  }
}
