/*
 * Shows the amount due, an account number that can be copied, and a countdown badge that goes away
 * at zero. The time left is worked out on init from secondsGone, and from then on secondsLeft
 * supplies a new value each second, which the template reads through xenditCountdownValue. At zero
 * an alert says that the time is up, and the stream ends by itself.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { amountDue, type PostedOrderResponse } from '../../../payment';
import { Copier } from '../../../shared/dialogs/copier';
import { BaseComponent } from '../../../ui/base.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { secondsLeft } from './seconds-left';

/** Ten minutes, whose first second has begun. */
const SECONDS_TO_TRANSFER = 599;

/** The account to which the guest transfers the amount, and the time that is left for it. */
@Component({
  selector: 'app-xendit-detail',
  imports: [PriceDisplayPipe, TranslatePipe],
  template: `
    <section class="page-card scan-code">
      <b class="big-figure">{{ amountDue(postOrderJson?.data) | priceDisplay: true : context }}</b>
      @if (left > 0) {
        <span class="badge wait money" role="timer">
          {{ 'payments.time-countdown' | translate }}
          {{ 'payments.order-countdown' | translate: xenditCountdownValue }}
        </span>
      }
    </section>
    <section class="list-card">
      <div class="list-row">
        <span class="grow">
          <small>{{ 'payments.account-number' | translate }}</small>
          <b id="accountNum" class="money">{{ accountNumber }}</b>
        </span>
        <button type="button" class="button quiet small" (click)="copier.copy(accountNumber)">
          copy
        </button>
      </div>
    </section>
  `,
  styleUrl: './code-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class XenditDetailComponent extends BaseComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly copier = inject(Copier);
  protected readonly amountDue = amountDue;

  @Input() postOrderJson?: PostedOrderResponse | null;
  @Input() secondsGone = 0;

  /** In seconds. */
  protected left = SECONDS_TO_TRANSFER;

  ngOnInit(): void {
    // Read once, so a later change of secondsGone does not move the countdown. With 100 seconds
    // gone it starts at 499; with 700 gone it is held at 0 instead of falling to -101.
    this.left = Math.max(0, SECONDS_TO_TRANSFER - this.secondsGone);
    // A start at 0 still emits one 0 after a second, so a guest who comes back too late gets the
    // alert as well.
    secondsLeft(this.left)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((left) => {
        this.left = left;
        // Zero is the last value and comes once, so the alert opens once. Leaving the page earlier
        // ends the subscription, and no alert follows.
        if (left === 0) this.tellTimeOut();
      });
  }

  protected get accountNumber(): string {
    // A missing order, charge or number gives an empty string, and not the word undefined.
    return String(this.postOrderJson?.charge?.paymentInfo?.['accountNumber'] ?? '');
  }

  /** A brand's own wording may name the hours too. */
  protected get xenditCountdownValue() {
    // With 125 seconds left this gives 2 minutes and 5 seconds.
    return { hours: 0, minutes: Math.floor(this.left / 60), seconds: this.left % 60 };
  }

  private tellTimeOut(): void {
    const title = this.t.instant('payments.order-time-out');
    this.dialogService.showAlert(title, this.t.instant('payments.time-out-message'));
  }
}
