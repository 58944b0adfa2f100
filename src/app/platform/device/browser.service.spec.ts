/*
 * Checks how user agent, platform and the WeChat global decide which browser is recognised. Each
 * case stubs the globals first and then builds a fresh service, because the service reads its user
 * agent once, at construction.
 */
import { BrowserService } from './browser.service';

const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15';
const chrome = (version: number, system = 'Linux; Android 13') =>
  `Mozilla/5.0 (${system}) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/${version}.0.1 Safari/537.36`;

const TESTS = [
  'isWeChat',
  'isAlipay',
  'isAlipayHK',
  'isAliMiniApp',
  'isFacebook',
  'isAndroid',
  'isPc',
] as const;

/**
 * The stub has to stay in place after construction too, since isPc reads the platform from
 * navigator at each call.
 */
function browserOf(userAgent: string, platform = ''): BrowserService {
  vi.stubGlobal('navigator', { userAgent, platform });
  return new BrowserService();
}

describe('BrowserService', () => {
  it.each([
    [`${IPHONE} MicroMessenger/8`, 'iPhone', ['isWeChat']],
    [`${IPHONE} AlipayClientHK/5`, 'iPhone', ['isAlipay', 'isAlipayHK']],
    ['AlipayClient/10 MiniProgram', '', ['isAlipay', 'isAliMiniApp']],
    ['AlipayConnect fban GVLAPP', '', ['isAliMiniApp']],
    ['FBAV/1 gvlapp', '', ['isFacebook']],
    [chrome(60), 'Linux armv8l', ['isAndroid']],
    [chrome(60, 'X11; Linux x86_64'), 'Linux x86_64', []],
    [chrome(60, 'X11; Linux x86_64'), 'MacIntel', ['isPc']],
    [chrome(60, 'X11; FreeBSD'), 'X11', ['isPc']],
  ])('%s on "%s" passes %j', (userAgent, platform, expected) => {
    const browser = browserOf(userAgent, platform);
    // The filter keeps the order of TESTS, so each expected list must follow that order as well.
    expect(TESTS.filter((test) => browser[test]())).toEqual(expected);
  });

  it("tells WeChat's browser from the web view of its mini programs", () => {
    // The agent matches Facebook's pattern too; WeChat wins because it is tested first.
    expect(browserOf('micromessenger FBAV').name).toBe('WeChat');
    vi.stubGlobal('__wxjs_environment', 'miniprogram');
    const browser = browserOf('micromessenger');
    expect([browser.isWeChat(), browser.isWeChatMiniProgramWebview()]).toEqual([false, true]);
  });
});
