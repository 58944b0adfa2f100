/*
 * Waits for the signal that the payment script is ready, asks the backend for the payment methods,
 * builds the checkout and mounts the drop-in. The mounted drop-in is handed to `AdyenService` and
 * withdrawn from it on destruction. From then on its callbacks drive the flow: a submission posts
 * the order, and the details of an action go to the verify address. Their answer leads to a
 * further action, to the order's page or back to a drop-in that is ready again. A failure before
 * mounting closes the dialog, whereas a later one leaves the drop-in usable or redirects.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  NgZone,
  type OnDestroy,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { first, map, type Observable, switchMap, throwError, timeout } from 'rxjs';
import type { ApiAnswer } from '../../../../core/backend/api-answer';
import type { PaymentConfig } from '../../../../core/context/init/init-document';
import { OrderContext } from '../../../../core/context/order/order-context';
import { runsScript } from '../../../../core/shell/outside-links';
import { sameId } from '../../../../model/id';
import { Order } from '../../../../model/order/order';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import {
  type AdyenAction,
  AdyenService,
  type DropIn,
  type DropInCheckout,
  type DropInInput,
  type DropInMethods,
  type DropInState,
  OrderPages,
  PaymentExit,
} from '../../../../payment';
import { BrowserService } from '../../../../platform/device/browser.service';
import { BaseComponent } from '../../../../ui/base.component';
import type { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { DELAYS } from '../../../../util/delays';
import { dropInSettings, offeredMethods } from './drop-in-setup';

/** Its script has not come, or has not defined what it should. */
class ScriptMissing extends Error {}

