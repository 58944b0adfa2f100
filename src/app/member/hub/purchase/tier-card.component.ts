/*
 * Draws one tier as a card, with its name and description in the user's language and its
 * activation fee as the price. It decides nothing itself: the parent passes the tier and says
 * whether it is the present one. Whatever the parent puts between the tags lands below the
 * description, as the purchase page does with its button.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import type { TierPolicy } from '../../../core/context/member/member-record';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** A tier that can be bought: what it is called, what it costs and what it brings. */
@Component({
  selector: 'app-tier-card',
  imports: [LocaleStringPipe, PriceDisplayPipe, TranslatePipe],
  template: `
    @let page = 'crm.membership.purchase-membership-page.';
    <div class="card-title">
      <h2>{{ policy | i18n: context.userLang }}</h2>
      @if (isRenewal) {
        <span class="badge plain">{{ page + 'current-tier' | translate }}</span>
      }
    </div>
    <p class="hint">{{ page + 'amount' | translate }}</p>
    <p class="big-figure">{{ policy.activateFee | priceDisplay: true : context }}</p>
    <p class="description">{{ policy | i18n: context.userLang : 'description' }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }

    h2 {
      font: inherit;
    }

    .card-title {
      flex-wrap: wrap;
    }

    .description {
      flex: 1;
      margin-block: var(--gap);
      white-space: pre-line;
    }
  `,
  host: { class: 'page-card' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TierCardComponent {
  /**
   * Protected, since the template reads the language from it and hands the whole context to the
   * price pipe.
   */
  protected readonly context = inject(MainContext);

  /**
   * Angular sets it after construction, so it is still undefined in a constructor or field
   * initialiser.
   */
  @Input({ required: true }) policy!: TierPolicy;
  /** The member holds this tier now. */
  @Input() isRenewal = false;
}
