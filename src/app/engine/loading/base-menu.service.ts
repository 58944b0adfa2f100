import { inject, Injectable } from '@angular/core';
import { storeClock } from '../../core/context/directory/store-clock';
import { MainContext } from '../../core/context/main-context';
import { Data } from '../../model/data';
import type { Category } from '../../model/menu/category';
import type { OrderMode } from '../../model/order/order-mode';
import type { Brand } from '../../model/store/brand';
import { fallbackPicture } from '../../model/store/fallback-picture';
import type { Store } from '../../model/store/store';
import { MethodPipe } from '../../util/caching/method-pipe';
import { DELAYS } from '../../util/delays';
import { admitsUser } from '../menu/availability/audience-rules';
import { MenuManager } from '../menu/menu-manager';

interface Picture {
  url?: string;
}

/** Tells the menu manager who is ordering and when, and gets the categories to show. */
@Injectable({ providedIn: 'root' })
export class BaseMenuService {
  protected readonly menuManager = inject(MenuManager);
  protected readonly context = inject(MainContext);

  /** "member" or "guest", followed by the markers. */
  userTypes: string[] = [];
  /** The user types that the table's passes grant. */
  markers: string[] = [];

  /** The categories that can be ordered from. They are copies: the loaded menu stays whole. */
  processCats(store: Store, mode: OrderMode | null | undefined, time?: number | null): Category[] {
    const preview = this.menuManager.debugTime;
    const wanted = (time ?? (preview || this.getUserSelectTime_number())) || preview || Date.now();
    const storeTime = wanted === preview ? wanted : this.storeClock(store, wanted);
    console.warn('processCats by time', new Date(storeTime));

    this.initUsersTypes();
    const categories = this.menuManager.getAvailableCategories(
      store,
      storeTime,
      mode === 'takeaway',
      mode,
    );
    return this.categoriesFliterByUserTypes(categories, this.userTypes);
  }

  /** Works out the user types anew. A device that signed itself in is still a guest. */
  initUsersTypes(): void {
    const { member } = this.context;
    const standing = member && member.method !== 'device' ? 'member' : 'guest';
    this.menuManager.userTypes = this.userTypes = [...new Set([standing, ...this.markers])];
  }

  /** Takes the markers of a session; one without passes leaves the earlier ones. */
  setMarkers(markers: string[] | null | undefined): void {
    if (markers?.length) this.markers = markers;
  }

  /** Whether something that is meant for `users` is open to a customer of these types. */
  isAllowed(_record: unknown, users: string[] | null | undefined, types: string[]): boolean {
    return admitsUser({ users }, types);
  }

  categoriesFliterByUserTypes(categories: readonly Category[], types: string[]): Category[] {
    return categories.filter((category) => this.isAllowed(category, category.users, types));
  }

  /** The brand's picture for a category or an item that has none of its own. */
  @MethodPipe(DELAYS.fallbackPictureMemoLifetime)
  getDefaultImage(isCategory: boolean, brand?: Brand | null, size?: number): string | undefined {
    const url = fallbackPicture(brand, isCategory ? 'category' : 'item');
    return this.getImageUrl({ url }, size);
  }

  getImageUrl(image: Picture | null | undefined, size?: number): string | undefined {
    return Data.getImageUrl(image?.url, size, false);
  }

  /** The time for which the guest orders. */
  getUserSelectTime_number(): number {
    return Date.now();
  }

  protected storeClock(store: Store, time: number): number {
    return storeClock(store, time);
  }
}
