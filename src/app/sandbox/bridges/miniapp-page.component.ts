/*
 * Offers each call to the wallet's mini program as a button and shows the last request, charge and
 * answer. Most buttons go through `call`, which hands a method name and parameters to
 * `WalletCalls`; its `answer` is then read by the response line. The wallet's object is picked up
 * once, after a delay, and kept in `my2` for comparison with the current `window.my`. Paying takes
 * two steps: an order is posted first, then its charge is passed to the wallet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { LocationService } from '../../platform/device/location/location.service';
import {
  MiniProgramBridgeService,
  type WalletBridge,
} from '../../platform/device/mini-program-bridge.service';
import { BasePage } from '../../ui/base-page';
import { globalContext } from '../../util/tessaly';
import { addressOn, TEST_SETTINGS } from '../test-settings';
import { type BridgeButton, type BridgeLine, BridgeViewComponent } from './bridge-view.component';
import { pageFacts } from './page-facts';
import { TEST_ORDER } from './test-order';
import { WalletCalls } from './wallet-calls';

interface TestCharge {
  paymentUrl?: string;
}

declare global {
  interface Window {
    /** "success" or "failed", when a page has loaded the wallet's own script. */
    alipayScriptStatus?: string;
  }
}

/**
 * Writes one member per line, so { a: 1, b: 2 } becomes "a = 1" above "b = 2". The default covers
 * an undefined record, such as `my2` before the delay is over, and gives an empty text.
 */
const membersOf = (record: object = {}) =>
  Object.entries(record)
    .map(([name, value]) => `${name} = ${value}`)
    .join('\n');

/** Makes every call to a wallet's mini program by hand. */
@Component({
  selector: 'app-miniapp-page',
  imports: [BridgeViewComponent],
  providers: [WalletCalls],
  template: `
    <app-bridge-view heading="MINIAPP Integration Test Page3" [lines]="lines" [buttons]="buttons">
      <div first>
        <button type="button" class="button secondary" (click)="checkObjects()">
          check my object2
        </button>
      </div>
      <a [href]="bridgeScript">{{ bridgeScript }}</a>
    </app-bridge-view>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MiniappPageComponent extends BasePage {
  private readonly bridge = inject(MiniProgramBridgeService);
  private readonly locationService = inject(LocationService);
  /**
   * Provided by this component, so the answer it holds belongs to this page and goes when the page
   * does.
   */
  private readonly calls = inject(WalletCalls);

  readonly aliApp = this.platformService.isAliApp();
  /** The wallet's object, as it was some time after the start. */
  my2?: WalletBridge;
  orderResponse?: TestCharge;

  protected readonly bridgeScript = TEST_SETTINGS.wallet.bridgeScript;

  protected readonly lines: BridgeLine[] = [
    ...pageFacts(),
    { label: 'ALIAPP: ', read: () => this.aliApp },
    {
      label: 'LOADING (2 seconds) OR NO ALIPAY MY OBJECT',
      // Stays up after the delay too if no wallet object was there to be picked up.
      shown: () => !this.my2,
      tone: 'due',
    },
    { label: 'MY OBJECT LOADED', shown: () => !!this.my2, tone: 'good' },
    { label: 'Request: ', read: () => this.bridge.lastRequest, json: true },
    {
      label: 'Order Charge: ',
      read: () => this.orderResponse,
      shown: () => !!this.orderResponse,
      json: true,
    },
    { label: 'Response: ', read: () => this.calls.answer, json: true },
  ];

  /**
   * `call` is a method, not a field, so it can already be used while the fields are being set.
   */
  protected readonly buttons: BridgeButton[] = [
    { caption: 'SubscribeMsg AlipayCN', press: () => this.calls.subscribeToMessages() },
    this.call('Do Echo', 'echo', ['HELLO', 'WORLD']),
    { caption: 'Do GPS', press: () => this.locationService.getGps(() => undefined) },
    this.call('Do Scan QR', 'scanCode'),
    { caption: 'CheckMyObject', press: () => alert(`my object same:${window.my === this.my2}`) },
    { caption: 'Invoke Native', press: () => this.invokeNative() },
    this.call('Do getAuthCode', 'getAuthCode'),
    this.call('Do User Info', 'getOpenUserInfo'),
    { caption: 'Do Pay (GCASH)', press: () => this.pay() },
    {
      caption: 'Go Mini App Home',
      press: () => this.router.navigate(['/app/home/brand', TEST_SETTINGS.homeBrandId]),
    },
    this.call('Share Miniapp message', 'share', [
      {
        title: `title-share ${TEST_SETTINGS.orderLink}`,
        desc: `title-desc ${TEST_SETTINGS.orderLink}`,
      },
    ]),
    this.call('Share Miniapp message without URL', 'share', [
      { title: 'title-title, this is title!', desc: 'desc, this is desc' },
    ]),
    this.call('Get getSystemInfo', 'getSystemInfo'),
    this.call('Get Mini App Member', 'getMember'),
  ];

  constructor() {
    super();
    // The object is read when the timer fires, not now, because it may appear after the page.
    // `takeUntilDestroyed` without an argument works only in an injection context such as this
    // constructor, and stops the timer if the page is left first.
    timer(TEST_SETTINGS.wallet.readyAfter)
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.my2 = window.my));
    // A store that is already in the context is kept; the sample store is loaded only when there
    // is none.
    if (globalContext().store) return;
    const storeId = TEST_SETTINGS.id;
    this.contextManager.loadContext(this.context.fields, { storeId }, false, () => undefined);
  }

  protected checkObjects(): void {
    alert(`alipay loaded:${window.alipayScriptStatus}`);
    // JSON text leaves out functions, so the wallet's methods show up only in the member lists
    // that follow.
    alert(`${this.my2}||${JSON.stringify(this.my2)}`);
    alert(membersOf(this.my2));
    alert(membersOf(window.my));
  }

  /**
   * Only builds the button; the wallet is called when it is pressed, and without `params` the
   * method goes out with none.
   */
  private call(caption: string, method: string, params?: unknown[]): BridgeButton {
    return { caption, press: () => this.calls.invoke(method, params) };
  }

  private invokeNative(): void {
    const { my } = window;
    if (!my) return alert('NO MY');
    alert('call my.getEnv next');
    try {
      // `getEnv` is optional, so a wallet without it gives no further message. The catch sees what
      // the call itself throws, not what happens later in the callback.
      my.getEnv?.((environment) => alert(JSON.stringify(environment)));
    } catch (error) {
      alert(`error:${error}`);
    }
  }

  /** Orders at the sample store, and has the wallet pay. */
  private pay(): void {
    // The order goes to the test backend, and the wallet comes in only once that has answered with
    // a charge.
    const address = addressOn(TEST_SETTINGS.backendHost, '/api/v1/menu/order.json');
    this.dialogService.superloading(true);
    this.dataService.postWithBody<{ charge?: TestCharge }>(address, TEST_ORDER).subscribe({
      next: ({ charge }) => {
        // The loading mask goes before the wallet is called, and the charge is stored first so
        // that its line shows whatever the wallet answers.
        this.dialogService.superloading(false);
        this.orderResponse = charge;
        void this.calls.invoke('tradePay', [{ paymentUrl: charge?.paymentUrl }]);
      },
      error: (error) => this.dialogService.showError(error),
    });
  }
}