/** Mounts Adyen's drop-in, and sees a payment through from its submission to the order's page. */
@Component({
  selector: 'app-adyen-native',
  template: '<div id="dropin-container" class="once-seen"></div>',
  styles: `
    /* What it draws, comes late: its pay button is to be seen, too, before it takes a press. */
    div:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdyenNativeComponent extends BaseComponent implements OnInit, OnDestroy {
  private readonly adyenService = inject(AdyenService);
  private readonly browserService = inject(BrowserService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderPages = inject(OrderPages);
  private readonly exit = inject(PaymentExit);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  @Input({ required: true }) paymentConfig!: PaymentConfig;
  @Input({ required: true }) postOrder!: DropInInput['postOrder'];
  @Input({ required: true }) dialogService_!: DialogService;
  @Input({ required: true }) scope!: DropInInput['scope'];

  /**
   * The timeout stands before the requests, so it limits the wait for the signal and not the time
   * that the backend takes. An error from whichever step, be it the signal, the request, the
   * building or the mounting, ends in `giveUp`. If the dialog is destroyed midway,
   * `takeUntilDestroyed` stops the chain and nothing is mounted.
   */
  ngOnInit(): void {
    this.adyenService.startInitAdyenForm$
      .pipe(
        // The signal may come again, and one drop-in is enough.
        first(Boolean),
        timeout({ first: DELAYS.dropInScript, with: () => throwError(() => new ScriptMissing()) }),
        switchMap(() => this.getPaymentConfig()),
        switchMap((methods) => this.initAdyenObject(methods)),
        map((checkout) => this.mount(checkout)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (dropIn) => this.adyenService.setAdyenFrom(dropIn),
        error: (error: unknown) => void this.giveUp(error),
      });
  }

  ngOnDestroy(): void {
    this.adyenService.clearAdyenFrom();
  }

  private getPaymentConfig(): Observable<DropInMethods> {
    const { configService, platformService, context } = this;
    const { order, store } = this.scope;
    const sourceUrl = order?.sourceUrl && configService.removeErrorParam(order.sourceUrl);
    // The cleaned `sourceUrl` comes after the spread because it must replace the one in the
    // order's data. Without an order the list still has one entry, whose `sourceUrl` is undefined.
    const orders = [{ ...(order && Order.toOrderData(order)), sourceUrl }];
    const place = {
      container: platformService.getContainer(),
      inMiniProgram: platformService.isAliApp(),
      android: this.browserService.isAndroid(),
      isEdition: sameId(context.brandId, BUILD_SETTINGS.gvlBrandId || null),
      unwanted: context.getDeviceConfig('gvlsgH5FilterPaymentArray') ?? undefined,
    };
    return this.dataService
      .postWithBody<ApiAnswer<DropInMethods> | null>(
        '/api/v1/pay/config.json',
        { charge: this.paymentConfig, orders },
        { storeId: store?.id, session: configService.getSessionId() },
      )
      .pipe(map((answer) => offeredMethods(answer?.data ?? {}, place)));
  }

  private async initAdyenObject(methods: DropInMethods): Promise<DropInCheckout> {
    const { AdyenCheckout } = window;
    // The signal alone does not prove that the global exists. The same error class as for the
    // timeout makes `giveUp` show the same message for both cases.
    if (!AdyenCheckout) throw new ScriptMissing();
    const build = { language: this.t.getCurrentLang() ?? '', isPrd: this.isPrd() };
    const settings = {
      ...dropInSettings(methods, this.paymentConfig, build),
      // Both handlers run inside Angular's zone, wherever the drop-in calls them from, so that the
      // state they change is drawn.
      onSubmit: (state: DropInState, dropIn: DropIn) =>
        this.zone.run(() => this.handleAdyenSubmit(state, dropIn)),
      onAdditionalDetails: (state: DropInState, dropIn: DropIn) =>
        this.zone.run(() => this.handleAdditionalDetails(state, dropIn)),
      onCancel: (_: unknown, dropIn: DropIn) => dropIn.setStatus('ready'),
      // The drop-in shows its own errors.
      onError: () => undefined,
    };
    // Versions from 5 on are called as a function, older ones with `new`. The negated comparison
    // also covers a missing version: "5.2.0" parses to 5 and gives false, "4.7.3" gives true, and
    // undefined parses to NaN, which is not >= 5 and so gives true, too. The async method flattens
    // a promise, should the call return one.
    const isClass = !(parseInt(String(this.paymentConfig.version), 10) >= 5);
    return isClass ? new AdyenCheckout(settings) : AdyenCheckout(settings);
  }

  /**
   * The selector is looked up in the document, so the component's template must be drawn by now.
   */
  private mount(checkout: DropInCheckout): DropIn {
    this.dialogService_.superloading(false);
    return checkout.create('dropin').mount('#dropin-container');
  }

  /**
   * The alert comes last, after the dialog has closed and the history has come to rest.
   */
  private async giveUp(error: unknown): Promise<void> {
    this.dialogService_.superloading(false);
    this.routingService.navigateCloseModal();
    // The step back in the history would close the alert too.
    await this.routingService.historySettled();
    if (error instanceof ScriptMissing) {
      this.dialogService.showAlert('', this.t.instant('payments.form-missing'));
    } else {
      this.dialogService.showError(error);
    }
  }

  private handleAdyenSubmit({ data }: DropInState, dropIn: DropIn): void {
    // The payload stays on the `paymentConfig` that the opener passed in, and the next submission
    // overwrites it. What is posted is a shallow copy that already contains it.
    this.paymentConfig['adyenPayload'] = data;
    dropIn.setStatus('loading');
    this.postOrder({
      async: false,
      charge: { ...this.paymentConfig },
      // The status stays at "loading" until this callback runs, so an order that cannot be posted
      // gives the guest the pay button back.
      failCallback: () => dropIn.setStatus('ready'),
    });
  }

  /** The guest has gone through an action, such as 3-D Secure. */
  private handleAdditionalDetails({ data }: DropInState, dropIn: DropIn): void {
    const verifyUrl = this.adyenService.getVerifyUrl();
    if (!verifyUrl || !data) {
      this.reopen(dropIn);
      this.dialogService.showAlert('waring', 'verifyUrl null?');
      return;
    }
    this.dialogService.superloading(true);
    this.dataService.postWithBody<ApiAnswer<PlacedOrder[]> | null>(verifyUrl, data).subscribe({
      // The first order of the answer counts. An empty list or a null answer arrives in `goOn` as
      // undefined.
      next: (answer) => this.goOn(answer?.data?.[0], dropIn),
      error: (error: unknown) => this.detailsFailed(error, dropIn),
    });
  }

  private goOn(answered: PlacedOrder | undefined, dropIn: DropIn): void {
    this.dialogService.superloading(false);
    // `Object(undefined)` is an empty object, so an answer without `payInfo` or without details
    // simply has no action.
    const { action }: { action?: AdyenAction } = Object(answered?.payInfo?.['paymentsDetails']);
    // After an empty answer, the posted order's page tells how the payment stands.
    const order = answered ?? this.orderContext.responsePostedOrderJson?.data;
    // The action goes first because an answer can carry both an order and an action, and the
    // payment is not finished while one is open. For `{ data: [] }` there is no action, and the
    // order posted earlier is used; without that one the drop-in opens again.
    if (action) {
      this.adyenService.updateFormStatus(action);
    } else if (order) {
      this.goDetailHandle(order);
    } else {
      this.reopen(dropIn);
    }
  }

  private detailsFailed(error: unknown, dropIn: DropIn): void {
    this.dialogService.superloading(false);
    // A failure may name an address at which the payment goes on. A body that is null or plain
    // text yields no `url`, and an address that would run a script is not followed; in these cases
    // the error is shown over the reopened drop-in.
    const { url }: { url?: unknown } = Object(readFailure(error).body);
    if (url && typeof url === 'string' && !runsScript(url)) return this.redirectToUrl(url);
    this.reopen(dropIn);
    this.dialogService.showError(error);
  }

  /** The guest can try again, or leave. */
  private reopen(dropIn: DropIn): void {
    // The surrounding dialog binds its close control to this flag.
    this.adyenService.adyenShowBackIcon = true;
    dropIn.setStatus('ready');
  }

  private redirectToUrl(url: string): void {
    this.adyenService.clear();
    this.exit.carryOut({ goTo: url }, this.scope);
  }

  private goDetailHandle(order: PlacedOrder): void {
    // The page of a fee or a top-up knows where its order leads.
    if (!this.scope.isCart) return this.scope.handOver({ order });
    this.orderPages.endCart(order);
    this.orderPages.goDetailFromRoot(order);
  }
}
