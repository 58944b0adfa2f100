/*
 * Turns the current cart into a pre-order that outlives the visit. A setting decides the path:
 * either the cart is posted to the store and the device then keeps the `uuid` from the answer, or
 * the cart itself is kept on the device. Both paths end in one stamping step, which writes the
 * record to the pre-order context and hands a copy to the host app. Once the order has been
 * placed, both copies are dropped.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ApiAnswer } from '../../core/backend/api-answer';
import { DataService } from '../../core/backend/data.service';
import { ConfigService } from '../../core/backend/profile/config.service';
import { StorageService } from '../../core/backend/storage/storage.service';
import { MainContext } from '../../core/context/main-context';
import { OrderContext } from '../../core/context/order/order-context';
import { PreOrderContext, type SavedPreOrder } from '../../core/context/order/pre-order-context';
import { SettingManager } from '../../core/context/setting-manager';
import type { OrderData } from '../../model/order/order-record';
import { NativeCommunicateAppSdkService } from '../../platform/container/native/native-communicate-app-sdk.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { OrderManager } from '../order/order-manager';

/**
 * One week in milliseconds, 604,800,000.
 */
const LIFETIME = 7 * 24 * 60 * 60 * 1000;

/** Keeps the cart as a pre-order for a later visit: on the device, or with the store too. */
@Injectable({ providedIn: 'root' })
export class PreOrderSaver {
  private readonly dataService = inject(DataService);
  private readonly configs = inject(ConfigService);
  private readonly storage = inject(StorageService);
  private readonly settings = inject(SettingManager);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly preOrderContext = inject(PreOrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly dialogService = inject(DialogService);
  private readonly hostApp = inject(NativeCommunicateAppSdkService);

  /** False when the store should have got it and did not; the guest has then been told. */
  async save(): Promise<boolean> {
    const cart = this.orderContext.makeSaveData();
    if (this.settings.get('preOrderSameAsPrekiosk')) {
      // Must come before `post()`, which takes the order to send from this field.
      this.preOrderContext.data = cart;
      // Both run side by side, but only the outcome of the post is returned. A rejected local save
      // rejects the whole call.
      const [posted] = await Promise.all([this.post(), this.preOrderContext.save()]);
      return posted;
    }
    // Without a cart nothing is written, and the answer is still true.
    if (cart) await this.keep(cart);
    return true;
  }

  /** Posts the pre-order, in place of an earlier one; then only its `uuid` is kept here. */
  async post(): Promise<boolean> {
    const { data, contextId } = this.preOrderContext;
    // Nothing to send counts as success, so no error is shown for an empty cart.
    if (!data?.order) return true;
    // A copy, so that the fields set here and the `uuid` below don't end up in the context's own
    // order.
    const order = {
      ...data.order,
      type: 'preorder',
      session: this.orderManager.order?.session || this.configs.getSessionId(),
      takeout: this.orderManager.isTakeout(),
    };
    try {
      const earlier = contextId && (await this.storage.getStorage<SavedPreOrder>(contextId));
      if (earlier && earlier.uuid) order.uuid = earlier.uuid;
      const answer = await firstValueFrom(
        this.dataService.postWithBody<ApiAnswer<OrderData> & { uuid?: string }>(
          '/api/v1/menu/order.json',
          order,
        ),
      );
      this.preOrderContext.order = answer.data ?? null;
      // Being awaited inside the `try`, a failure to keep the record is shown and answered with
      // false too, even though the store has the order by then.
      await this.keep({ uuid: answer.uuid ?? answer.data?.uuid });
      return true;
    } catch (error) {
      this.dialogService.showError(error);
      return false;
    }
  }

  /** What was prepared for a table has been ordered there; the host app holds a copy of it too. */
  async forget(): Promise<void> {
    const { context, hostApp, preOrderContext } = this;
    // Clearing waits for this, or a restore still under way could bring the old record back.
    await preOrderContext.restored;
    preOrderContext.clear();
    const brandId = this.orderContext.brand?.id ?? context.brandId ?? '';
    void hostApp.removeObject(hostApp.getPreOrderKey(brandId));
    await preOrderContext.save();
  }

  private keep(record: SavedPreOrder): Promise<void> {
    // Read once, so that `expire` lies exactly `LIFETIME` after `saved`: 1,000 gives 604,801,000.
    const saved = Date.now();
    const stamped = { ...record, saved, expire: saved + LIFETIME };
    this.preOrderContext.data = stamped;
    // Not awaited: the returned promise covers the context's save only.
    void this.hostApp.setStorage(this.hostApp.getPreOrderKey(this.context.brandId ?? ''), stamped);
    return this.preOrderContext.save();
  }
}
