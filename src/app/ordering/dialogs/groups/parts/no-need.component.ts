/*
 * Draws a single radio button that reports when a guest declines a group. It keeps no state: a
 * click only emits, and the button looks chosen once the host passes `chosen` back in.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** The radio button by which a guest declines an optional group. Its host gives it its ground. */
@Component({
  selector: 'app-no-need',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      role="radio"
      [attr.aria-checked]="chosen"
      (click)="chosen || choose.emit()"
    >
      <app-icon
        source="mat"
        size="24"
        [name]="chosen ? 'check_circle' : 'radio_button_unchecked'"
      />
      {{ 'byod.components.mg-item-list.no-need' | translate }}
    </button>
  `,
  styleUrl: './no-need.component.scss',
  host: { role: 'radiogroup', 'aria-label': 'Select an option', '[class.selected]': 'chosen' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoNeedComponent {
  @Input() chosen = false;
  /**
   * Stays silent while `chosen` is set, so a second click neither repeats the choice nor undoes
   * it.
   */
  @Output() readonly choose = new EventEmitter<void>();
}
