import { ChangeDetectionStrategy, Component, inject, Input, signal } from '@angular/core';
import { FormErrorMessagePipe } from '../../ui/pipes/form-error-message.pipe';
import { IconComponent } from '../pictures/icon.component';
import { MousePressService } from './mouse-press.service';

/** The sign and the sentence under a wrong field. */
@Component({
  selector: 'app-field-error',
  imports: [FormErrorMessagePipe, IconComponent],
  template: `
    @if (shownKey(); as shown) {
      <small role="alert">
        <app-icon source="mat" name="error_outline" size="16" />
        <span class="grow">{{ shown | formErrorMessage: item }}</span>
      </small>
    } @else if (hint) {
      <small>{{ hint }}</small>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldErrorComponent {
  private readonly mousePress = inject(MousePressService);
  protected readonly shownKey = signal<string | null | undefined>(null);

  /** The key of the sentence; without one nothing shows. */
  @Input() set key(key: string | null | undefined) {
    this.mousePress.over.subscribe(() => this.shownKey.set(key));
  }
  /** What stands here while nothing is wrong. */
  @Input() hint = '';
  /** The field's label, for a sentence with `{{item}}`. */
  @Input() item?: string;
}
