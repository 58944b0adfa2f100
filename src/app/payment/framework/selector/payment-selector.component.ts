/*
 * Splits the host's configurations by `token` into saved cards and other methods, and reports a
 * choice from either through the outputs of the base class. A tapped entry is first held in
 * `tempSelectedConfig`; without a `label` it is emitted as the choice, with one it waits for a
 * sub-payment. Removing a card is only asked of the host, so the card stays listed until the host
 * supplies other configurations.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import type { PaymentEntry } from '../methods/payment-records';
import { isSameEntry } from '../methods/same-entry';
import { BasePaymentSelector } from './base-payment-selector';
import { ChoiceRowComponent } from './choice-row.component';
import { PaymentLogosComponent } from './payment-logos.component';

/** The ways to pay as a list, with the aggregator's saved cards in a group of their own. */
@Component({
  selector: 'app-payment-selector',
  imports: [
    ArrowKeysDirective,
    ChoiceRowComponent,
    IconComponent,
    PaymentLogosComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './payment-selector.component.html',
  styleUrls: ['./folding.scss', './payment-selector.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentSelectorComponent extends BasePaymentSelector {
  private readonly orderContext = inject(OrderContext);
  protected readonly ewalletService = inject(EwalletService);

  /** Asks the host to delete a saved card. */
  @Output() readonly deleteBizforestSavedCards_ = new EventEmitter<{
    cardTokenConfig: PaymentEntry;
  }>();

  cardTokenExpand = true;

  /**
   * With `collapse` false the list stays open: a saved card gives `[CARD, null]`, where cash gives
   * `[CASH, null, false]`.
   */
  paymentSelect(entry: PaymentEntry, collapse = true): void {
    this.tempSelectedConfig = entry;
    if (entry.label) return;
    this.selected.emit(entry);
    // The null clears a sub-payment that the host may still hold from an earlier method.
    this.subPaymentSelected.emit(null);
    if (collapse) this.expansionChanged.emit(false);
  }

  expansionCardTokenClicked(): void {
    this.cardTokenExpand = !this.cardTokenExpand;
  }

  canSelectCardToken(): boolean {
    return this.savedCards.length > 0;
  }

  checkCanPayByEwalletBalance(): boolean {
    return this.orderContext.checkCanPayByEwalletBalance();
  }

  deleteBizforestSavedCards(entry: PaymentEntry): void {
    this.deleteBizforestSavedCards_.emit({ cardTokenConfig: entry });
  }

  /**
   * Filtered anew on each read and kept in the host's order. `methods` takes the exact complement,
   * so no entry is in both or in neither.
   */
  protected get savedCards(): PaymentEntry[] {
    return this.supportedConfigs?.filter(({ token }) => token) ?? [];
  }

  protected get methods(): PaymentEntry[] {
    return this.supportedConfigs?.filter(({ token }) => !token) ?? [];
  }

  protected isChosen(entry: PaymentEntry): boolean {
    return isSameEntry(entry, this.selectedConfig);
  }

  /**
   * A tapped entry with a `label` has not been emitted, so `selectedConfig` cannot show it yet;
   * the tentative entry fills that gap and lets its sub-payments appear.
   */
  protected showsSubPayments(entry: PaymentEntry): boolean {
    return !!entry.label && (this.isChosen(entry) || this.isTentative(entry));
  }
}
