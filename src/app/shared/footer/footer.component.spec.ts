/*
 * Tests the footer's agreement rule on its own, and then the cookie bar and the payment logos in
 * the rendered footer. show() sets up the app with the given options and renders, so calling it
 * twice imitates a second visit.
 */
import { TestBed } from '@angular/core/testing';
import { type AppOptions, setUpApp } from '@test/pages/app';
import { Agreement } from '../../model/member/agreement';
import type { OrderMode } from '../../model/order/order-mode';
import { isValidInFooter } from './footer-rules';
import { FooterComponent } from './footer.component';

/**
 * Enabled unless the members say otherwise, since they are spread last.
 */
const agreement = (members: object) =>
  Object.assign(new Agreement(), { enabled: true, ...members });

function show(options: AppOptions): HTMLElement {
  setUpApp(options);
  const fixture = TestBed.createComponent(FooterComponent);
  fixture.componentRef.setInput('showPaymentIcons', true);
  fixture.detectChanges();
  return fixture.nativeElement;
}

describe('FooterComponent', () => {
  // A trigger may be a list or a text; 'pay,home' matches because it contains 'home'. An agreement
  // limited to dinein is refused for takeaway but passes when no mode is asked.
  it.each<[object, OrderMode | undefined, boolean]>([
    [{}, 'takeaway', true],
    [{ enabled: false }, undefined, false],
    [{ trigger: ['pay'] }, undefined, false],
    [{ trigger: 'pay,home' }, undefined, true],
    [{ channels: ['app'] }, undefined, false],
    [{ modes: ['dinein'] }, 'takeaway', false],
    [{ modes: ['dinein'] }, undefined, true],
  ])('links the agreement %j in the mode %s: %s', (members, mode, valid) => {
    expect(isValidInFooter(agreement(members), { trigger: 'home', channel: 'mobile', mode })).toBe(
      valid,
    );
  });

  // Under 'once' the mere showing uses the bar up; under 'always' it takes the closing.
  it.each([
    { frequency: 'once', close: false, again: false },
    { frequency: 'always', close: false, again: true },
    { frequency: 'always', close: true, again: false },
  ])(
    'cookie bar "$frequency", closed: $close, shows again: $again',
    ({ frequency, close, again }) => {
      const context = {
        agreements: [agreement({ trigger: ['cookie-consent'], frequency, body: '/policy' })],
      };
      const bar = show({ context }).querySelector('.cookie-bar');
      expect(bar?.querySelector('a')?.getAttribute('href')).toBe('/policy');
      if (close) bar?.querySelector('button')?.click();

      // The storage is kept, so what the first bar left there decides whether the second appears.
      expect(!!show({ context, keepStorage: true }).querySelector('.cookie-bar')).toBe(again);
    },
  );

  it('shows the logos that are switched on and known, and no cookie bar without its agreement', () => {
    // paynow is on but has no known logo, and cash is off, so two of the four remain.
    const footer = show({ settings: { paymentIcons: { visa: 1, paynow: 1, cash: 0, JCB: true } } });
    const logos = [...footer.querySelectorAll('app-accepted-payments img')].map((logo) =>
      logo.getAttribute('src'),
    );

    expect(logos).toEqual([
      'assets/icons/svg/ios-payment-visa.svg',
      'assets/icons/svg/ios-payment-JCB.svg',
    ]);
    expect(footer.querySelector('.cookie-bar')).toBeNull();
  });
});
