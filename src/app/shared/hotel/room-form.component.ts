import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { FormTranslatePipe } from '../../ui/pipes/form-translate.pipe';
import type { CheckRoomField } from '../../util/forms/form-definitions';
import { localized } from '../../util/localized';
import { type SelectChoice, SelectFieldComponent } from '../forms/select-field.component';
import { TextFieldComponent } from '../forms/text-field.component';
import type { RoomCheck } from './room-check';

/** The fields of a room check. One that is neither a text nor an e-mail address is not drawn. */
@Component({
  selector: 'app-room-form',
  imports: [SelectFieldComponent, TextFieldComponent],
  providers: [FormTranslatePipe],
  template: `
    @for (field of check.fields; track field) {
      @let control = check.form.controls[field.name];
      @let label = textOf(field, 'title');
      @if (field.input === 'text' && field.options?.length) {
        <app-select-field
          [control]="control"
          [label]="label"
          [choices]="choicesOf(field)"
          [errorKey]="errorOf(field)"
        />
      } @else if (field.input === 'text' || field.input === 'email') {
        <app-text-field
          [type]="field.input"
          [control]="control"
          [label]="label"
          [errorKey]="errorOf(field)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-wide);
    }

    .field {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomFormComponent {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly formTranslate = inject(FormTranslatePipe);

  @Input({ required: true }) check!: RoomCheck;
  /** The key of the sentence under a required field that was left empty. */
  @Input({ required: true }) requiredKey = '';
  /** Whether the key table may replace the fields' own texts. */
  @Input() labels: 'translated' | 'own' = 'translated';

  protected textOf(record: object, member: 'title' | 'display'): string {
    const language = this.context.userLang;
    return this.labels === 'own'
      ? localized(record, language, member)
      : this.formTranslate.transform(record, language, member, 'checkRoomFields');
  }

  protected choicesOf({ required, options = [] }: CheckRoomField): SelectChoice[] {
    const choices = options.map((option) => ({
      value: String(option.value),
      label: this.textOf(option, 'display'),
    }));
    const none = { value: '', label: this.t.instant('crm.membership.edit-profile.none') };
    return required ? choices : [none, ...choices];
  }

  protected errorOf({ name }: CheckRoomField): string | null {
    const { touched, errors } = this.check.form.controls[name];
    if (!touched || !errors) return null;
    return errors['required'] ? this.requiredKey : 'pay.components.email-invalid';
  }
}
