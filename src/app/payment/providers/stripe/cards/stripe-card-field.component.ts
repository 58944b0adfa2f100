import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  Output,
  ViewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Stripe, StripeCardElement, StripeElementStyle, Token } from '@stripe/stripe-js';
import type { PaymentConfig } from '../../../../core/context/init/init-document';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { StripeService } from '../../../framework/methods/stripe.service';

/** Stripe's card element in a box of ours, with its error line. */
@Component({
  selector: 'app-stripe-card-field',
  imports: [IconComponent, TranslatePipe],
  template: `
    <!-- Enter inside Stripe's frame submits this form, which would load the page anew. -->
    <form id="payment-form" class="field" [class.wrong]="error" (submit)="$event.preventDefault()">
      <span>{{ label | translate }}</span>
      <div class="box">
        <div
          #cardPlace
          id="card-element"
          class="grow"
          tabindex="-1"
          (focus)="mounted?.card?.focus()"
        ></div>
      </div>
      <small id="card-errors" role="alert">
        @if (error) {
          <app-icon source="mat" name="error_outline" size="16" />
          <span class="grow">{{ error }}</span>
        }
      </small>
    </form>
  `,
  styleUrl: './stripe-fields.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCardFieldComponent {
  private readonly t = inject(TranslateService);
  private readonly stripeService = inject(StripeService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  /** A key. */
  @Input() label = 'pay.components.stripe-creditcard.card-details';
  /** Whether the card is whole, at every change. */
  @Output() readonly completeChange = new EventEmitter<boolean>();

  @ViewChild('cardPlace', { static: true }) private cardPlace!: ElementRef<HTMLElement>;

  error?: string;
  /** Absent until Stripe's script has drawn the element. */
  mounted?: { stripe: Stripe; card: StripeCardElement };

  /** Answers whether the element has come. If not, the error line says so. */
  async mount(config: PaymentConfig, hidePostalCode = false): Promise<boolean> {
    try {
      const stripe = await this.stripeService.stripe(config);
      if (!this.destroyRef.destroyed) this.draw(stripe, hidePostalCode);
    } catch {
      this.error = this.t.instant('payments.form-missing');
    }
    return !!this.mounted;
  }

  /** Without a token, the error line says why. */
  async createToken(): Promise<Token | undefined> {
    if (!this.mounted) return undefined;
    const { token, error } = await this.mounted.stripe
      .createToken(this.mounted.card)
      .catch((thrown: Error) => ({ token: undefined, error: thrown }));
    this.error = error?.message;
    return token;
  }

  private draw(stripe: Stripe, hidePostalCode: boolean): void {
    const place = this.cardPlace.nativeElement;
    const card = stripe.elements().create('card', { hidePostalCode, style: styleOf(place) });
    card.on('change', ({ complete, error }) =>
      this.zone.run(() => {
        this.error = error?.message;
        this.completeChange.emit(complete);
      }),
    );
    card.mount(place);
    this.destroyRef.onDestroy(() => card.destroy());
    this.mounted = { stripe, card };
  }
}

/** Our style variables do not reach into Stripe's frame, so it is given their values. */
function styleOf(place: Element): StripeElementStyle {
  const style = getComputedStyle(place);
  const colour = (name: string) => ({ color: style.getPropertyValue(name) });
  const font = { fontFamily: style.fontFamily, fontSize: '16px' };
  return { base: { ...font, ...colour('--ink'), '::placeholder': colour('--ink-soft') } };
}
