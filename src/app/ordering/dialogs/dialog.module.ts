import { DecimalPipe } from '@angular/common';
import { NgModule, type Type } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NavParams } from '../../platform/navigation/nav-params';
import { LazyDialogService } from '../../shared/dialogs/lazy-dialog.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { DialogHostComponent } from './base/dialog-host.component';
import { DIALOG_ROUTES, DIALOGS, type DialogLoader } from './dialog.routes';

/** The dialogs that can be opened by name. The names are texts: a build may shorten class names. */
const REGISTRY = new Map<string, DialogLoader>([
  ['DialogHostComponent', async () => DialogHostComponent],
  ['ComboDialogComponent', DIALOGS.combo],
  ['SegmentModifiersDialogComponent', DIALOGS.segmentModifiers],
  ['AllModifiersDialogComponent', DIALOGS.allModifiers],
  ['VariationsItemsDialogComponent', DIALOGS.variations],
  ['TncDialogComponent', DIALOGS.terms],
  ['AlacarteDialogComponent', DIALOGS.alacarte],
  ['SelectTimeDialogComponent', DIALOGS.time],
  ['PhDiscountDialogComponent', DIALOGS.discountCards],
  ['ItemRemarkDialogComponent', DIALOGS.remark],
  [
    'BlockedLocationAlertDialogComponent',
    () =>
      import('../../shared/dialogs/blocked-location-alert-dialog.component').then(
        (m) => m.BlockedLocationAlertDialogComponent,
      ),
  ],
  [
    'DeleteAddressConfirmationDialogComponent',
    () =>
      import('../../shared/dialogs/address/delete-address-confirmation-dialog.component').then(
        (m) => m.DeleteAddressConfirmationDialogComponent,
      ),
  ],
  [
    'DeliveryNotAvailableAlertDialogComponent',
    () =>
      import('../../shared/dialogs/address/delivery-not-available-alert-dialog.component').then(
        (m) => m.DeliveryNotAvailableAlertDialogComponent,
      ),
  ],
  ['FilterVariationsComponent', DIALOGS.filterVariations],
]);

/** The dialogs of ordering. Both outlets mount it, each with providers of its own. */
@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: DialogHostComponent, children: DIALOG_ROUTES }]),
  ],
  providers: [
    { provide: NavParams, useFactory: () => new NavParams() },
    DecimalPipe,
    { provide: DialogService, useClass: LazyDialogService },
  ],
})
export class DialogModule {
  /** Loads the component that is registered under the name; null for any other name. */
  static async getComponent(name: string): Promise<Type<unknown> | null> {
    return REGISTRY.get(name)?.() ?? null;
  }
}
