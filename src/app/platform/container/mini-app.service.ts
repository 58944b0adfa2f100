import { inject, Injectable, Injector } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../core/backend/api-answer';
import { ApiRequest } from '../../core/backend/api-request';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { hasLeft } from '../../core/context/member/sign-outs';
import { injectLater } from '../../core/inject-later';
import { ORDER_MANAGER } from '../../core/upper-services';
import type { Id } from '../../model/id';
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

/** What a page outside any container works with. */
const SAMPLE_SYSTEM_INFO: MiniAppSystemInfo = { app: 'browser' };

/** Reaches the wallet in whose mini program the application runs. No request has a time-out. */
@Injectable({ providedIn: 'root' })
export class MiniAppService {
  private readonly bridge = inject(MiniProgramBridgeService);
  private readonly memberContextManager = injectLater(MemberContextManager);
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
    this.ask('echo', values, callback);
  }

  /** @param onNobody Hears that the container has no member. */
  getContainerMember(callback?: Callback<MemberRecord>, onNobody?: () => void): void {
    this.ask('getMember', [], callback, { onEmpty: onNobody });
  }

  saveMemberToMiniapp(member: MemberRecord | null | undefined, callback?: Callback): void {
    this.ask('saveMember', [member], callback);
  }

  getSystemInfo(callback?: Callback<MiniAppSystemInfo>): void {
    this.ask('getSystemInfo', [], callback, { outside: SAMPLE_SYSTEM_INFO });
  }

  /** Leaves this page for one of the wallet's own. */
  navigateToAlipayPage(url: string, callback?: Callback): void {
    this.send('navigateToAlipayPage', [{ url }], callback);
  }

  /** What the user lets anybody know, such as the nickname. */
  getOpenUserInfo(callback?: Callback): void {
    this.send('getOpenUserInfo', [], callback);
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

  /** Takes over the container's member. A guest's cart goes on with him; that of another `former` is emptied. */
  setMember(member: MemberRecord, former: MemberRecord | null): void {
    if (former?.sessionId !== member.sessionId) {
      this.echoLog(['container member switched']);
      if (hasLeft(former, member)) this.forgetFormer();
    }
    this.memberContextManager().setMemberData(member);
  }

  private forgetFormer(): void {
    void this.orderManager().emptyEveryCart();
    this.memberContextManager().forgetQueueTicket();
  }

  /** Signs in with the code that the wallet has issued for its user. */
  alipayLogin(
    brandId: Id,
    container: string,
    appId: string,
    authCode: string,
  ): Observable<MemberRecord | undefined> {
    const query = new URLSearchParams({ authCode, brandId: String(brandId), container, appId });
    return Object.assign(this.aq, { method: 'post', url: `/api/v1/store/aplogin.json?${query}` })
      .getJson<ApiAnswer<MemberRecord> | null>()
      .pipe(map((answer) => answer?.data));
  }

  /** Without a container the callback is called at once, with what `outside` says. */
  private ask<T>(
    method: string,
    params: unknown[],
    callback?: Callback<T>,
    { outside, onEmpty }: { outside?: T; onEmpty?: () => void } = {},
  ): void {
    if (this.bridge.isAvailable()) this.send(method, params, callback, onEmpty);
    else callback?.(outside);
  }

  /** An empty answer is not passed on. */
  private send<T>(
    method: string,
    params: unknown[],
    callback?: Callback<T>,
    onEmpty?: () => void,
  ): void {
    this.bridge.invokeMethod<T>(method, params, (answer) =>
      answer ? callback?.(answer) : onEmpty?.(),
    );
  }
}

function quietly(call: () => void): void {
  try {
    call();
  } catch {
    // What the container cannot draw must not stop a payment.
  }
}
