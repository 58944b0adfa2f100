/*
 * Lists what a bill consists of beneath its label and total. The native details element does the
 * folding, so the component keeps no open state and needs no handler. Two nested loops flatten the
 * items of all order lines into a single list, and tax follows as a last entry if it is above
 * zero: a bill with no tax or a tax of 0 has no such row.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import type { HotelBill } from '../../engine/hotel/hotel-records';
import { IconComponent } from '../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';

/** One bill of a stay: its label and total, which unfold to what was ordered. */
@Component({
  selector: 'app-hotel-bill',
  imports: [IconComponent, LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    <details>
      <summary class="list-row">
        <b>{{ bill.backendId }}</b>
        <app-icon class="arrow soft" source="mat" name="expand_more" size="20" />
        <b class="row-end money">{{ bill.grandTotal | priceDisplay }}</b>
      </summary>
      <ul class="soft">
        @for (line of bill.orderitems; track line) {
          @for (item of line.items; track item) {
            <li>
              <app-icon source="mat" name="circle" size="6" />
              {{ item | i18n: context.userLang }} ({{ item.price | priceDisplay }})
            </li>
          }
        }
        @if ((bill.tax ?? 0) > 0) {
          <li>
            {{ 'directory.components.hotel-bill.tax' | translate }} ({{ bill.tax | priceDisplay }})
          </li>
        }
      </ul>
    </details>
  `,
  styles: `
    details {
      border-bottom: 1px solid var(--line);
    }

    summary {
      cursor: pointer;

      &::-webkit-details-marker {
        display: none;
      }
    }

    .row-end {
      margin-left: auto;
    }

    [open] .arrow {
      rotate: 180deg;
    }

    ul {
      display: grid;
      gap: var(--gap-tight);
      margin: 0;
      padding: 0 0 var(--gap);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--gap-close);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelBillComponent {
  /**
   * Supplies `userLang`, the language in which the item names are shown.
   */
  protected readonly context = inject(MainContext);

  /**
   * The template reads it without a guard, so a parent must always bind a bill. Its `orderitems`
   * may be absent, as the loop then has no rows. Rows are tracked by object, so a bill with fresh
   * copies of its items has them built anew.
   */
  @Input({ required: true }) bill!: HotelBill;
}
