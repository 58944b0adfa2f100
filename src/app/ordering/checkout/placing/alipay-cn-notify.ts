import { inject, Injectable } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { PaymentEntry } from '../../../payment';
import {
  type ConsentAnswer,
  MiniProgramBridgeService,
} from '../../../platform/device/mini-program-bridge.service';
import {
  askAuthCode,
  askForMessages,
  templateIdsOf,
} from '../../../platform/device/wallet-messages';
import { globalTessaly } from '../../../util/tessaly';

/** Inside the China wallet, asks the guest to allow messages about the order. */
@Injectable({ providedIn: 'root' })
export class AlipayCnNotify {
  private readonly settingManager = inject(SettingManager);
  private readonly platformService = inject(PlatformService);
  private readonly bridgeService = inject(MiniProgramBridgeService);
  private readonly orderManager = inject(OrderManager);

  /** Ends when the guest has answered. The payment goes on whatever comes of it. */
  async askIfDue(entry: PaymentEntry | null): Promise<void> {
    const { platformService, orderManager } = this;
    const isDue =
      this.settingManager.get('enableAlipayCnNotificationSubscribe') &&
      platformService.isAliApp() &&
      platformService.getContainer() === 'alipay-cn' &&
      entry?.gateway === 'adyen' &&
      entry.method === 'adyen' &&
      !orderManager.alipayCnNotify;
    if (!isDue) return;
    try {
      const answer = await this.subscribeAlipayCnNotify();
      orderManager.alipayCnNotify = !!answer?.success && answer.type === 'AGREE';
    } catch (error) {
      console.warn('The wallet could not ask for consent', error);
    }
    orderManager.alipayCnAuthCode = '';
  }

  private async subscribeAlipayCnNotify(): Promise<ConsentAnswer | null> {
    const auth = await askAuthCode(this.bridgeService);
    if (!auth) return null;
    const authCode = (this.orderManager.alipayCnAuthCode = auth.authCode ?? '');
    const environment = globalTessaly().profile?.production ? undefined : 'PRE';
    const request = {
      appId: this.platformService.getAlipayAppId(),
      authCode,
      templateIds: templateIdsOf(auth),
    };
    return askForMessages(this.bridgeService.my, request, environment);
  }
}
