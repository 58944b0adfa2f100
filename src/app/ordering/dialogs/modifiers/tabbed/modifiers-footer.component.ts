/*
 * Draws the one button at the foot of the tabbed modifier dialogs. The host sets its label through
 * an input and hears of presses through an output; what a press does is decided by the host.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';

/** The button that confirms or leads on. */
@Component({
  selector: 'app-modifiers-footer',
  imports: [ThrottleClickDirective, TranslatePipe],
  template: `
    <button type="button" class="next" appThrottleClick (throttleClick)="pressed.emit()">
      <span class="label">{{ labelKey | translate }}</span>
    </button>
  `,
  styleUrl: './modifiers-footer.component.scss',
  host: { class: 'foot-bar' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModifiersFooterComponent {
  /**
   * Changes the label only. The button can be pressed while this is false, and the host then leads
   * to the gap.
   */
  @Input() complete = false;
  @Output() readonly pressed = new EventEmitter<void>();

  protected get labelKey(): string {
    return this.complete
      ? 'byod.dialogs.segment-modifiers-dialog.confirm'
      : 'byod.dialogs.segment-modifiers-dialog.next';
  }
}
