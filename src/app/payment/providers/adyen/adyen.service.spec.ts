/*
 * Checks which parts of the shared Adyen state `beginPayment()` resets and which it must leave
 * alone.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { AdyenService } from './adyen.service';

describe('AdyenService', () => {
  it('begins a payment with loaded scripts, and with nothing else of the last one', () => {
    setUpApp();
    const adyen = TestBed.inject(AdyenService);
    adyen.setStartInitAdyenForm(true);
    adyen.setVerifyUrl('/verify?charge=1');
    adyen.adyenShowBackIcon = false;

    adyen.beginPayment();
    const started = vi.fn();
    // The subject replays its current value on subscribing, so a single call with `true` proves
    // that the loaded signal has survived.
    adyen.startInitAdyenForm$.subscribe(started).unsubscribe();
    expect([adyen.adyenShowBackIcon, adyen.getVerifyUrl()]).toEqual([true, null]);
    expect(started.mock.calls).toEqual([[true]]);
  });
});
