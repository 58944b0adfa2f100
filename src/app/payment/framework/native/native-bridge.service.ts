import { inject, Injectable, NgZone } from '@angular/core';
import { parseJson } from '../../../util/parse-json';

type Payload = Record<string, unknown>;
/** Gets nothing when the shell's answer is no JSON. */
type Answered = (answer: Payload | undefined) => void;

interface MessageHandler {
  postMessage(message: Payload | string): void;
}

/** On iOS the handlers hang on the web view's object, elsewhere on the window itself. */
type ShellWindow = Record<string, unknown> & {
  webkit?: { messageHandlers?: Partial<Record<string, MessageHandler>> };
};

const page = window as unknown as ShellWindow;

/** Talks to a message handler of the phone app. Where the app has none, nothing is sent. */
export abstract class NativeBridgeService {
  private readonly zone = inject(NgZone);

  abstract getServiceName(): string;

  isAvailable(): boolean {
    return !!this.handler();
  }

  /** The answer comes through a global function, so only one call of a method may be waiting. */
  protected callNative(method: string, payload: Payload, callback?: Answered | null): void {
    const handler = this.handler();
    if (!handler) return;
    if (callback) {
      const name = (payload['_callback'] = `${this.getServiceName()}${method}Cb`);
      page[name] = (answer: string) => {
        page[name] = null;
        this.zone.run(() => callback(parseJson(answer)));
      };
    }
    payload['_method'] = method;
    handler.postMessage(page.webkit ? payload : JSON.stringify(payload));
  }

  private handler(): MessageHandler | undefined {
    const holder = page.webkit ? page.webkit.messageHandlers : page;
    return holder?.[this.getServiceName()] as MessageHandler | undefined;
  }
}

@Injectable({ providedIn: 'root' })
export class GooglePayService extends NativeBridgeService {
  getServiceName(): string {
    return 'GooglePayService';
  }

  completeLastTransaction(payload: Payload, callback?: Answered): void {
    this.callNative('completeLastTransaction', payload, callback);
  }
}

@Injectable({ providedIn: 'root' })
export class NativeOEPayService extends NativeBridgeService {
  getServiceName(): string {
    return 'NativeOEPayService';
  }

  requestPay(payload: Payload, callback?: Answered): void {
    this.callNative('requestPay', payload, callback);
  }
}
