/*
 * Lays out the given fields in a grid of six columns and binds each to the control of the same
 * name in the entry's form. Titles and hints are translated for the member's language on the way.
 * With usesChips, a field that has options becomes a row of choices, which is passed neither an
 * error nor the required mark. Other fields carry their name as a class, and the grid sizes them
 * by it: unit and floor take three columns each, street four and streetNo two, so each pair fills
 * a line.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import type { NamedField } from '../../rules/address-fields';
import type { AddressEntry } from './address-entry';
import { AddressFieldComponent } from './address-field.component';
import { AddressTypeComponent } from './address-type.component';

/** The parts of an address to fill in. Short ones share a line. */
@Component({
  selector: 'app-address-fields',
  imports: [AddressFieldComponent, AddressTypeComponent, FormTranslatePipe],
  template: `
    @for (field of fields; track field) {
      @let label = field | formTranslate: context.userLang : 'title' : 'addressFields';
      @let hint = field | formTranslate: context.userLang : 'example' : 'addressFields';
      @let control = entry.form.controls[field.name];
      @if (usesChips && field.options?.length) {
        <app-address-type
          [field]="field"
          [control]="control"
          [label]="label"
          [placeholder]="hint"
        />
      } @else {
        <app-address-field
          [marksRequired]="marksRequired"
          [class]="field.name"
          [field]="field"
          [control]="control"
          [label]="label"
          [placeholder]="hint"
          [errorKey]="entry.errorOf(field)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      grid-auto-flow: dense;
      gap: 0 var(--gap);
    }

    :host > * {
      grid-column: span 6;
    }

    :host > .unit,
    :host > .floor {
      grid-column: span 3;
    }

    :host > .street {
      grid-column: span 4;
    }

    :host > .streetNo {
      grid-column: span 2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressFieldsComponent {
  protected readonly context = inject(MainContext);

  /**
   * Must hold a control for every name in fields, since errorOf reads the state of that control
   * without checking that it exists.
   */
  @Input({ required: true }) entry!: AddressEntry;
  /**
   * May be a part of the entry's own fields, as when the form hides those that a search fills.
   * Rows are tracked by object identity, so passing the same field objects again keeps their
   * inputs in place.
   */
  @Input({ required: true }) fields: readonly NamedField[] = [];
  /** Says in words which fields are to be filled. */
  @Input({ transform: booleanAttribute }) marksRequired = false;
  /** Options stand side by side, instead of in a list under the field. */
  @Input({ transform: booleanAttribute }) usesChips = false;
}
