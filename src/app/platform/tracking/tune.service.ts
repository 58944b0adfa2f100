import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { scriptElement } from '../../util/page/csp-nonce';
import type { TrackedRecord } from '../../util/tracked-values';
import { asOrderIds, withOrderId } from './records/reported-orders';

type Command = (...values: unknown[]) => void;

/** The commands that wait for the affiliate script, each a list of its name and arguments. */
export interface AffiliateQueue extends Array<unknown[]> {
  invoked?: boolean;
  domain?: string;
  methods?: string[];
  factory?: (method: string) => Command;
  init?: Command;
  identify?: Command;
  convert?: Command;
}

declare global {
  interface Window {
    tdl?: AffiliateQueue;
  }
}

const METHODS = ['init', 'identify', 'convert'] as const;

/** Credits the partner who sent a guest to the web page with the guest's order. */
@Injectable({ providedIn: 'root' })
export class TuneService {
  private readonly platformService = inject(PlatformService);

  readonly SDK_URL = BUILD_SETTINGS.affiliateScript;
  readonly DEFAULT_DOMAIN = BUILD_SETTINGS.affiliateDomain;
  readonly DUP_KEY = 'tune-conv-orders';

  sdkRequested = false;

  /** Partners send guests to the web page only, not into the phone app. */
  get available(): boolean {
    return !this.platformService.isNative() && !this.platformService.isSDK();
  }

  /** Reports an order, once, from its purchase record. */
  convertOrder(
    orderId: Id | null | undefined,
    record: TrackedRecord,
    domain = this.DEFAULT_DOMAIN,
  ): void {
    if (!this.available || !orderId || this.isDuplicated(orderId)) return;
    const text = (value: unknown) => String(value ?? '');
    this.openQueue(domain).convert?.({
      adv_sub: text(record['transaction_id'] || orderId),
      adv_sub2: text(record['user_bid']),
      adv_sub3: text(record['user_id']),
      adv_sub4: text(record['source']),
      amount: text(record['value']),
    });
    this.markDuplicated(orderId);
  }

  /** The page's command queue, set up on first use. */
  stub(): AffiliateQueue {
    const queue: AffiliateQueue = (window.tdl ??= []);
    if (queue.invoked) return queue;
    queue.invoked = true;
    queue.methods = [...METHODS];
    queue.factory =
      (method) =>
      (...values) =>
        queue.push([method, ...values]);
    for (const method of METHODS) queue[method] = queue.factory(method);
    return queue;
  }

  /** Requests the script that carries out the queue. */
  loadSdk(queue: AffiliateQueue, domain: string): void {
    queue.domain = domain;
    if (!this.SDK_URL) return;
    const script = scriptElement(this.SDK_URL);
    script.onerror = () => console.warn(`[Tune] SDK load failed: ${this.SDK_URL}`);
    document.head.append(script);
  }

  isDuplicated(orderId: Id): boolean {
    return this.convertedOrders().includes(orderId);
  }

  markDuplicated(orderId: Id): void {
    try {
      localStorage.setItem(
        this.DUP_KEY,
        JSON.stringify(withOrderId(this.convertedOrders(), orderId)),
      );
    } catch {
      // A full storage must not stop a conversion.
    }
  }

  /** The queue, with the script on its way. The domain of the first call stays. */
  openQueue(domain: string): AffiliateQueue {
    const queue = this.stub();
    if (!this.sdkRequested) {
      this.sdkRequested = true;
      this.loadSdk(queue, domain);
    }
    return queue;
  }

  private convertedOrders(): unknown[] {
    try {
      return asOrderIds(JSON.parse(localStorage.getItem(this.DUP_KEY) ?? '[]')) ?? [];
    } catch {
      return [];
    }
  }
}
