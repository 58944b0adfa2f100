/*
 * Supplies the template of one receipt item with its amounts, texts and links. The item and the
 * order's type come from the parent, while `mainAmount` decides whether a price, points or neither
 * stands beside the main line. What concerns the whole receipt, such as hidden prices, is read
 * from the `ReceiptFigures` that the card shares among its parts.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../../core/context/main-context';
import type { OrderMode } from '../../../../../model/order/order-mode';
import type { PlacedOrderItem } from '../../../../../model/order/placed-order';
import { IconComponent } from '../../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../../shared/pictures/img.component';
import { PointDisplayPipe } from '../../../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../../ui/pipes/locale-string.pipe';
import { FlattenItemPipe } from '../../../../../ui/pipes/order/flatten-item.pipe';
import { translationOf } from '../../../../../ui/pipes/translation-of';
import { LinkSharing } from '../../share/link-sharing';
import { ReceiptFigures } from '../receipt-figures';
import { mainAmount } from './receipt-lines';

/** One item of a receipt: its main line, then its parts and modifiers. */
@Component({
  selector: 'app-receipt-item',
  imports: [
    FlattenItemPipe,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    PointDisplayPipe,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './receipt-item.component.html',
  styleUrl: './receipt-item.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReceiptItemComponent {
  protected readonly context = inject(MainContext);
  /**
   * Provided by the order card, so there is one instance for each card.
   */
  protected readonly figures = inject(ReceiptFigures);
  protected readonly linkSharing = inject(LinkSharing);
  private readonly t = inject(TranslateService);
  /**
   * A template reaches only members of its class, hence the field for an imported function.
   */
  protected readonly mainAmount = mainAmount;

  @Input({ required: true }) item!: PlacedOrderItem;
  /** The type of the order. */
  @Input() type?: OrderMode;
  /** A food court lists every line, and puts the quantities last. */
  @Input() court = false;

  /**
   * Looks at the first coupon of the first item in the first group; a gap anywhere on that path
   * gives `undefined`.
   */
  protected get shareLink(): string | undefined {
    return this.item.groups?.[0]?.items?.[0]?.coupons?.[0]?.shareLink;
  }

  /** A message is a key, or what the guest has typed. */
  protected textOf(message: string): string {
    // Falls back on null or `undefined`, so text that is no known key appears as it was typed.
    return translationOf(this.t, message) ?? message;
  }
}
