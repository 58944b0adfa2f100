import { inject, Injectable, Injector } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../core/backend/api-answer';
import { ApiRequest } from '../../core/backend/api-request';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { MemberContext } from '../../core/context/member/member-context';
import type { MemberRecord } from '../../core/context/member/member-record';
import { injectLater } from '../../core/inject-later';
import { ORDER_MANAGER } from '../../core/upper-services';
import { globalContext } from '../../util/tessaly';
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

type Callback<T = unknown> = (answer?: T) => void;

const SAMPLE_SYSTEM_INFO: MiniAppSystemInfo = { app: 'browser', platform: 'web', language: 'en' };

/** Reaches the wallet in whose mini program the application runs. No request has a time-out. */
@Injectable({ providedIn: 'root' })
export class MiniAppService {
  private readonly bridge = inject(MiniProgramBridgeService);
  private readonly memberContext = injectLater(MemberContext);
  private readonly orderManager = injectLater(ORDER_MANAGER);
  private readonly aq = new ApiRequest(inject(Injector));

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
    this.askOrElse('echo', values, callback);
  }

  getContainerMember(callback?: Callback<MemberRecord>): void {
    this.askOrElse('getMember', [], callback);
  }

  saveMemberToMiniapp(member: MemberRecord | null | undefined, callback?: Callback): void {
    this.askOrElse('saveMember', [member], callback);
  }

  getSystemInfo(callback?: Callback<MiniAppSystemInfo>): void {
    this.askOrElse('getSystemInfo', [], callback, SAMPLE_SYSTEM_INFO);
  }

  navigateToAlipayPage(url: string, callback?: Callback): void {
    this.ask('navigateToAlipayPage', [{ url }], callback);
  }

  getOpenUserInfo(callback?: Callback): void {
    this.ask('getOpenUserInfo', [], callback);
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

  /** Takes over the container's member. Somebody else does not get the last one's cart. */
  setMember(member: MemberRecord | null | undefined): void {
    if (!member) return;
    const stored = LocalStorageService.getLocal<MemberRecord>('member');
    if (!stored || stored.sessionId !== member.sessionId) {
      this.echoLog(['container member switched']);
      this.orderManager().clearOrderItems();
    }
    globalContext().member = member;
    if (member.sessionId) this.setLocal('session', member.sessionId);
    this.memberContext().setMember(member);
    void this.memberContext().save();
  }

  setLocal(key: string, value: unknown): void {
    LocalStorageService.setLocal(key, value);
  }

  /** Signs in with the code that the wallet has issued for its user. */
  alipayLogin(
    brandId: string | number,
    container: string,
    appId: string,
    authCode: string,
  ): Observable<MemberRecord | undefined> {
    const query = new URLSearchParams({ authCode, brandId: String(brandId), container, appId });
    return Object.assign(this.aq, { method: 'post', url: `/api/v1/store/aplogin.json?${query}` })
      .getJson<ApiAnswer<MemberRecord> | null>()
      .pipe(map((answer) => answer?.data));
  }

  /** An empty answer is not passed on. */
  private ask<T>(method: string, params: unknown[], callback?: Callback<T>): void {
    this.bridge.invokeMethod<T>(method, params, (answer) => answer && callback?.(answer));
  }

  /** Without a container the callback gets `otherwise`. */
  private askOrElse<T>(method: string, params: unknown[], callback?: Callback<T>, otherwise?: T) {
    if (this.bridge.isAvailable()) this.ask(method, params, callback);
    else callback?.(otherwise);
  }
}

function quietly(call: () => void): void {
  try {
    call();
  } catch {
    // What the container cannot draw must not stop a payment.
  }
}
