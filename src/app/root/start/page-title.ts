import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { sameId } from '../../model/id';
import { addressParam } from '../../platform/navigation/address';
import { localized } from '../../util/localized';

/** Names the tab, and with it bookmarks and history entries, after the place that the page is about. */
@Injectable({ providedIn: 'root' })
export class PageTitle {
  private readonly document = inject(DOCUMENT);
  private readonly context = inject(MainContext);
  private readonly zone = inject(NgZone);

  /** The records come after the page, and language and address change: so it looks at each turn. */
  follow(): void {
    this.fill();
    this.zone.onMicrotaskEmpty.subscribe(() => this.fill());
  }

  private fill(): void {
    const { brand, userLang } = this.context;
    const names = [this.place(), brand].map((record) => localized(record, userLang));
    const title = names.filter(Boolean).join(' – ');
    if (title && title !== this.document.title) this.document.title = title;
  }

  /** The context may still hold the place of an earlier page. */
  private place(): object | undefined {
    const { court, store } = this.context;
    const isHere = (kind: string, place?: { id?: string | number } | null) =>
      !!place && sameId(place.id, addressParam(this.document.location.href, kind));
    if (isHere('court', court) || isHere('courtId', court)) return court ?? undefined;
    return isHere('store', store) ? (store ?? undefined) : undefined;
  }
}
