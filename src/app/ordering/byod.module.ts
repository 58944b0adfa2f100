import { DecimalPipe } from '@angular/common';
import { inject, NgModule, type Type } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MemberContext } from '../core/context/member/member-context';
import { OrderContext } from '../core/context/order/order-context';
import { FavoriteItemService } from '../engine/loading/favorite-item.service';
import { OrderContextManager } from '../engine/loading/order-context-manager';
import { LazyService } from '../platform/container/lazy.service';
import { AgreementService } from '../shared/agreements/agreement.service';
import { LazyDialogService } from '../shared/dialogs/lazy-dialog.service';
import { DialogService } from '../ui/dialogs/dialog.service';
import { ByodHostComponent } from './byod-host.component';
import { BYOD_ROUTES } from './byod.routes';
import { ItemCardComponent } from './menu/grid/card/item-card.component';

/** The ordering pages. Loading it also lets the screens outside reach the ordering services. */
@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: ByodHostComponent, children: BYOD_ROUTES }]),
  ],
  providers: [DecimalPipe, { provide: DialogService, useClass: LazyDialogService }],
})
export class ByodModule {
  /** The parts that serve a theme which has no module of its own. */
  static readonly components = new Map<string, Type<object>>([['item-card', ItemCardComponent]]);

  static getComponent(name: string): Type<object> | undefined {
    return ByodModule.components.get(name);
  }

  constructor() {
    // Also when the router has created it: `lazyLoad` then shares this instance.
    LazyService.loadedModules.set('byod', ByodModule);
    const locator = inject(LazyService);
    locator.setService('OrderContextManager', inject(OrderContextManager));
    locator.setService('OrderContext', inject(OrderContext));
    locator.setService('MemberContext', inject(MemberContext));
    locator.setService('AgreementService', inject(AgreementService));
    locator.setService('DialogService', inject(DialogService));
    locator.setService('FavoriteItemService', inject(FavoriteItemService));
  }
}
