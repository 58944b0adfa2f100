import type {
  MiniProgramRequest,
  WalletBridge,
} from '../../src/app/platform/device/mini-program-bridge.service';

export function beInApp(userAgent: string): void {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
}

/**
 * Makes the page a mini program of that wallet, which ends every payment with this code. Call it
 * before the page is opened.
 */
export function beInWallet(miniContainer: string, resultCode = '9000') {
  const wallet = { payments: [] as unknown[], alerts: [] as unknown[], isLoading: false };
  const my: WalletBridge = {
    postMessage({ callbackId, method, params }: MiniProgramRequest) {
      if (method === 'tradePay') wallet.payments.push(...(params as unknown[]));
      const response = method === 'tradePay' ? { resultCode, message: 'Why' } : { miniContainer };
      queueMicrotask(() => my.onMessage?.({ callbackId, response }));
    },
    alert: ({ content }: { content?: string }) => void wallet.alerts.push(content),
    showLoading: () => void (wallet.isLoading = true),
    hideLoading: () => void (wallet.isLoading = false),
  };
  beInApp('MiniProgram');
  vi.stubGlobal('my', my);
  vi.stubGlobal('tessalyMiniappBridgeListening', false);
  return wallet;
}
