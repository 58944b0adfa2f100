import { CrmBase } from './crm-base';

/** A small part of a member page. Its dialogs are the host's; without a host, the application's. */
export abstract class CrmBaseComponent extends CrmBase {
  superloading(on: boolean): void {
    const { app } = this.context;
    (app?.superloading ? app : this.dialogService).superloading?.(on);
  }

  showError(error: unknown): void {
    const { app } = this.context;
    (app?.showError ? app : this.dialogService).showError?.(error);
  }
}
