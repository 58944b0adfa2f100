import { Injectable } from '@angular/core';
import { apiPath } from '../../core/backend/api-path';
import type { Id } from '../../model/id';
import { CrmBaseService } from '../../ui/crm-base.service';
import { isObject } from '../../util/is-object';

/** The kinds of entries that have an address of their own. */
const KINDS = ['notice', 'message'];

/** Which entries of the brand's inbox have been read on this device, and where one is found. */
@Injectable({ providedIn: 'root' })
export class InboxService extends CrmBaseService {
  /** By id and kind: "5.notice". Marks are never taken away. */
  seenMessageMap: Record<string, unknown> = {};

  constructor() {
    super();
    this.load();
  }

  private get key(): string {
    return `message.${this.context.brandId}`;
  }

  /** Takes the marks of the present brand. Who counts unread entries does this first. */
  load(): void {
    const marks = this.configs.getLocal(this.key);
    this.seenMessageMap = isObject(marks) ? marks : {};
  }

  save(): void {
    this.configs.setLocal(this.key, this.seenMessageMap);
  }

  seenMessage(id: Id | undefined, kind: string | undefined): void {
    this.seenMessageMap[`${id}.${kind}`] = true;
    this.save();
  }

  isMessageSeen(id: Id | undefined, kind: string): boolean {
    return !!this.seenMessageMap[`${id}.${kind}`];
  }

  /** A body as markup. Whoever shows it cleans it, and leaves its links to the host. */
  genNewBody(body?: string | null): string {
    return (body ?? '').replaceAll('\n', '<br/>');
  }

  getMessageDetailURL(kind: string, id: Id | undefined): string | null {
    if (!KINDS.includes(kind) || id === undefined) return null;
    // Encoded, since the id may come from the page's address.
    return apiPath`/api/v1/crm/${kind}/${id}.json`;
  }
}
