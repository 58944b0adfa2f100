import { inject, Injectable } from '@angular/core';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { LazyLoadService } from './lazy-load.service';
import { LazyService, type ServiceRoles } from './lazy.service';

/** Hands the services of ordering and directory to the pages that do not load them by themselves. */
@Injectable({ providedIn: 'root' })
export class HomeService {
  /** A store's landing page has asked already whether to tie the member to the table. */
  static displayedBindMember = false;

  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly lazyService = inject(LazyService);

  readonly context = inject(SubscribeService);

  // Filled by `lazyload`
  orderContext?: ServiceRoles['OrderContext'];
  orderContextManager?: ServiceRoles['OrderContextManager'];
  favoriteItemService?: ServiceRoles['FavoriteItemService'];
  memberContext?: ServiceRoles['MemberContext'];
  dialogService?: ServiceRoles['DialogService'];
  // By `lazyloadCourt`
  directoryService?: ServiceRoles['DirectoryService'];

  /** Loads the ordering module. There is no call back when it cannot be loaded. */
  lazyload(callback?: (home: HomeService) => void): void {
    this.lazyLoadService.lazyLoad('byod', () => {
      this.orderContext = this.lazyService.getService('OrderContext');
      this.orderContextManager = this.lazyService.getService('OrderContextManager');
      this.favoriteItemService = this.lazyService.getService('FavoriteItemService');
      this.memberContext = this.lazyService.getService('MemberContext');
      this.dialogService = this.lazyService.getService('DialogService');
      callback?.(this);
    });
  }

  /** The same for the directory module. */
  lazyloadCourt(callback?: (home: HomeService) => void): void {
    this.lazyLoadService.lazyLoad('directory', () => {
      this.directoryService = this.lazyService.getService('DirectoryService');
      callback?.(this);
    });
  }
}
