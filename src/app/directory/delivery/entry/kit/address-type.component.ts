/*
 * Each chip writes its name straight into the form control that the parent hands in, and a text
 * field on that same control stands below while the name is the guest's own. Which chip is on is
 * read back from the control's value, so an address that is filled in from elsewhere lights the
 * right one. The component's single piece of state covers what the value cannot tell: the guest
 * wants a name of their own but has not typed it yet.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { AddressNamePipe } from '../../../../ui/pipes/address-name.pipe';
import type { NamedField } from '../../rules/address-fields';
import { AddressFieldComponent } from './address-field.component';

/** The one for which the guest finds a word of their own. */
export const OTHER = 'other';

/** What the address is to be called: a chip for each name on offer, and a field for any other. */
@Component({
  selector: 'app-address-type',
  imports: [AddressFieldComponent, AddressNamePipe, ArrowKeysDirective, IconComponent],
  template: `
    <div role="radiogroup" appArrowKeys [attr.aria-label]="label">
      @for (option of field.options; track option) {
        @let isOn = option === chosen;
        <button
          type="button"
          role="radio"
          class="chip"
          [class.on]="isOn"
          [attr.aria-checked]="isOn"
          (click)="choose(option)"
        >
          <app-icon source="mat" [name]="option === other ? 'add' : option" size="18" />
          {{ option | addressName }}
        </button>
      }
    </div>
    @if (chosen === other) {
      <app-address-field
        [field]="ownName"
        [control]="control"
        [label]="label"
        [placeholder]="placeholder"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-wide);
      margin-bottom: var(--gap-wide);
    }

    [role='radiogroup'] {
      display: flex;
      flex-wrap: wrap;
      gap: var(--gap-close);
    }

    app-address-field {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressTypeComponent {
  @Input({ required: true }) field!: NamedField;
  @Input({ required: true }) control!: FormControl<string>;
  @Input({ required: true }) label = '';
  @Input() placeholder = '';

  protected readonly other = OTHER;
  private writesOwn = false;

  /** Also for an address that comes with a name. */
  protected get chosen(): string | undefined {
    const { value } = this.control;
    // Empty means either that nothing is chosen or that the guest's own name is still to come;
    // only the flag tells them apart.
    if (!value) return this.writesOwn ? OTHER : undefined;
    // With "home" and "other" on offer, the value "home" lights its own chip, while "Villa" is not
    // on offer and so lights "other" and stands in the text field.
    return this.field.options?.includes(value) ? value : OTHER;
  }

  protected get ownName(): NamedField {
    // A copy, since the chips still loop over the options of the field itself.
    return { ...this.field, options: undefined };
  }

  protected choose(option: string): void {
    // Set before the control changes, so that whoever hears of the new value already finds the
    // right chip on.
    this.writesOwn = option === OTHER;
    // The word "other" is not written as a name: the control is emptied for the guest's own.
    this.control.setValue(this.writesOwn ? '' : option);
  }
}
