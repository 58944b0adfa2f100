import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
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
    adyen.startInitAdyenForm$.subscribe(started).unsubscribe();
    expect([adyen.adyenShowBackIcon, adyen.getVerifyUrl()]).toEqual([true, null]);
    expect(started.mock.calls).toEqual([[true]]);
  });

  it('keeps the method and the verify address for a return from the wallet', async () => {
    setUpApp();
    const adyen = TestBed.inject(AdyenService);
    const stored = async () => {
      await settle();
      return ['methodType', 'alipayVerifyUrl'].map((key) => localStorage.getItem(key));
    };
    adyen.setVerifyUrl('/verify');
    adyen.saveAdyenAlipayData('alipay');
    expect(await stored()).toEqual(['"alipay"', '"/verify"']);
    adyen.clearAdyenAlipayData();
    expect(await stored()).toEqual(['null', 'null']);
  });
});
