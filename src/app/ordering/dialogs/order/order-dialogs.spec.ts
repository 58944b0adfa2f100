/*
 * Checks the small dialogs around an order: the terms, the driver tracker, the QR code and the
 * offer to register. Most are tables of an input and what must be drawn for it; the last one taps
 * a button and waits for the dialog's answer.
 */
import { openOrder } from '@test/records/order-dialog';
import { ByodQrcodeDialogComponent } from './byod-qrcode-dialog.component';
import { QuickRegConfirmDialogComponent } from './quick-reg-confirm-dialog.component';
import { TncDialogComponent } from './tnc-dialog.component';
import { TrackDriverDialogComponent } from './track-driver-dialog.component';

/**
 * Reads the attribute as written; the src property would resolve "/terms" to a full address.
 */
const sources = (frames: HTMLElement[]) => frames.map((frame) => frame.getAttribute('src'));

describe('the terms', () => {
  const tncUrl = '/terms';

  // A PDF agreement wins over the page's address, and an address with the javascript scheme leaves
  // the frame with an empty src.
  it.each([
    ['a page', { tncUrl }, [tncUrl]],
    ['a file', { tncUrl, agreement: { mime: 'PDF', url: '/terms.pdf' } }, ['/terms.pdf']],
    ['no script', { tncUrl: 'javascript:alert(1)' }, ['']],
  ])('frame %s', (_, input, frames) => {
    expect(sources(openOrder().show(TncDialogComponent, input).all('iframe'))).toEqual(frames);
  });

  it('show an agreement in place of the page, without its scripts', () => {
    const agreement = { title: 'Terms', body: '<b onclick="steal()">Be kind</b>' };
    const { all } = openOrder().show(TncDialogComponent, { tncUrl, agreement });
    // Asking for iframes too shows that the text replaces the page. The onclick attribute is gone
    // while the bold text stays.
    expect(all('iframe, .form-page b').map((part) => part.outerHTML)).toEqual(['<b>Be kind</b>']);
  });

  // By default the consent line and the button are drawn, isFAQ drops the button, and hideFooter
  // drops both.
  it.each([
    [{}, ['Send me news and offers from Half Moon', 'Confirm']],
    [{ isFAQ: true }, ['Send me news and offers from Half Moon']],
    [{ hideFooter: true }, []],
  ])('end, with %j, in %j', (input, footer) => {
    const marketing = { needToAgreeMarketing: true, textParams: 'Half Moon' };
    const { texts } = openOrder().show(TncDialogComponent, { ...marketing, ...input });
    expect(texts('.foot-bar > *')).toEqual(footer);
  });
});

it.each([
  ['/track/1', '/track/1'],
  ['javascript:alert(1)', ''],
])('the tracker at %s is framed as "%s"', (url, src) => {
  const order = { deliveryTracker: { url } };
  const { all } = openOrder().show(TrackDriverDialogComponent, { order });
  // The selector finds the frame only if it is sandboxed, so each row also proves that attribute.
  expect(sources(all('iframe[sandbox]'))).toEqual([src]);
});

it.each([
  [{ orderNo: '1001', qrcode: 'order-1001' }, ['#1001'], 1],
  [{}, [], 0],
])('the code of the order %j shows what it has', (order, numbers, codes) => {
  const { all, texts } = openOrder().show(ByodQrcodeDialogComponent, { order });
  expect([texts('.big-figure'), all('app-qr-code').length]).toEqual([numbers, codes]);
});

it.each([
  ['Become a member', 'stay'],
  ['Maybe later', 'continue'],
])('a double tap on "%s" answers "%s" once', async (button, action) => {
  const { show, closed } = openOrder();
  const { tap, answers } = show(QuickRegConfirmDialogComponent);
  // Both taps happen before anything is awaited, so the second meets a dialog that may not have
  // closed yet. A second answer would make the list too long.
  tap(button);
  tap(button);
  await vi.waitFor(() => expect(answers).toEqual([{ action }]));
  expect(closed).toEqual(['all']);
});
