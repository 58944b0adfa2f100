import type { Pictured } from '../../../util/has-image';
import { localized } from '../../../util/localized';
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

  getImage(record: Pictured | null | undefined, key: string): string | undefined {
    return record?.images?.[key]?.url;
  }

  /** A record's text in the content language. English is the plain member itself. */
  getLangValue(
    record: object | null | undefined,
    field: string,
    language = this.context.contentLang,
  ): string {
    return localized(record, language?.includes('en') ? null : language, field);
  }

  isDev(): boolean {
    return this.configService.isDev();
  }
}
