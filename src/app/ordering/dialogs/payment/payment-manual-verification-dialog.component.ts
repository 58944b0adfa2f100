/*
 * Asks the guest, after a delay, whether the payment is finished, and then polls the verify
 * address until the order's state is final. Polling starts from the guest's confirmation or from
 * the window's regaining focus; both go through `continueClicked`, which lets it start once. A
 * paid order is submitted as the dialog's answer, while a failed, cancelled or missing one, a
 * request error or a payment still open at the time limit sets `orderFailed`.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  concat,
  defer,
  first,
  fromEvent,
  interval,
  map,
  switchMap,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { DELAYS } from '../../../util/delays';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/**
 * "paying" belongs here because the time limit lets it through as the last answer, and it then
 * counts as failed.
 */
const NOT_PAID = ['paying', 'failed', 'cancelled'];

/** Confirms a payment that was made outside the application, and answers with the paid order. */
@Component({
  selector: 'app-payment-manual-verification-dialog',
  imports: [DateLocalePipe, DialogFrameComponent, IconComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  templateUrl: './payment-manual-verification-dialog.component.html',
  styleUrl: './payment-manual-verification-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentManualVerificationDialogComponent extends BasePage implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  /** False at first, while the guest is on the way to the wallet. */
  protected active = false;
  protected polling = false;
  protected orderFailed = false;
  protected lastPollingTime?: number;
  protected answerCount = 0;

  private readonly alipayVerifyUrl = this.ownVerifyUrl();
  private readonly timeoutMs = this.configService.isLocalhost()
    ? DELAYS.verificationLimitLocally
    : DELAYS.verificationLimit;
  private startPollTime?: number;

  override ngOnInit(): void {
    super.ngOnInit();
    // Focus is listened for after the delay, since the window may still gain it while the guest is
    // leaving. Once checks have been started, by the button or by a focus, the next focus ends the
    // listening.
    timer(DELAYS.verificationQuestion)
      .pipe(
        tap(() => (this.active = true)),
        // The guest is back from the wallet.
        switchMap(() => fromEvent(window, 'focus')),
        takeWhile(() => this.startPollTime === undefined),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.continueClicked());
  }

  protected continueClicked(): void {
    // The first confirmation fixes the start; pressing again does not extend the time limit.
    this.startPollTime ??= Date.now();
    if (!this.alipayVerifyUrl) this.dialogService.showAlert('Waring', 'verifyUrl null?');
    else if (!this.polling) this.startPolling(this.alipayVerifyUrl, this.startPollTime);
  }

  protected exit(): void {
    this.routingService.navigateCloseModal();
  }

  /** Checks until the payment has ended or the time is up. The last answer decides, however late. */
  private startPolling(url: string, startTime: number): void {
    // `defer` makes the call anew at each subscription, so every check is a request of its own.
    const check = defer(() =>
      this.dataService.postWithBody<ApiAnswer<PlacedOrder[]> | null>(url, {}),
    );
    const isTimeout = () => Date.now() - startTime > this.timeoutMs;
    // This is not set back when the checks end, so one dialog polls once.
    this.polling = true;
    // The first check goes out at once, and the interval starts when that check has completed.
    // After that, a check still unanswered at the next tick is dropped in favour of the new one.
    // "paying" is passed over within the limit; any other status, or no order, ends the polling
    // immediately.
    concat(check, interval(DELAYS.verificationPoll).pipe(switchMap(() => check)))
      .pipe(
        tap((answer) => {
          this.lastPollingTime = answer?.time;
          this.answerCount++;
        }),
        map((answer) => answer?.data?.[0]),
        first((order) => order?.status !== 'paying' || isTimeout()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (order) => {
          if (!order || NOT_PAID.includes(order.status ?? '')) this.orderFailed = true;
          else this.dialogService.submitAuxDialog({ order });
        },
        error: () => (this.orderFailed = true),
      });
  }

  /** It may come from the query, and a link must not decide whose word is taken for "paid". */
  private ownVerifyUrl(): string | undefined {
    const url = this.navParams.get<unknown>('alipayVerifyUrl');
    return typeof url === 'string' && this.configService.isOwnHost(url) ? url : undefined;
  }
}
