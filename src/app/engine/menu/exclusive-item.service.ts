import { Injectable } from '@angular/core';
import { MemberContext } from '../../core/context/member/member-context';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { type Id, sameId } from '../../model/id';
import type { Menu } from '../../model/menu/menu';
import { exclusiveItemIds } from './prepare-menu';

/** The items of the current menu that only members may order, and only in the brand's app. */
@Injectable({ providedIn: 'root' })
export class ExclusiveItemService {
  private readonly platform = injectLater(PlatformService);
  private readonly memberContext = injectLater(MemberContext);

  exclusiveItems: Id[] = [];

  setExclusiveItems(ids: Id[] = []): void {
    this.exclusiveItems = ids;
  }

  getExclusiveItems(): Id[] {
    return this.exclusiveItems;
  }

  existInExclusive(itemId: Id | null | undefined): boolean {
    return this.exclusiveItems.some((id) => sameId(id, itemId));
  }

  /** The phone app takes orders in its ordering browser or, without one, on pages of its own. */
  isInApp(): boolean {
    const platform = this.platform();
    return platform.isSDK() || platform.isNative();
  }

  /** Inside the app, an item for members does not come back into a guest's cart. */
  isBarred(itemId: Id | null | undefined): boolean {
    return this.isInApp() && this.existInExclusive(itemId) && !this.memberContext().isMember();
  }

  /** Takes the list from a prepared menu. */
  initExclusive(menu?: Menu | null): void {
    this.exclusiveItems = [];
    if (typeof menu !== 'object' || !menu) {
      console.warn('Invalid menu structure');
      return;
    }
    try {
      this.exclusiveItems = exclusiveItemIds(menu);
    } catch (error) {
      console.error('Error processing exclusive items:', error);
    }
  }
}
