import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormErrorMessagePipe } from '../../ui/pipes/form-error-message.pipe';
import { IconComponent } from '../pictures/icon.component';

/** The sign and the sentence under a wrong field. */
@Component({
  selector: 'app-field-error',
  imports: [FormErrorMessagePipe, IconComponent],
  template: `
    @if (key) {
      <small role="alert">
        <app-icon source="mat" name="error_outline" size="16" />
        <span class="grow">{{ key | formErrorMessage: item }}</span>
      </small>
    } @else if (hint) {
      <small>{{ hint }}</small>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldErrorComponent {
  /** The key of the sentence; without one nothing shows. */
  @Input() key?: string | null;
  /** What stands here while nothing is wrong. */
  @Input() hint = '';
  /** The field's label, for a sentence with `{{item}}`. */
  @Input() item?: string;
}
