import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../pictures/icon.component';

/** Minus and plus with a quantity between them, which is the content. The limits are its user's. */
@Component({
  selector: 'app-quantity-buttons',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="round"
      [disabled]="!canTake"
      [attr.aria-label]="'a11y.one-less-of' | translate: { name }"
      (click)="taken.emit()"
    >
      <app-icon source="mat" name="remove" size="23" />
    </button>
    <ng-content />
    <button
      type="button"
      class="round"
      [disabled]="!canAdd"
      [attr.aria-disabled]="isFull || null"
      [attr.aria-label]="'a11y.one-more-of' | translate: { name }"
      (click)="added.emit()"
    >
      <app-icon source="mat" name="add" size="23" />
    </button>
  `,
  host: { class: 'quantity' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuantityButtonsComponent {
  /** Whose quantity it is, for screen readers. */
  @Input({ required: true }) name = '';
  @Input() canTake = true;
  @Input() canAdd = true;
  /** The plus looks as if it could not be pressed, and still tells of a press. */
  @Input() isFull = false;

  @Output() readonly taken = new EventEmitter<void>();
  @Output() readonly added = new EventEmitter<void>();
}
