import { Injectable } from '@angular/core';

type Parts = typeof import('./dialog-kit.parts');

/** The component kit's part in dialogs, fetched beside the init document. */
@Injectable({ providedIn: 'root' })
export class DialogKit {
  private loading?: Promise<Parts>;
  /** Missing until the code has arrived. */
  parts?: Parts;

  load(): Promise<Parts> {
    this.loading ??= this.fetch();
    return this.loading;
  }

  private async fetch(): Promise<Parts> {
    try {
      return (this.parts = await import('./dialog-kit.parts'));
    } catch (error) {
      this.loading = undefined;
      throw error;
    }
  }
}
