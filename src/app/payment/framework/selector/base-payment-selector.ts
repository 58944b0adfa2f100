import { Directive, EventEmitter, Input, Output } from '@angular/core';
import { BasePage } from '../../../ui/base-page';
import { translationOf } from '../../../ui/pipes/translation-of';
import type { PaymentEntry } from '../methods/payment-records';

/**
 * What the lists of ways to pay share. They own no selection: they report a tap, and their host
 * feeds the choice back in.
 */
@Directive()
export abstract class BasePaymentSelector extends BasePage {
  @Input() supportedConfigs: readonly PaymentEntry[] | null | undefined = [];
  @Input() selectedSubPayment?: string | null = null;
  /** Whether the list is open. */
  @Input() expanded = true;

  @Input()
  get selectedConfig(): PaymentEntry | null | undefined {
    return this.hostChoice;
  }
  set selectedConfig(entry: PaymentEntry | null | undefined) {
    this.hostChoice = this.tempSelectedConfig = entry;
  }

  @Output() readonly selected = new EventEmitter<PaymentEntry>();
  /** Null when the chosen entry has none. */
  @Output() readonly subPaymentSelected = new EventEmitter<string | null>();
  @Output() readonly expansionChanged = new EventEmitter<boolean>();

  /** The entry tapped last. One with sub-payments is chosen only with the tap on one of them. */
  tempSelectedConfig?: PaymentEntry | null;

  private hostChoice?: PaymentEntry | null = null;

  canSelectPayment(): boolean {
    return !!this.supportedConfigs?.length || !!this.selectedConfig?.label;
  }

  subPaymentSelect(entry: PaymentEntry, subPayment: string): void {
    this.selected.emit(entry);
    this.subPaymentSelected.emit(subPayment);
    this.expansionChanged.emit(false);
  }

  expansionClicked(): void {
    if (this.canSelectPayment()) this.expansionChanged.emit(!this.expanded);
  }

  getSubPaymentLabel(entry: PaymentEntry | null | undefined): string[] {
    return entry?.label ? entry.label.split(',').map((name) => name.trim()) : [];
  }

  /** A name that the back end has made up has no text, and shows as it is. */
  nameOf(entry: PaymentEntry | null | undefined): string {
    const name = entry?.name ?? '';
    return (!entry?.useConfigTranslation && translationOf(this.t, `payments.${name}`)) || name;
  }

  isTentative(entry: PaymentEntry): boolean {
    return this.hasTentativeId(entry) && entry.sub === this.tempSelectedConfig?.sub;
  }

  /** The channels of one configuration share its id, and stay bright together. */
  isDimmed(entry: PaymentEntry): boolean {
    return !!this.tempSelectedConfig?.id && !this.hasTentativeId(entry);
  }

  protected get isOpen(): boolean {
    return this.expanded && this.canSelectPayment();
  }

  /** The e-wallet has no id, which makes it equal to itself only. */
  private hasTentativeId({ id }: PaymentEntry): boolean {
    return !!this.tempSelectedConfig && String(id) === String(this.tempSelectedConfig.id);
  }
}
