import { ChangeDetectionStrategy, Component, Input, type TemplateRef } from '@angular/core';
import type { RegField } from '../../../../core/util/forms/form-definitions';
import type { FieldForm } from './field-form';

/** Draws a brand's configured fields. One of an unknown kind is not drawn. */
@Component({
  selector: 'app-configured-fields',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConfiguredFieldsComponent {
  @Input({ required: true }) fields: readonly RegField[] = [];
  @Input({ required: true }) form!: FieldForm;
  /** How a date is entered: a calendar, or only month and day. Gets the field as `$implicit`. */
  @Input() dateEntry?: TemplateRef<{ $implicit: RegField }>;
  /** Whether the key table may replace the fields' own texts. */
  @Input() labels: 'translated' | 'own' = 'own';
}
