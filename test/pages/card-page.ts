import { TestBed } from '@angular/core/testing';
import { GATEWAYS } from '../../backend/payments/gateways/gateways';
import { PROVIDER_ORIGIN } from '../../backend/payments/provider-origin';
import { members } from '../../backend/seeds/members/members';
import { MemberContextManager } from '../../src/app/core/context/member/member-context-manager';
import type { PaymentStartResult } from '../../src/app/payment';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { runProviderScripts } from '../fakes/provider-scripts';
import { overStandIn } from '../over-stand-in';
import { type BistroOptions, openBistro } from '../records/bistro';
import { settle } from './app';
import { openPayingPage } from './paying-page';

export const GOOD_CARD = '4242424242424242';

/** A page that pays a bistro order of 100, with the stand-in's back end and its providers' scripts. */
export function openCardPage(options: BistroOptions = {}) {
  const { backend, provider } = overStandIn();
  runProviderScripts(backend);
  const { orders, alert, add, summary } = openBistro({
    ...options,
    settings: { guestPhoneOptional: true, ...options.settings },
    routes: [{ path: '**', children: [] }],
    providers: [provider, ...(options.providers ?? [])],
  });
  add('noodles');
  const order = Object.assign(orders.order!, { grandTotal: 100, chargeAmount: 100 });
  const overlay = vi.spyOn(TestBed.inject(DialogService), 'superloading');
  document.body.innerHTML = '<p id="payment-request-button"></p><p id="google-pay-button"></p>';
  const page = openPayingPage();

  function type(selector: string, value: string): void {
    for (const input of page.all<HTMLInputElement>(selector)) {
      Object.assign(input, { value }).dispatchEvent(new Event('input', { bubbles: true }));
    }
  }

  return {
    ...page,
    backend,
    order,
    type,
    cart: summary,
    /** Each as "title: message". */
    alerts: () => alert.mock.calls.map(([title, message]) => `${title}: ${message}`),
    isOverlayOn: () => !!overlay.mock.lastCall?.[0],
    /** The member with two saved cards at each gateway. */
    signIn() {
      TestBed.inject(MemberContextManager).setMemberData(backend.world.signIn(members[0]));
      return settle();
    },
    /** Chooses the pay counter's configuration, such as "stripeV2/auto", with these changes. */
    chooseMethod(name: string, changes: object = {}) {
      const row = GATEWAYS.find(({ config }) => `${config.gateway}/${config.method}` === name);
      const served = JSON.stringify(row?.config).replaceAll(PROVIDER_ORIGIN, 'http://pay.test');
      return page.choose({ ...JSON.parse(served), id: 7, ...changes });
    },
    /** Into whichever fields there are, once they can be typed in. */
    async typeCard(number = GOOD_CARD) {
      const NUMBER = '#card-number:not([readonly]), [autocomplete=cc-number], [aria-label^=Card]';
      await vi.waitUntil(() => page.all(NUMBER).length, 10_000);
      type(NUMBER, number);
      type('[autocomplete=cc-name], #cardholder-name', 'Ann Lee');
      type('[placeholder="MM/YY"]', '1230');
      type('[placeholder="MM/YYYY"]', '122030');
      type('#expiry-month', '12');
      type('#expiry-year', '30');
      type('[maxlength="4"]:not(#expiry-year)', '123');
      await vi.waitUntil(() => page.host.paymentInstance?.isValid(), 10_000);
    },
    /** Presses the page's button, and answers the list of what the method hands back for posting. */
    press() {
      const results: PaymentStartResult[] = [];
      TestBed.inject(DialogService).superloading(true);
      page.host.paymentInstance?.startPayment((result) => results.push(result), vi.fn());
      return results;
    },
    /** Presses a wallet's own button, and this one on its sheet. Answers the sheet's amount. */
    async payOnSheet(button = 'Pay') {
      const find = (selector: string) =>
        vi.waitUntil(() => document.querySelector<HTMLElement>(selector), 10_000);
      (await find('[id$=-button] button')).click();
      const sheet = await find('dialog');
      [...sheet.querySelectorAll('button')].find((each) => each.textContent === button)?.click();
      await settle();
      return sheet.querySelector('h2')?.textContent;
    },
  };
}

export type CardPage = ReturnType<typeof openCardPage>;

/** Makes the browser that of a phone with a wallet. Call it before the page is opened. */
export function beOnPhone(system: 'android' | 'ios'): void {
  const userAgent = system === 'ios' ? 'Mozilla/5.0 (iPhone)' : 'Mozilla/5.0 (Linux; Android 14)';
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  vi.stubGlobal('PaymentRequest', {});
}
