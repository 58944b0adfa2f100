/*
 * Offers a signed-in member the store visited last and, when it is chosen, passes it with the mode
 * to the directory service. One request on init fetches the bookmarks, and offer() decides whether
 * the first of them may be shown. Until an entry passes, lastVisitedStore stays undefined.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { sameSession } from '../../../core/answers';
import { MemberContext } from '../../../core/context/member/member-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { BaseComponent } from '../../../ui/base.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

interface Bookmark {
  lastVisited?: boolean;
  store?: Store & { terminated?: boolean; published?: boolean };
}

/** The store of the member's last order, to order there again. Guests have none. */
@Component({
  selector: 'app-member-last-store',
  imports: [LocaleStringPipe, TranslatePipe],
  templateUrl: './member-last-store.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberLastStoreComponent extends BaseComponent implements OnInit {
  private readonly memberContext = inject(MemberContext);
  private readonly directoryService = inject(DirectoryService);
  /**
   * ngOnInit() runs outside the injection context, so takeUntilDestroyed() has to be given this.
   */
  private readonly destroyRef = inject(DestroyRef);

  @Input({ required: true }) mode!: OrderMode;

  lastVisitedStore?: Store;

  ngOnInit(): void {
    // Without a real member no request is made at all.
    if (!this.memberContext.isSignedIn() || this.memberContext.isGuest()) return;
    const { brand, groupId } = this.context;
    const kind = { type: 'Store', includeLastVisited: true };
    this.dataService
      .get<Bookmark[]>('/api/v1/store/bookmark.json', { ...kind, brandId: brand?.id, groupId })
      .pipe(sameSession(this.configService), takeUntilDestroyed(this.destroyRef))
      // Without an answer there is just nothing to offer.
      .subscribe({ next: ([last]) => this.offer(last), error: console.warn });
  }

  goLastVisitedStore(store: Store): void {
    void this.directoryService.selectStore(store, this.mode);
  }

  /**
   * An empty answer makes the first entry undefined; the default object then stands in for it,
   * where destructuring undefined would throw.
   */
  private offer({ lastVisited, store }: Bookmark = {}): void {
    // The setting, on by default, picks the test. A store with neither flag passes when it is on,
    // since it is not terminated, and fails when it is off, since it is not published.
    const goesByEnd = this.settingManager.get('hideStoreBaseOnTerminated', true);
    const isThere = goesByEnd ? !store?.terminated : !!store?.published;
    if (lastVisited && isThere) this.lastVisitedStore = store;
  }
}
