import type { Backend } from '../../backend/backend';

const GLOBALS = ['Stripe', 'Omise', 'Xendit', 'PaymentSession', 'google', 'AdyenCheckout', 'wx'];

/**
 * Does for the test what a browser does: fetches each script that is added to the page from the
 * stand-in, and runs it. `backend.faults` can make one fail.
 */
export function runProviderScripts({ app }: Backend): void {
  async function run(script: HTMLScriptElement): Promise<void> {
    const response = await app.request(script.src);
    if (response.ok) new Function(await response.text())();
    script.dispatchEvent(new Event(response.ok ? 'load' : 'error'));
  }
  const observer = new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof HTMLScriptElement) void run(node);
      if (node instanceof HTMLLinkElement) node.dispatchEvent(new Event('load'));
    }
  });
  observer.observe(document.head, { childList: true });
  vi.stubGlobal('fetch', (address: string, request?: RequestInit) => app.request(address, request));
  onTestFinished(() => {
    observer.disconnect();
    for (const name of GLOBALS) Reflect.deleteProperty(window, name);
  });
}
