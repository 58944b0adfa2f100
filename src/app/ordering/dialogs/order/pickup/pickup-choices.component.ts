/*
 * Draws a heading and one button per choice, and emits the value of the button that was pressed.
 * It keeps no selection of its own: the mark on a row follows the chosen flag, which the parent
 * has to update.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/**
 * Value can be of any type, as it is handed back untouched.
 */
export interface PickupChoice<Value> {
  /** A symbol of the sprite. */
  icon: string;
  text: string;
  value: Value;
  /**
   * When true the row shows a check mark instead of the arrow; when left out, aria-current is not
   * set.
   */
  chosen?: boolean;
}

/** A question about the pickup, with one button for each answer. */
@Component({
  selector: 'app-pickup-choices',
  imports: [IconComponent, ThrottleClickDirective],
  template: `
    <header class="page-intro">
      <h1>{{ heading }}</h1>
    </header>
    @for (choice of choices; track choice) {
      <button
        type="button"
        class="list-row"
        appThrottleClick
        [attr.aria-current]="choice.chosen"
        (throttleClick)="picked.emit(choice.value)"
      >
        <app-icon class="soft" size="24" [name]="choice.icon" />
        <b class="grow">{{ choice.text }}</b>
        <app-icon
          class="row-end"
          source="mat"
          size="24"
          [name]="choice.chosen ? 'check_circle' : 'chevron_right'"
        />
      </button>
    }
  `,
  styleUrl: './pickup-choices.component.scss',
  host: { class: 'form-page' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PickupChoicesComponent<Value> {
  @Input() heading = '';
  /**
   * Rows are tracked by object identity, so new objects with equal content rebuild their buttons.
   */
  @Input() choices: readonly PickupChoice<Value>[] = [];
  @Output() readonly picked = new EventEmitter<Value>();
}
