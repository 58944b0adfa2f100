/*
 * Builds a checkout component with an empty template on a frozen clock and hands the test the
 * handles to drive it. Setup fills the order contexts and the cart, sets the address and only then
 * creates the component, so the component starts with a finished order. From there the test plays
 * both the back end and the guest: it takes requests out of the HTTP mock, flushes answers into
 * them and closes dialogs. Timers fire only when the fake clock is advanced, which the answering
 * helpers do themselves after each step.
 */
import type { TestRequest } from '@angular/common/http/testing';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type ProviderToken,
  ViewContainerRef,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { MAT_DIALOG_DATA, MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { DirectoryContext } from '../../src/app/core/context/directory/directory-context';
import { MemberContextManager } from '../../src/app/core/context/member/member-context-manager';
import type { MemberRecord } from '../../src/app/core/context/member/member-record';
import { OrderContext } from '../../src/app/core/context/order/order-context';
import { OrderManager } from '../../src/app/engine/order/order-manager';
import type { OrderMode } from '../../src/app/model/order/order-mode';
import { CheckoutPageComponent } from '../../src/app/ordering/checkout/page/checkout-page.component';
import { CHECKOUT_PROVIDERS } from '../../src/app/ordering/checkout/page/checkout-providers';
import { MethodPlace } from '../../src/app/ordering/checkout/pricing/payments/method-place';
import { FingerprintService } from '../../src/app/platform/device/fingerprint.service';
import type { AlertData } from '../../src/app/ui/dialogs/dialog-data';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import { ANY_ROUTE } from '../fakes/browser-history';
import { makeStore, type StoreSketch } from '../records/store';
import { type AppOptions, setUpApp } from './app';

@Component({
  template: '',
  providers: CHECKOUT_PROVIDERS,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class ViewlessCheckout extends CheckoutPageComponent {
  /**
   * With an empty template no view can offer a place for the payment component, so the page gives
   * its own view container as the host. The inject calls have to stay in the constructor, where an
   * injection context exists.
   */
  constructor() {
    super();
    inject(MethodPlace).attachHost(inject(ViewContainerRef));
  }
}

/**
 * Stands in for the alert, the confirmation and the loader alike. Its public data field is what
 * the said helper reads from the open dialogs.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class AnyDialog {
  readonly data = inject<AlertData>(MAT_DIALOG_DATA);
}

export interface CheckoutOptions extends AppOptions {
  mode?: string;
  /** Without the "?". */
  query?: string;
  member?: MemberRecord;
  /**
   * Spread over the default store, so an items list given here replaces the burger. The cart is
   * still filled by the id "burger".
   */
  store?: StoreSketch;
  /** Runs when the cart is filled, before the page is built. */
  before?: (orders: OrderManager) => void;
}

/**
 * Fires the timers that fall due and lets pending promises run between them. It needs the fake
 * timers to be installed already.
 */
export const pass = async (milliseconds = 1) =>
  void (await vi.advanceTimersByTimeAsync(milliseconds));

/**
 * The checkout without its views, on a fake clock: a burger for $ 100 at store 5, to be paid in
 * cash. The first price has been asked for and is not answered yet.
 */
export async function openCheckoutPage(options: CheckoutOptions = {}) {
  const { query = '' } = options;
  const mode = (options.mode ?? 'takeaway') as OrderMode;
  // Comes before the app is set up, so that timers started during setup already belong to the fake
  // clock.
  vi.useFakeTimers({ now: Date.parse('2026-01-05T04:00Z') });
  const { http } = setUpApp({
    ...options,
    routes: ANY_ROUTE,
    providers: [
      { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
      ...(options.providers ?? []),
    ],
  });
  // The test's document has nothing to measure.
  vi.spyOn(FingerprintService.prototype, 'load').mockResolvedValue(undefined);
  // The same MatDialog goes into the dialog service and is read later for its open dialogs. Both
  // must be one instance, or the questions would not be found.
  const dialogs = TestBed.inject(MatDialog);
  const dialogService = Object.assign(TestBed.inject(DialogService), {
    dialogCtr: dialogs,
    alertComponent: AnyDialog,
    confirmComponent: AnyDialog,
    superLoaderComponent: AnyDialog,
  });
  const toasts: string[] = [];
  vi.spyOn(dialogService, 'showToast').mockImplementation((text) => void toasts.push(text));
  if (options.member) TestBed.inject(MemberContextManager).setMemberData(options.member);

  // The store, its menu and the mode go into the contexts before the order is created, and the
  // order exists before the burger is added.
  const store = makeStore({ items: [{ id: 'burger', price: 100 }], ...options.store });
  const payments = [{ id: 1, gateway: 'cash', method: 'cash' }];
  const orders = TestBed.inject(OrderManager);
  const { menu } = store;
  Object.assign(TestBed.inject(OrderContext), { store, storeId: 5, menu, mode, payments });
  TestBed.inject(DirectoryContext).state = { storeId: 5, mode, asap: true };
  orders.createOrder(store, mode);
  orders.addSingleItemById('burger');
  options.before?.(orders);
  // The router only sets the address here; the page is created by hand below. A query of "a=1"
  // gives "/order/store/5/checkout?a=1". The navigation is not awaited directly, so the pass that
  // follows gives it time to finish.
  void TestBed.inject(Router).navigateByUrl(`/order/store/5/checkout?${query}`);
  await pass();

  const fixture = TestBed.createComponent(ViewlessCheckout);
  fixture.detectChanges();
  // Matching takes requests out of the HTTP mock, so each is handed out once, and cancelled ones
  // are dropped on the way.
  const open = (path: string) =>
    http.match(({ url }) => url.includes(path)).filter(({ cancelled }) => !cancelled);
  // Answers the time estimate with 20 minutes, so that a test begins with the pricing request as
  // its concern.
  for (const request of open('estimatedtime')) request.flush({ data: { estimatedTimeInMins: 20 } });
  await pass();

  // The loader is an open dialog too, but it is no question to the guest and must not be answered
  // as one.
  const questions = () => dialogs.openDialogs.filter((ref) => ref !== dialogService.superLoader);
  return {
    fixture,
    orders,
    toasts,
    /** The requests that have been made since the last look, and are still wanted. */
    open,
    // Looks in the component's own injector first, so it finds the instances from the checkout
    // providers that the page itself uses.
    get: <T>(token: ProviderToken<T>) => fixture.debugElement.injector.get(token),
    isBusy: () => !!dialogService.superLoader,
    /** The open alerts and questions, as "title: message". */
    said: () =>
      questions().map(({ componentInstance: { data } }) =>
        [data.title, data.message].filter(Boolean).join(': '),
      ),
    // Closes the dialog opened last, and does nothing but pass time when none is open.
    async answer(button: 'confirm' | 'cancel') {
      questions().at(-1)?.close(button);
      await pass();
    },
    /** Answers a pricing, by default the one that is open, and lets the payment component come. */
    async price(figures: object = {}, request: TestRequest = open('calculate.json')[0]) {
      // The figures given win over the defaults: { grandTotal: 90 } answers with a total of 100, a
      // grand total of 90 and a charge of 100. A test that has already taken the request through
      // open must pass it in, because a second look no longer finds it.
      request.flush({ data: { total: 100, grandTotal: 100, chargeAmount: 100, ...figures } });
      await pass(300);
    },
  };
}

/** The JSON that a request carries. */
export const bodyOf = ({ request }: TestRequest) => JSON.parse(request.body);
