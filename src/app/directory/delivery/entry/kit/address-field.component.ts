/*
 * Draws one labelled address input with its error line and, where the field has options, an
 * autocomplete list. The control holds the raw option text while nameOf supplies the translated
 * name, both for the list and for the box once an option is chosen. Text that matches no option is
 * shown unchanged, so free typing is never altered. The label, the control and the error key are
 * not declared here but come with LabelledField.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import { LabelledField } from '../../../../shared/forms/labelled-field';
import { addressName } from '../../../../ui/pipes/address-name.pipe';
import type { NamedField } from '../../rules/address-fields';

/** One part of an address. It may offer some texts, and any other can be typed. */
@Component({
  selector: 'app-address-field',
  imports: [FieldErrorComponent, MatAutocompleteModule, ReactiveFormsModule, TranslatePipe],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
      @if (marksRequired && field.required) {
        <span class="soft mark">
          ({{ 'directory.pages.delivery-add-address-page.required' | translate }})
        </span>
      }
    </span>
    <div
      class="box"
      matAutocompleteOrigin
      #origin="matAutocompleteOrigin"
      [class.fixed]="!field.editable"
    >
      <input
        autocomplete="off"
        [id]="inputId"
        [type]="field.input || 'text'"
        [formControl]="control"
        [required]="!!field.required"
        [readonly]="!field.editable"
        [placeholder]="placeholder"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        [matAutocomplete]="list"
        [matAutocompleteConnectedTo]="origin"
        [matAutocompleteDisabled]="!field.options?.length"
      />
    </div>
    <mat-autocomplete #list="matAutocomplete" [displayWith]="nameOf">
      @for (option of field.options; track option) {
        <mat-option [value]="option">{{ nameOf(option) }}</mat-option>
      }
    </mat-autocomplete>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" />
  `,
  styles: `
    .mark {
      font: var(--type-small);
    }

    .fixed {
      background: var(--sunken);
      box-shadow: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressFieldComponent extends LabelledField {
  private readonly t = inject(TranslateService);

  /**
   * The definition decides how the input behaves: without editable it is read-only and drawn as
   * fixed, without input it is of type text, and with missing or empty options the autocomplete is
   * switched off. A field with input 'number', for example, gets a number box.
   */
  @Input({ required: true }) field!: NamedField;
  /** Says in words which fields are to be filled. */
  @Input({ transform: booleanAttribute }) marksRequired = false;

  /** What is typed stays as it is. */
  protected readonly nameOf = (text: string): string =>
    this.field.options?.includes(text) ? addressName(this.t, text) : text;
}
