import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../../../core/backend/data.service';
import { outcomeOf, type PostOutcome } from '../../../core/backend/post-outcome';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../model/order/placed-order';
import {
  isSlotFull,
  type PaymentStartResult,
  PostAlerts,
  type PostedOrderResponse,
  PostGuard,
} from '../../../payment';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { AwaitedOrder } from '../../menu/loading/awaited-order';
import { AfterOrder } from './after-order';
import { addressOf, type Road, sendsCart } from './post-roads';

export interface Posting<Body extends object> {
  road: Road;
  /** Runs under the guard. Null: the guest has thought better of it. */
  build(): Body | Promise<Body | null>;
  /** Hears how it ended, whatever happens: a wallet's sheet stays open until then. */
  result?: PaymentStartResult;
  onTaken(answer: PostedOrderResponse, body: Body): void;
  onSlotFull?(): void;
  /** Part of the cart had been ordered before, and has left it: the rest costs less. */
  onShortened?(): void;
}

type Outcome = PostOutcome<PostedOrderResponse>;

/** The only sender of an order or a repayment: one at a time, and never again unasked. */
@Injectable()
export class OrderPoster {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly overlay = inject(BusyOverlay);
  private readonly postAlerts = inject(PostAlerts);
  private readonly afterOrder = inject(AfterOrder);
  private readonly awaitedOrder = inject(AwaitedOrder);
  private readonly destroyRef = inject(DestroyRef);

  private readonly guard = new PostGuard();

  get postingOrder(): boolean {
    return this.guard.isPosting;
  }

  /** `refusesAnother` without its alert. */
  get isBusy(): boolean {
    return this.guard.isBusy;
  }

  /** True while nothing may be posted. The guest is then told to wait, or led to the order. */
  refusesAnother(): boolean {
    // A charge can take so long to make that the guest has gone back meanwhile.
    if (this.destroyRef.destroyed || this.afterOrder.reopensPlacedOrder()) return true;
    return this.guard.refusesAnother();
  }

  async post<Body extends object>(posting: Posting<Body>): Promise<void> {
    const { road, result } = posting;
    if (this.refusesAnother()) return result?.failCallback?.();

    this.setPosting(true);
    const earlier = sendsCart(road) ? await this.takeOutEarlier() : undefined;
    const body = earlier ? null : await this.prepare(posting);
    const outcome = body && (await this.send(road, body));
    // What a taken one leaves behind ends with its cart: a reload can come between the answer and that.
    if (outcome?.kind === 'refused' && sendsCart(road)) this.awaitedOrder.forget();
    this.setPosting(false);
    if (earlier) this.goOnWithout(earlier, posting);

    if (body && outcome?.kind === 'taken') {
      if (road.kind !== 'table') this.guard.holdBack();
      posting.onTaken(outcome.answer, body);
      result?.successCallback?.(outcome.answer);
    } else if (outcome && outcome.kind !== 'taken') {
      result?.failCallback?.(outcome.error);
      // Nothing is paid at a table before the meal has ended.
      const heading = road.kind === 'table' ? 'byod.components.order-status.failed' : undefined;
      this.postAlerts.tell(outcome, heading);
      if (outcome.kind === 'refused' && isSlotFull(outcome.body)) posting.onSlotFull?.();
    } else {
      result?.failCallback?.();
    }
  }

  /**
   * The back end knows an order that is sent again. With one more dish it would be another one, so the
   * earlier is looked for first, and its lines leave the cart.
   */
  private async takeOutEarlier(): Promise<PlacedOrder | undefined> {
    const { order } = this.orderContext.orderManager;
    const hasChanged = !!order?.sent && order.sent.uuid !== order.uuid;
    return hasChanged ? this.awaitedOrder.takeOut() : undefined;
  }

  private goOnWithout<Body extends object>(earlier: PlacedOrder, posting: Posting<Body>): void {
    if (this.orderContext.orderManager.isEmpty()) return this.awaitedOrder.show(earlier);
    posting.onShortened?.();
    const text = this.t.instant('byod.pages.checkout-page.ordered-before');
    this.dialogService.showToast(text, DELAYS.snack, 'top');
  }

  private async prepare<Body extends object>(posting: Posting<Body>): Promise<Body | null> {
    try {
      const body = await posting.build();
      if (body && sendsCart(posting.road)) await this.awaitedOrder.remember();
      return body;
    } catch (error) {
      this.setPosting(false);
      this.dialogService.showError(error);
      return null;
    }
  }

  private async send(road: Road, body: object): Promise<Outcome> {
    const { path, query } = addressOf(road, this.context.userLang);
    const request = this.dataService.postWithBody<PostedOrderResponse>(path, body, query);
    const outcome = await outcomeOf(request);
    const order = outcome.kind === 'unknown' && (await this.findOrder(road));
    return order ? { kind: 'taken', answer: { data: order } } : outcome;
  }

  /** Only the answer may have been lost. With one more dish, the cart would be another order. */
  private async findOrder(road: Road): Promise<PlacedOrder | undefined> {
    // A bill and an order that is paid again are known to the back end at the next press.
    return sendsCart(road) ? this.awaitedOrder.find() : undefined;
  }

  private setPosting(posting: boolean): void {
    this.guard.isPosting = posting;
    if (posting) this.overlay.hold('posting');
    else this.overlay.release('posting');
  }
}
