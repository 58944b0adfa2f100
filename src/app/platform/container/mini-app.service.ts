import { inject, Injectable } from '@angular/core';
import type { MemberRecord } from '../../core/context/member/member-record';
import { MiniProgramBridgeService } from '../device/mini-program-bridge.service';

/** `app` and `miniContainer` tell which wallet the container belongs to. */
export interface MiniAppSystemInfo {
  app?: string;
  miniContainer?: string;
  [member: string]: unknown;
}

export interface TradePayResult {
  resultCode?: string;
  message?: string;
}

/** What a wallet needs of the back end's answer to a posted order. */
export interface PayableOrder {
  charge?: { paymentUrl?: unknown; paymentInfo?: { orderStr?: unknown } | null } | null;
}

type Callback = (answer?: unknown) => void;

/** Reaches the wallet in whose mini program the application runs. No request has a time-out. */
@Injectable({ providedIn: 'root' })
export class MiniAppService {
  private readonly bridge = inject(MiniProgramBridgeService);

  /** Null without a container. */
  static getSystemInfoStatic(): Promise<MiniAppSystemInfo | null> {
    return new Promise((resolve) =>
      MiniProgramBridgeService.invokeMethodStatic<MiniAppSystemInfo>('getSystemInfo', [], resolve),
    );
  }

  /** The container's own alert. */
  static myMiniAlert(options: { title?: string; content?: string }): void {
    quietly(() => window.my?.alert?.(options));
  }

  /** The container's own loading indicator. */
  static myMiniLoading(show: boolean, options?: object): void {
    quietly(() => (show ? window.my?.showLoading?.(options) : window.my?.hideLoading?.()));
  }

  /** Writes to the container's log. */
  echoLog(values: unknown[], callback?: Callback): void {
    this.ask('echo', values, callback);
  }

  saveMemberToMiniapp(member: MemberRecord | null | undefined, callback?: Callback): void {
    this.ask('saveMember', [member], callback);
  }

  /** Has the wallet pay a posted order. The callback gets null without a container. */
  tradePay({ charge }: PayableOrder, callback?: (result: TradePayResult | null) => void): void {
    const orderStr = charge?.paymentInfo?.orderStr;
    const paymentUrl = charge?.paymentUrl;
    const payment = orderStr ? { orderStr } : { ...(!!paymentUrl && { paymentUrl }) };
    this.bridge.invokeMethod<TradePayResult>('tradePay', [payment], (result) => callback?.(result));
  }

  shareMiniMessage({ title, desc }: { title?: string; desc?: string }, callback?: Callback): void {
    this.bridge.invokeMethod('share', [{ title, desc }], (answer) => callback?.(answer));
  }

  /** An empty answer is not passed on; without a container the callback gets nothing, at once. */
  private ask(method: string, params: unknown[], callback?: Callback): void {
    if (!this.bridge.isAvailable()) return callback?.();
    this.bridge.invokeMethod(method, params, (answer) => answer && callback?.(answer));
  }
}

function quietly(call: () => void): void {
  try {
    call();
  } catch {
    // What the container cannot draw must not stop a payment.
  }
}
