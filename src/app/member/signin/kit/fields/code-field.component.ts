import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LabelledField } from '../../../../shared/forms/labelled-field';

/** A one-time code as one plain field, of any length. */
@Component({
  selector: 'app-code-field',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeFieldComponent extends LabelledField {}
