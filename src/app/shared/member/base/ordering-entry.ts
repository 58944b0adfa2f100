import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { CrmDialogService } from '../dialogs/crm-dialog.service';
import { CrmModeSelectorComponent } from '../dialogs/crm-mode-selector.component';
import { CrmStoreService } from '../services/crm-store.service';

/** The modes that need neither a table nor an address. */
const DIRECT_MODES = ['dinein', 'takeaway', 'pickup'];

/** The way from the member area into ordering. It asks only what is not clear by itself. */
@Injectable({ providedIn: 'root' })
export class OrderingEntry {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MemberContext);
  private readonly dialogs = inject(CrmDialogService);
  private readonly routingService = inject(CrmRoutingService);
  private readonly storeService = inject(CrmStoreService);

  enter(): void {
    const { storeService } = this;
    const stores = this.context.brand?.stores;
    if (storeService.isSingleStoreMode()) {
      storeService.openByod(storeService.mode, storeService.spot, storeService.spotKey);
    } else if (stores?.length === 1) {
      this.enterStore(stores[0]);
    } else {
      this.routingService.goDirectory();
    }
  }

  /** Opens the store's menu, in the one mode that it has or in the one that is picked. */
  enterStore(store: Store): void {
    this.context.store = store;
    this.context.storeId = store.id;
    this.storeService.setCurrentStore(store);
    const modes = store.modes?.filter((mode) => DIRECT_MODES.includes(mode)) ?? [];
    if (store.closed) {
      const title = this.t.instant('crm.home.home-page.store-temp-closed-title');
      this.dialogs.showAlert(title, store.closedMessage ?? '');
    } else if (!modes.length || !this.storeService.isCurrentStoreOpened()) {
      this.dialogs.showAlert('', this.t.instant('crm.home.home-page.store-closed-msg'));
    } else if (modes.length === 1) {
      this.storeService.openByod(modes[0]);
    } else {
      this.askForMode(modes);
    }
  }

  private askForMode(modes: OrderMode[]): void {
    const options = { panelClass: 'confirm-dialog' };
    this.dialogs
      .openDialog<CrmModeSelectorComponent, OrderMode>(CrmModeSelectorComponent, { modes }, options)
      .afterClosed()
      .subscribe((mode) => mode && this.storeService.openByod(mode));
  }
}
