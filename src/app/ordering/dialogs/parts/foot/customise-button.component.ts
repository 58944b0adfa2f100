/*
 * Draws one button whose look depends on `done` alone: a tick when the choices are complete,
 * otherwise another icon, a dot, and a text that tells a screen reader the same as the dot. It
 * keeps no state and works out nothing; the parent decides both.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** Leads to the modifiers, and shows whether the required ones are chosen. */
@Component({
  selector: 'app-customise-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" [class.done]="done" (click)="pressed.emit()">
      <app-icon source="mat" size="20" [name]="done ? 'check_circle' : 'auto_awesome'" />
      <span class="grow">{{ 'byod.dialogs.combo-dialog.customize' | translate }}</span>
      <app-icon source="mat" size="20" name="chevron_right" />
      @if (!done) {
        <span class="dot"></span>
        <span class="screen-reader-only">{{ 'byod.dialogs.still-to-choose' | translate }}</span>
      }
    </button>
  `,
  styleUrl: './customise-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CustomiseButtonComponent {
  /**
   * Changes the look only: the button can be pressed either way, so finished choices can be opened
   * again.
   */
  @Input() done = false;
  @Output() readonly pressed = new EventEmitter<void>();
}
