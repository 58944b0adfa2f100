import { WebPlugin } from '@capacitor/core';
import type { ScanPlugin } from '../plugin-contract';

/** A browser has no scanner screen of the shell. */
export class ScanWeb extends WebPlugin implements ScanPlugin {
  async scan(options: object): Promise<never> {
    console.log(options);
    throw new Error('Web Method not implemented.');
  }
}
