import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { paymentIcon, paymentIconPath } from '../methods/payment-icons';
import type { PaymentEntry } from '../methods/payment-records';

/** The marks of a way to pay, each `--logo-width` wide. Its name must stand beside them. */
@Component({
  selector: 'app-payment-logos',
  imports: [ImgComponent],
  template: `
    @for (address of addresses; track $index) {
      <app-img alt="" constrain="contain" [src]="address" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--gap-tight);
    }

    app-img {
      width: var(--logo-width, 40px);
      /* The marks are wider than high, in a square. */
      margin-block: calc(-1 * var(--gap-tight));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentLogosComponent {
  @Input({ required: true }) entry?: PaymentEntry | null;
  /** The entry's own picture replaces its icons; otherwise it only stands in for unknown ones. */
  @Input({ transform: booleanAttribute }) preferImage = false;

  protected get addresses(): string[] {
    const { iconName, imageUrl } = this.entry ?? {};
    return [...(iconName || [])].flatMap((key) => {
      const icon = paymentIcon(key) && paymentIconPath(key);
      return (this.preferImage ? imageUrl || icon : icon || imageUrl) || [];
    });
  }
}
