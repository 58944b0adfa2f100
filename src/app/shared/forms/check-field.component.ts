import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { UsesPatterns } from '../styles/patterns/uses-patterns.directive';

/** A check box; its content is the label. The box's `change` event rises to this element. */
@Component({
  selector: 'app-check-field',
  imports: [ReactiveFormsModule],
  template: `
    <label class="check-row">
      <input type="checkbox" [formControl]="control" />
      <span><ng-content /></span>
    </label>
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--gap-tight);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckFieldComponent {
  @Input({ required: true }) control!: FormControl<boolean | null>;
}
