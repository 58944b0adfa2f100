import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../../../core/backend/data.service';
import { OUTCOME_UNKNOWN, outcomeOf, type PostOutcome } from '../../../core/backend/post-outcome';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { DELAYS } from '../../../core/delays';
import { DialogService } from '../../../core/ui/dialog.service';
import type { PaymentStartResult, PostedOrderResponse } from '../../../payment';
import { BusyOverlay } from '../page/busy-overlay';
import { AfterOrder } from './after-order';
import { addressOf, isSlotFull, refusalAlert, type Road, type Wording } from './post-roads';

export interface Posting<Body extends object> {
  road: Road;
  /** Runs under the guard. Null: the guest has thought better of it. */
  build(): Body | Promise<Body | null>;
  /** Hears how it ended, whatever happens: a wallet's sheet stays open until then. */
  result?: PaymentStartResult;
  onTaken(answer: PostedOrderResponse, body: Body): void;
  onSlotFull?(): void;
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
  private readonly afterOrder = inject(AfterOrder);
  private readonly destroyRef = inject(DestroyRef);

  /** From before the record is built until the outcome is known. */
  postingOrder = false;

  /** For a moment after an answer, the payment component is still acting on it. */
  private isHolding = false;

  /** True while nothing may be posted. The guest is then told to wait, or led to the order. */
  refusesAnother(): boolean {
    // A charge can take so long to make that the guest has gone back meanwhile.
    if (this.destroyRef.destroyed || this.afterOrder.reopensPlacedOrder()) return true;
    const isBusy = this.postingOrder || this.isHolding || this.orderContext.submitingRedirectForm;
    if (!isBusy) return false;
    const time = DELAYS.afterPost / 1000;
    this.dialogService.showAlert(
      this.t.instant('byod.pages.checkout-page.multiple-order-title'),
      this.t.instant('byod.pages.checkout-page.multiple-order-message', { time }),
    );
    return true;
  }

  async post<Body extends object>(posting: Posting<Body>): Promise<void> {
    const { road, result } = posting;
    if (this.refusesAnother()) return result?.failCallback?.();

    this.setPosting(true);
    const body = await this.prepare(posting);
    const outcome = body && (await this.send(road, body));
    this.setPosting(false);

    if (body && outcome?.kind === 'taken') {
      if (road.kind !== 'table') this.holdBack();
      posting.onTaken(outcome.answer, body);
      result?.successCallback?.(outcome.answer);
    } else if (outcome && outcome.kind !== 'taken') {
      result?.failCallback?.(outcome.error);
      this.tell(outcome);
      if (outcome.kind === 'refused' && isSlotFull(outcome.body)) posting.onSlotFull?.();
    } else {
      result?.failCallback?.();
    }
  }

  private async prepare<Body extends object>(posting: Posting<Body>): Promise<Body | null> {
    try {
      const body = await posting.build();
      // After a lost answer and a reload, the saved `uuid` tells the back end that it is this order.
      if (body) await this.orderContext.save();
      return body;
    } catch (error) {
      this.setPosting(false);
      this.dialogService.showError(error);
      return null;
    }
  }

  private send(road: Road, body: object): Promise<Outcome> {
    const { path, query } = addressOf(road, this.context.userLang);
    return outcomeOf(this.dataService.postWithBody<PostedOrderResponse>(path, body, query));
  }

  private tell(outcome: Exclude<Outcome, { kind: 'taken' }>): void {
    const { dialogService, t } = this;
    if (outcome.kind === 'unknown') {
      return void dialogService.showAlert('', t.instant(OUTCOME_UNKNOWN));
    }
    const { title, message, errorCode } = refusalAlert(outcome.body, outcome.error.status);
    const word = (wording: Wording) => ('key' in wording ? t.instant(wording.key) : wording.text);
    dialogService.showAlert(word(title), word(message), null, false, false, { errorCode });
  }

  private setPosting(posting: boolean): void {
    this.postingOrder = posting;
    if (posting) this.overlay.hold('posting');
    else this.overlay.release('posting');
  }

  private holdBack(): void {
    this.isHolding = true;
    setTimeout(() => (this.isHolding = false), DELAYS.afterPost);
  }
}
