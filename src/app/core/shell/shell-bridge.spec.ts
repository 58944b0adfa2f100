import { ShellBridge } from './shell-bridge';

describe('ShellBridge in a browser', () => {
  const shell = new ShellBridge();

  beforeEach(() => {
    vi.stubGlobal('tessaly', { context: { member: { id: 4 } } });
    vi.spyOn(console, 'warn').mockReturnValue();
  });

  it.each<[string, () => unknown, unknown]>([
    ['Core', () => shell.core.getMember({}), { member: { id: 4 } }],
    ['Appboy', () => shell.appboy.changeUser({ userId: 4 }), undefined],
    ['FacebookAnalytics', () => shell.facebookAnalytics.logPurchase({ a: 1 }), '{"a":1}'],
    ['GooglePay', () => shell.googlePay.checkNativeGooglePay({}), { result: false }],
    ['Applepay', () => shell.applepay.isAvailable({}), {}],
    ['WechatHK', () => shell.wechatHK.makePaymentRequest({}), {}],
  ])('%s answers harmlessly', async (_, call, expected) => {
    expect(await call()).toEqual(expected);
  });

  it.each<[string, () => Promise<unknown>]>([
    ['Method not implemented.', () => shell.core.openBrowser({})],
    ['Reading from clipboard not supported', () => shell.core.readClipboard()],
    ['Web Method not implemented.', () => shell.scan.scan({})],
  ])('rejects with "%s"', async (message, call) => {
    await expect(call()).rejects.toThrow(message);
  });

  it('zooms the text in whole per cent', async () => {
    const setStyle = vi.spyOn(document.body.style, 'setProperty').mockReturnValue();
    await shell.core.setTextZoom({ value: 1.15 });
    expect(setStyle).toHaveBeenCalledWith('text-size-adjust', '115%');
  });
});
