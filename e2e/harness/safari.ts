/** What Safari asks of a page: a press for what opens a sheet, and Apple Pay's steps in their order. */
import { withCardKit } from '../../backend/payments/cards/card-providers.ts';
import type { Visit, VisitOptions } from './visit.ts';

export const IPHONE: VisitOptions = {
  userAgent:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.0 Mobile/15E148 Safari/604.1',
};

/** Call it before the first page opens. The visit needs the user agent `IPHONE`, too. */
export async function installSafari({ page }: Visit): Promise<void> {
  await page.addInitScript(withCardKit(`(${String(raiseSafari)})()`));
}

/** Of the kit that the providers' scripts share. */
declare const walletSheet: (amount: string, currency: string) => Promise<string | undefined>;
declare const draw: <E = HTMLElement>(tag: string, members: object) => E;

type Handler = (event?: object) => void;

interface SheetRequest {
  total: { amount: string };
  currencyCode: string;
}

/** Runs in the page, before any other script. */
function raiseSafari(): void {
  /** How long a press lasts through timers, all of them together. */
  const LONGEST_DELAY = 1000;
  const STEP_TIME = 300;
  let press: { delay: number } | undefined;

  /** A press lasts for its task and the microtasks after it. */
  function endWithTask(): void {
    const current = press;
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      if (press === current) press = undefined;
    };
    port2.postMessage(null);
  }

  for (const type of ['click', 'keydown', 'pointerup']) {
    const begin = ({ isTrusted }: Event) => {
      if (!isTrusted) return;
      press = { delay: 0 };
      endWithTask();
    };
    addEventListener(type, begin, { capture: true });
  }

  const startTimer = setTimeout;

  // A step in the history takes its time, and outlasts the press that asked for it.
  const { go } = history;
  history.go = (steps) => void startTimer(() => go.call(history, steps), STEP_TIME);
  history.back = () => history.go(-1);

  const startForwardingTimer = (work: unknown, time = 0, ...values: unknown[]) => {
    const delay = press ? press.delay + Math.max(1, time) : Infinity;
    return startTimer(() => {
      press = delay <= LONGEST_DELAY ? { delay } : undefined;
      endWithTask();
      if (typeof work === 'function') work(...values);
    }, time);
  };
  Object.assign(window, { setTimeout: startForwardingTimer });

  function refuseUnless(isFine: boolean, reason = 'The object is in an invalid state.'): void {
    if (!isFine) throw new DOMException(reason, 'InvalidAccessError');
  }

  class ApplePaySession {
    static STATUS_SUCCESS = 0;
    static STATUS_FAILURE = 1;
    static canMakePaymentsWithActiveCard = async () => true;

    onvalidatemerchant?: Handler;
    onpaymentauthorized?: Handler;
    oncancel?: Handler;

    private state: 'idle' | 'active' | 'authorized' | 'ended' = 'idle';
    /** Covers the page until the payment has ended. */
    private readonly sheet = draw<HTMLDialogElement>('dialog', { textContent: 'Processing' });
    private readonly request: SheetRequest;

    constructor(_version: number, request: SheetRequest) {
      refuseUnless(!!press, 'Must create a new ApplePaySession from a user gesture handler.');
      this.request = request;
    }

    begin(): void {
      refuseUnless(!!press && this.state === 'idle');
      this.state = 'active';
      this.sheet.oncancel = () => {
        this.state = 'ended';
        this.oncancel?.();
      };
      this.cover();
      const validationURL = 'https://wallet.example/start';
      startTimer(() => this.onvalidatemerchant?.({ validationURL }));
    }

    async completeMerchantValidation(): Promise<void> {
      refuseUnless(this.state === 'active');
      this.uncover();
      const data = await walletSheet(this.request.total.amount, this.request.currencyCode);
      this.state = data ? 'authorized' : 'ended';
      if (!data) return this.oncancel?.();
      this.cover();
      this.onpaymentauthorized?.({ payment: { token: { paymentData: { data } } } });
    }

    completePayment(): void {
      refuseUnless(this.state === 'authorized');
      this.end();
    }

    abort(): void {
      refuseUnless(this.state === 'active' || this.state === 'authorized');
      this.end();
    }

    private cover(): void {
      document.body.append(this.sheet);
      this.sheet.showModal();
    }

    private uncover(): void {
      this.sheet.close();
      this.sheet.remove();
    }

    private end(): void {
      this.state = 'ended';
      this.uncover();
    }
  }
  Object.assign(window, { ApplePaySession });
}
