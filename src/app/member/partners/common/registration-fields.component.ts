/*
 * Draws a brand's configured fields for a registration and supplies what the general field list
 * leaves open: the hints, and a date field of its own. The list gets the calendar template as an
 * input and passes it the field, whose name then finds the control in the shared form. Labels of
 * dates are made here, by the same setting that is handed to the list for its other fields.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { DateFieldComponent } from '../../../shared/forms/date/date-field.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { FormTranslatePipe } from '../../../ui/pipes/form-translate.pipe';
import type { RegField } from '../../../util/forms/form-definitions';
import { localized } from '../../../util/localized';
import { ConfiguredFieldsComponent } from '../../signin/kit/configured/configured-fields.component';
import type { FieldForm } from '../../signin/kit/configured/field-form';
import { errorTextOf } from '../../signin/kit/fields/field-errors';

/**
 * Given to errorTextOf beside the date's control, as the key for an empty required date.
 */
const REQUIRED = { required: 'crm.login.register-page.msg.is-required' };

/** The brand's fields as a registration asks for them: a birthday with its year, and what is optional. */
@Component({
  selector: 'app-registration-fields',
  imports: [ConfiguredFieldsComponent, DateFieldComponent, LoadFailedComponent],
  providers: [FormTranslatePipe],
  template: `
    <app-configured-fields
      [fields]="fields"
      [form]="form"
      [labels]="labels"
      [hintOf]="hintOf"
      [dateEntry]="calendar"
    />
    <ng-template #calendar let-field>
      <!-- It is large, and not every brand asks for a date. -->
      @defer (on immediate) {
        <app-date-field
          [control]="form.controls[field.name]"
          [label]="labelOf(field)"
          [hint]="hintOf(field)"
          [errorKey]="errorTextOf(form.controls[field.name], required)"
          [picksMonths]="picksMonths"
        />
      } @placeholder {
        <div class="field-space"></div>
      } @error {
        <app-load-failed (retry)="dialogService.bringCode()" />
      }
    </ng-template>
  `,
  styles: `
    .field-space {
      height: 96px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RegistrationFieldsComponent {
  private readonly t = inject(TranslateService);
  /**
   * Angular injects a pipe only where it is provided, so this needs the entry in the component's
   * providers.
   */
  private readonly formTranslate = inject(FormTranslatePipe);
  private readonly context = inject(MainContext);
  protected readonly dialogService = inject(DialogService);

  @Input({ required: true }) fields: readonly RegField[] = [];
  @Input({ required: true }) form!: FieldForm;
  /** Whether the key table may replace the fields' own texts. */
  @Input() labels: 'translated' | 'own' = 'translated';
  /** Dates are picked without their day. */
  @Input() picksMonths = false;

  /**
   * A template reaches only members of its class, so the constant and the imported function are
   * repeated as fields.
   */
  protected readonly required = REQUIRED;
  protected readonly errorTextOf = errorTextOf;

  /**
   * An arrow function keeps its "this" when the template passes it on as an input; a plain method
   * would lose the translator. A required field gets no hint, and an optional one that stays
   * editable gets just the first sentence.
   */
  protected readonly hintOf = ({ required, editable }: RegField): string => {
    if (required) return '';
    const hint = this.t.instant('crm.login.register-page.optional');
    if (editable) return hint;
    // Chinese has no blanks between sentences.
    const blank = hint.endsWith('。') ? '' : ' ';
    // A hint that ends in "。" is joined directly; one such as "Optional." gets a blank before the
    // second sentence.
    return hint + blank + this.t.instant('crm.login.register-page.not-ediable-msg');
  };

  /**
   * With "own" the title comes from the field alone; otherwise the pipe may find a text under
   * "regFields".
   */
  protected labelOf(field: RegField): string {
    const { userLang } = this.context;
    return this.labels === 'own'
      ? localized(field, userLang, 'title')
      : this.formTranslate.transform(field, userLang, 'title', 'regFields');
  }
}
