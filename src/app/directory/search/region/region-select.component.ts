/*
 * Shows regions in a native select, whose label is both its accessible name and its first,
 * disabled option. It keeps no choice of its own: the parent passes `selected` in, hears of a
 * change through `chosen` and has to update the input itself.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MainContext } from '../../../core/context/main-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { FormTranslatePipe } from '../../../ui/pipes/form-translate.pipe';
import type { FormRegion } from '../../../util/forms/form-definitions';

/** One list of regions to choose from, which says itself what it is for. */
@Component({
  selector: 'app-region-select',
  imports: [FormsModule, FormTranslatePipe, IconComponent],
  template: `
    <div class="box">
      <select
        [attr.aria-label]="label"
        [ngModel]="selected ?? null"
        (ngModelChange)="chosen.emit($event)"
      >
        <option [ngValue]="null" disabled>{{ label }}</option>
        @for (region of regions; track region) {
          <option [ngValue]="region">
            {{ region | formTranslate: context.userLang : 'name' : 'search' }}
          </option>
        }
      </select>
      <app-icon source="mat" name="expand_more" size="20" />
    </div>
  `,
  styleUrls: [
    '../../../shared/forms/select-field.component.scss',
    './region-select.component.scss',
  ],
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RegionSelectComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) label = '';
  /**
   * Options are compared by identity, so `selected` must be one of these very objects; an equal
   * copy would match none.
   */
  @Input({ required: true }) regions: readonly FormRegion[] = [];
  /**
   * Undefined becomes null in the template, and null selects the disabled label. That is how a
   * parent takes the choice back.
   */
  @Input() selected?: FormRegion | null;
  @Output() readonly chosen = new EventEmitter<FormRegion>();
}
