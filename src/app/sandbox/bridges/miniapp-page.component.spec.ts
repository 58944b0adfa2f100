/*
 * Runs the wallet page against a fake `my` object and checks two flows: asking for message consent
 * and paying for the test order. `openInWallet` installs the fake before it renders the page,
 * answers each posted call from a table keyed by method, and records the calls and consent
 * requests for the tests to compare.
 */
import { overStandIn } from '@test/over-stand-in';
import { setUpApp, settle } from '@test/pages/app';
import { render } from '@test/render';
import type {
  ConsentRequest,
  WalletBridge,
} from '../../platform/device/mini-program-bridge.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { MiniappPageComponent } from './miniapp-page.component';

/** The page in a wallet that gives these answers. `calls` are those of its mini program. */
function openInWallet(answers: Record<string, unknown>) {
  const calls: [method: string, params: unknown][] = [];
  const asked: ConsentRequest[] = [];
  const wallet: WalletBridge = {
    postMessage({ callbackId, method, params }) {
      calls.push([method, params]);
      // Answers after `postMessage` has returned, as a real bridge would, and repeats the
      // `callbackId` so that the answer can be matched to its call.
      queueMicrotask(() => wallet.onMessage?.({ callbackId, response: answers[method] }));
    },
    createSubscribeMessage(_, request) {
      asked.push(request);
      // The guest agrees at once, within the request itself.
      return { requestSubscribeMessage: () => request.callback({ success: true, type: 'AGREE' }) };
    },
  };
  vi.stubGlobal('my', wallet);
  vi.stubGlobal('tessalyMiniappBridgeListening', false);
  vi.stubGlobal('alert', vi.fn());
  setUpApp({
    providers: [overStandIn().provider],
    document: { profile: { api: '' } },
    context: { store: { id: 5 } },
  });
  return { ...render(MiniappPageComponent), calls, asked };
}

// In the first case T1 stands under two keys but is asked for once; in the second the answer names
// no templates and the build settings supply them.
it.each([
  ['each template once', { a: 'T1', b: 'T2', c: 'T1' }, ['T1', 'T2']],
  ['the usual templates when none is named', undefined, BUILD_SETTINGS.walletMessageTemplates],
])('asks for messages by %s', async (_, _notifications, templateIds) => {
  const { tap, asked } = openInWallet({ getAuthCode: { authCode: 'A1', _notifications } });
  tap('SubscribeMsg AlipayCN');
  await settle();
  expect(asked).toMatchObject([{ authCode: 'A1', templateIds }]);
  expect(alert).toHaveBeenLastCalledWith('{"success":true,"type":"AGREE"}');
});

it('has the wallet pay for the test order', async () => {
  const { tap, calls, texts } = openInWallet({ tradePay: { resultCode: '9000' } });
  // The charge line is hidden until an order has been answered.
  expect(texts('p').join()).not.toContain('Order Charge');
  tap('Do Pay (GCASH)');
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('{"resultCode":"9000"}'));
  expect(calls).toEqual([['tradePay', [{ paymentUrl: expect.stringContaining('/stand-ins/') }]]]);
  expect(texts('p').join()).toContain('Order Charge: {"');
});
