import { TestBed } from '@angular/core/testing';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { setUpApp } from '@test/pages/app';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MembershipQrCodeDisplayComponent } from './membership-qr-code-display.component';

describe('the member’s QR sheet', () => {
  it.each([
    ['C-1', { qrcode: 'q', backendId: 'B-2', id: 3 }, 'C-1'],
    [undefined, { qrcode: 'q', backendId: 'B-2', id: 3 }, 'B-2'],
    [undefined, { qrcode: 'q', id: 3 }, '3'],
    [undefined, { qrcode: 'q' }, '4'],
    ['C-1', { backendId: 'B-2' }, undefined],
  ])('with the card %s and the membership %j shows the code %s', (cardNo, membership, code) => {
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    setUpApp({ providers: [{ provide: MatBottomSheetRef, useValue: {} }] });
    for (const store of [TestBed.inject(MainContext), TestBed.inject(MemberContext)]) {
      Object.assign(store, { member: { id: 4, cardNo }, membership });
    }
    const fixture = TestBed.createComponent(MembershipQrCodeDisplayComponent);
    fixture.detectChanges();
    expect((fixture.nativeElement as Element).querySelector('p.code')?.textContent).toBe(code);
  });
});
