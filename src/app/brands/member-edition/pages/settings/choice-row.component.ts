/*
 * Draws a row with an icon, a label and a native select. It keeps no choice of its own: the value
 * comes in from the parent, and a pick goes out through `chosen`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';

/** A setting with a few values, of which the device's own list offers the others. */
@Component({
  selector: 'app-choice-row',
  imports: [FormsModule, IconComponent, TranslatePipe],
  template: `
    <label class="list-row">
      <app-icon source="mat" size="23" [name]="icon" />
      <span class="grow">{{ text | translate }}</span>
      <select [ngModel]="value" (ngModelChange)="chosen.emit($event)">
        @for (choice of choices; track choice.value) {
          <option [value]="choice.value">{{ choice.text | translate }}</option>
        }
      </select>
      <app-icon class="row-end" source="mat" name="expand_more" size="20" />
    </label>
  `,
  styleUrl: './choice-row.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChoiceRowComponent<Value extends string> {
  @Input({ required: true }) icon = '';
  /** A text key, as are those of the choices. */
  @Input({ required: true }) text = '';
  /**
   * The values have to differ from one another, since the options are tracked by them.
   */
  @Input({ required: true }) choices: readonly { value: Value; text: string }[] = [];
  /**
   * The select is set again only when this input changes. A parent that turns a pick down has to
   * take the new value first and then return to the former one, or the select goes on showing the
   * pick.
   */
  @Input({ required: true }) value!: Value;
  @Output() readonly chosen = new EventEmitter<Value>();
}
