import { inject, Injectable } from '@angular/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { Store } from '../../model/store/store';
import { BaseMenuService } from './base-menu.service';

/** The menu service of the application: it follows the time chosen in the directory. */
@Injectable({ providedIn: 'root' })
export class MenuService extends BaseMenuService {
  private readonly directoryContext = inject(DirectoryContext);

  override getUserSelectTime_number(): number {
    return this.directoryContext.getUnixTime();
  }

  protected override storeClock(store: Store, time: number): number {
    return this.directoryContext.storeClock(store, time);
  }
}
