import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/shell/platform.service';
import {
  type ConsentAnswer,
  MiniProgramBridgeService,
} from '../../platform/device/mini-program-bridge.service';
import {
  askForMessages,
  templateIdsOf,
  type WalletAuth,
} from '../../platform/device/wallet-messages';
import { DELAYS } from '../../util/delays';

/** Calls the wallet's mini program, and shows every answer in an alert. */
@Injectable()
export class WalletCalls {
  private readonly bridge = inject(MiniProgramBridgeService);
  private readonly platformService = inject(PlatformService);

  /** That of the last call. */
  answer?: unknown;

  /** The answer is null outside a mini program, and from one that keeps silent. */
  invoke<T>(method: string, params?: unknown): Promise<T | null> {
    return new Promise((resolve) => {
      const take = (answer: T | null) => {
        this.answer = answer;
        alert(JSON.stringify(answer));
        resolve(answer);
      };
      this.bridge.invokeMethod<T>(method, params, take, DELAYS.walletAnswer);
    });
  }

  /** Asks the guest to allow messages. Without an answer, it ends with nothing. */
  async subscribeToMessages(): Promise<ConsentAnswer | undefined> {
    try {
      const auth = await this.invoke<WalletAuth>('getAuthCode', [{ scopes: 'auth_base' }]);
      if (!auth) return undefined;
      const { authCode = '' } = auth;
      const templateIds = templateIdsOf(auth);
      const appId = this.platformService.getAlipayAppId();
      alert(`authCode: ${authCode} | alipayCnTemplateIds: ${templateIds} | appId: ${appId}`);
      const answer = await askForMessages(this.bridge.my, { appId, authCode, templateIds });
      alert(JSON.stringify(answer));
      if (answer.success && answer.type === 'AGREE') {
        console.log('Alipay-cn miniapp subscribeMsg OK');
      }
      return answer;
    } catch (error) {
      alert(error);
      return undefined;
    }
  }
}
