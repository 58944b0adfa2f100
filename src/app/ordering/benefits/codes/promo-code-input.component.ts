import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Observable } from 'rxjs';
import type { PricedCodes } from './reconcile-codes';

/** The field for promo codes. */
@Component({
  selector: 'app-promo-code-input',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoCodeInputComponent {
  @Input() $calculateSubject?: Observable<PricedCodes | null | undefined>;
  @Input() currentPromoCode: string | null = '';
  @Output() readonly promoCodeSubmit = new EventEmitter<string>();
  @Output() readonly promoCodeRemoveClicked = new EventEmitter<string>();

  listenCalculateResultAndModifyPromoResponse(): void {}
}
