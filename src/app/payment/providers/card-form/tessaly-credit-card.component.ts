import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  Input,
  type OnInit,
  Output,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from '../../../shared/forms/field-error.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import {
  cardType,
  digitsOf,
  type ExpiryFormat,
  formatExpiry,
  formatNumber,
  keepCaret,
} from './card-format';

/** It goes to the card's provider alone: never into a charge, the storage, a log line or an error. */
export interface CreditCard {
  name?: string;
  /** Digits only. */
  number?: string;
  month?: string;
  year?: string;
  cvv?: string;
}

const LOGOS = [
  { type: 'visa', src: 'assets/images/payments/visa_logo.svg' },
  { type: 'mastercard', src: 'assets/images/payments/master_logo.svg' },
];

/** Our own fields for a card, for the providers that bring none. */
@Component({
  selector: 'app-tessaly-credit-card',
  imports: [FieldErrorComponent, IconComponent, TranslatePipe],
  templateUrl: './tessaly-credit-card.component.html',
  styleUrl: './tessaly-credit-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TessalyCreditCardComponent implements OnInit {
  @Input() expDateFormat: ExpiryFormat = ['m', 'y'];
  /** Ends the style classes of number and expiry, by which a brand can tell the providers apart. */
  @Input({ required: true }) componentClassKey!: string;
  /** Always the same record. A member is absent until its field has been edited. */
  @Output() readonly creditcardChange = new EventEmitter<CreditCard>();

  @ViewChild('number', { static: true }) private numberInput!: ElementRef<HTMLInputElement>;
  @ViewChild('expiry', { static: true }) private expiryInput!: ElementRef<HTMLInputElement>;

  protected readonly logos = LOGOS;
  protected creditcardType = 'unknown';
  /** Judged when the field is left, not while the guest types. */
  protected isExpiryValid = true;

  private readonly creditcard: CreditCard = {};
  private isTouched = false;

  protected get expiryPlaceholder(): string {
    return this.expDateFormat[1] === 'Y' ? 'MM/YYYY' : 'MM/YY';
  }

  ngOnInit(): void {
    keepCaret(this.numberInput.nativeElement);
    keepCaret(this.expiryInput.nativeElement);
  }

  /** Lets the fields that are still empty say so. */
  touch(): void {
    this.isTouched = true;
    this.checkExpiry();
  }

  protected missing(member: keyof CreditCard): string | null {
    return this.isTouched && !this.creditcard[member] ? 'pay.components.required' : null;
  }

  protected change(members: CreditCard): void {
    this.creditcardChange.emit(Object.assign(this.creditcard, members));
  }

  protected changeNumber(input: HTMLInputElement): void {
    input.value = formatNumber(input.value);
    const number = digitsOf(input.value);
    this.creditcardType = cardType(number);
    this.change({ number });
  }

  /** Half a date changes nothing. */
  protected changeExpiry(input: HTMLInputElement): void {
    input.value = formatExpiry(input.value, this.expDateFormat);
    const [month, year = ''] = input.value.split('/');
    if (this.isWholeOrEmpty(input.value)) this.change({ month, year });
  }

  protected checkExpiry(): void {
    this.isExpiryValid = this.isWholeOrEmpty(this.expiryInput.nativeElement.value);
  }

  private isWholeOrEmpty(expiry: string): boolean {
    return !expiry || expiry.length === this.expiryPlaceholder.length;
  }
}
