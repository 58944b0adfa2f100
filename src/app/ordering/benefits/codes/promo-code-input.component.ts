import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, type Observable, type Subscription, timer } from 'rxjs';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DELAYS } from '../../../util/delays';
import { OrderPageBase } from '../../base/order-page-base';
import { PromoCodeUnlockItemCardComponent } from '../unlock/promo-code-unlock-item-card.component';
import { CodeCheck } from './code-check';
import { type HeldCode, type PricedCodes, reconcileCodes } from './reconcile-codes';

const plain = (code: string) => code.trim().toLowerCase();

/** The field for promo codes, and under it the codes that the order holds. */
@Component({
  selector: 'app-promo-code-input',
  imports: [FormsModule, IconComponent, PromoCodeUnlockItemCardComponent, TranslatePipe],
  templateUrl: './promo-code-input.component.html',
  styleUrl: './promo-code-input.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoCodeInputComponent extends OrderPageBase implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlay = inject(BusyOverlay);
  private readonly codeCheck = inject(CodeCheck);

  /** Each pricing answer, before the checkout reads its codes; nothing when a pricing has failed. */
  @Input() $calculateSubject?: Observable<PricedCodes | null | undefined>;
  /** The code that the checkout is pricing. */
  @Input() set currentPromoCode(code: string | null | undefined) {
    this.code = code ?? '';
  }
  @Output() readonly promoCodeSubmit = new EventEmitter<string>();
  @Output() readonly promoCodeRemoveClicked = new EventEmitter<string>();

  protected code = '';
  protected isRefused = false;
  /** False while a code has been handed over and not priced yet. */
  protected afterGetResult = true;

  private readonly isMultiPromoCode = this.settingManager.get('isMultiPromoCode');
  /** This loyalty back end has no check: the pricing alone judges a code. */
  private readonly useValidityFlow = this.context.crm?.type !== 'tellam';
  private isChecking = false;
  private awaitsResult = false;
  private refusalTimer?: Subscription;

  protected get holdsCodes(): boolean {
    return !!this.orderManager.promoCode || this.orderManager.promoCodes.length > 0;
  }

  ngOnInit(): void {
    this.$calculateSubject
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((result) => this.priced(result));
  }

  /** The next pricing answers a change of the codes, and so empties the field. */
  listenCalculateResultAndModifyPromoResponse(): void {
    this.awaitsResult = true;
  }

  protected handleCodeSubmit(): void {
    const { code } = this;
    if (!code || this.isChecking) return;
    if (this.orderManager.promoCodes.map(plain).includes(plain(code))) {
      this.code = '';
      const text = this.t.instant('byod.pages.checkout-page.discount-code-already-applied');
      this.dialogService.showToast(text, DELAYS.toast, 'top');
    } else if (this.useValidityFlow) {
      this.validatePromoCode(code);
    } else {
      this.doEmit(code);
    }
  }

  protected handleCodeRemoved(code: string): void {
    this.listenCalculateResultAndModifyPromoResponse();
    this.promoCodeRemoveClicked.emit(code);
  }

  protected resetCodeValidators(): void {
    this.refusalTimer?.unsubscribe();
    this.isRefused = false;
  }

  /**
   * Nothing is paid meanwhile, or it would be without the code. When the check itself fails, the text
   * stays for another try.
   */
  private validatePromoCode(code: string): void {
    const done = () => {
      this.isChecking = false;
      this.overlay.release('code');
    };
    this.isChecking = true;
    this.overlay.hold('code');
    this.codeCheck
      .ask(code)
      .pipe(
        catchError((error: unknown) => {
          done();
          this.dialogService.showError(error);
          return EMPTY;
        }),
        finalize(done),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((answer) => {
        if (!answer?.valid) return this.showPromoCodeError();
        if (answer.discountId) this.cartService.saveCouponSetKeyMap(code, answer.discountId);
        this.doEmit(code);
      });
  }

  private doEmit(code: string): void {
    this.afterGetResult = false;
    this.listenCalculateResultAndModifyPromoResponse();
    this.promoCodeSubmit.emit(code);
  }

  private showPromoCodeError(): void {
    this.resetCodeValidators();
    this.isRefused = true;
    this.code = '';
    this.refusalTimer = timer(DELAYS.refusedCode)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.resetCodeValidators());
  }

  private priced(result: PricedCodes | null | undefined): void {
    if (this.awaitsResult) this.code = '';
    this.awaitsResult = false;
    this.afterGetResult = true;
    // In place: the checkout takes the order's codes from this very object.
    if (result) Object.assign(result, reconcileCodes(this.held(), result, this.isMultiPromoCode));
  }

  private held(): HeldCode[] {
    const { promoCode, promoCodes } = this.orderManager;
    return (this.isMultiPromoCode ? promoCodes : [promoCode]).flatMap((code) =>
      code ? { code, discountId: this.cartService.getDiscountIdByCouponSetKey(code) } : [],
    );
  }
}
