import { inject, Injectable, NgZone } from '@angular/core';
import { DELAYS } from '../../util/delays';
import { giveUpAfter } from '../../util/time/wait';

export interface MiniProgramRequest {
  callbackId: string;
  api: 'alipay';
  method: string;
  params: unknown;
  url: string;
  response: null;
}

export interface MiniProgramMessage {
  callbackId?: string;
  response?: unknown;
  /** Marks an answer to the wallet's own bridge. */
  serialId?: unknown;
}

/** The wallet's bridge between this web view and its mini program. */
export interface WalletBridge {
  postMessage?(request: MiniProgramRequest): void;
  onMessage?(message: MiniProgramMessage): void;
  alert?(options: object): void;
  showLoading?(options?: object): void;
  hideLoading?(): void;
  getEnv?(callback: (environment: unknown) => void): void;
  /** Makes the popup that asks whether the wallet may send messages. "PRE" is its test system. */
  createSubscribeMessage?(
    parent: HTMLElement,
    request: ConsentRequest,
  ): { requestSubscribeMessage(environment?: 'PRE'): void };
}

export interface ConsentRequest {
  appId: string | null;
  authCode: string;
  templateIds: string[];
  callback(answer: ConsentAnswer): void;
}

export interface ConsentAnswer {
  success?: boolean;
  /** "AGREE" for yes. */
  type?: string;
}

type Callback<T = unknown> = (response: T | null) => void;

declare global {
  interface Window {
    my?: WalletBridge;
    tessalyMiniCallbacks?: Record<string, Callback>;
    tessalyMiniappBridgeListening?: boolean;
  }
}

const LETTERS_AND_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Turns the one-way messages of a wallet's mini program into calls with answers. */
@Injectable({ providedIn: 'root' })
export class MiniProgramBridgeService {
  private readonly zone = inject(NgZone);

  my = MiniProgramBridgeService.getMy();
  lastRequest?: MiniProgramRequest;

  /** The wallet's bridge; it is listened to from the first time that it is seen. */
  static getMy(): WalletBridge | null {
    const { my } = window;
    if (my && !window.tessalyMiniappBridgeListening) {
      window.tessalyMiniappBridgeListening = true;
      listenTo(my);
    }
    return my ?? null;
  }

  /** `invokeMethod` for code without an instance: no time-out, and no entering of the zone. */
  static invokeMethodStatic<T>(method: string, params: unknown, callback: Callback<T>): void {
    post(MiniProgramBridgeService.getMy(), makeRequest(method, params), callback);
  }

  /** Answers a pending call. Each is answered once at most. */
  static doCallbackStatic(callbackId: string, response: unknown): void {
    const callbacks = pendingCallbacks();
    if (!Object.hasOwn(callbacks, callbackId)) return;
    const callback = callbacks[callbackId];
    delete callbacks[callbackId];
    callback(response);
  }

  static getRandomString(length: number, alphabet = LETTERS_AND_DIGITS): string {
    const draw = () => alphabet[Math.floor(Math.random() * alphabet.length)];
    return Array.from({ length }, draw).join('');
  }

  isAvailable(): boolean {
    return !!this.my?.postMessage;
  }

  /** The callback gets the answer; null without a mini program, or when the time has run out. */
  invokeMethod<T>(method: string, params: unknown, callback: Callback<T>, timeout = 0): void {
    const request = (this.lastRequest = makeRequest(method, params));
    if (this.isAvailable() && timeout > DELAYS.shortestMiniProgramTimeout) {
      giveUpAfter(timeout, () => this.doCallback(request.callbackId, null));
    }
    post<T>(this.my, request, (response) => this.zone.run(() => callback(response)));
  }

  doCallback(callbackId: string, response: unknown): void {
    MiniProgramBridgeService.doCallbackStatic(callbackId, response);
  }
}

function pendingCallbacks(): Record<string, Callback> {
  return (window.tessalyMiniCallbacks ??= {});
}

function listenTo(my: WalletBridge): void {
  const walletHandler = my.onMessage;
  my.onMessage = (message) => {
    if (message?.callbackId) {
      MiniProgramBridgeService.doCallbackStatic(message.callbackId, message.response);
    } else if (message?.serialId) {
      walletHandler?.call(my, message);
    }
  };
}

function makeRequest(method: string, params: unknown): MiniProgramRequest {
  const callbackId = `${method}_${MiniProgramBridgeService.getRandomString(7)}`;
  return { callbackId, api: 'alipay', method, params, url: location.href, response: null };
}

function post<T>(my: WalletBridge | null, request: MiniProgramRequest, callback: Callback<T>) {
  if (!my?.postMessage) {
    console.log('MY object not found');
    callback(null);
    return;
  }
  try {
    pendingCallbacks()[request.callbackId] = (response) => callback(response as T | null);
    my.postMessage(request);
  } catch (error) {
    alert(`error:${error}`);
  }
}
