/*
 * Renders the sheet with different member data and checks which buttons it offers and what they
 * do. The show helper prepares the app, puts the given fields on the shared MemberContext and only
 * then renders, so the template finds them on its first pass.
 */
import { TestBed } from '@angular/core/testing';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { Router } from '@angular/router';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { setUpApp, settle } from '@test/pages/app';
import { render } from '@test/render';
import { MemberContext } from '../../../core/context/member/member-context';
import { QrCodeDisplayComponent } from './qr-code-display.component';

const dismiss = vi.fn();

function show(members: Partial<MemberContext>) {
  // The canvas yields no drawing context, so these tests check the buttons and not the drawn code.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
  setUpApp({
    routes: ANY_ROUTE,
    providers: [{ provide: MatBottomSheetRef, useValue: { dismiss } }],
  });
  Object.assign(TestBed.inject(MemberContext), members);
  return render(QrCodeDisplayComponent);
}

describe('the code of an edition’s home', () => {
  it('leads to the membership, and closes', async () => {
    const { tap } = show({ member: { id: 4 }, membership: { qrcode: 'q', id: 3 } });
    tap('Your membership');
    await settle();
    expect(TestBed.inject(Router).url).toMatch(/^\/\(modal:crm\/brand\/1\/membership\)\?back=true/);
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('without a code offers only to install the application, where the browser does', () => {
    const prompt = vi.fn();
    // A plain event with a prompt function added stands in for the browser's own install event.
    const deferredPrompt = Object.assign(new Event('beforeinstallprompt'), { prompt });
    const { all, tap } = show({ membership: {}, deferredPrompt });
    // The membership has no qrcode, so the one button left is the one to install.
    expect(all('.foot button')).toHaveLength(1);
    tap('Add to Home Screen');
    expect(prompt).toHaveBeenCalledOnce();
  });
});
