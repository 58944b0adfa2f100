import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** A small button that leads to modifiers or a message: red while something is missing, then green. */
@Component({
  selector: 'app-request-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" [class.done]="done" [class.dot]="dot" (click)="pressed.emit()">
      @if (icon) {
        <app-icon source="mat" size="14" [name]="icon" />
      }
      <ng-content />
      <span class="screen-reader-only">
        {{ subject }} {{ done ? '' : ('byod.dialogs.still-to-choose' | translate) }}
      </span>
    </button>
  `,
  styleUrl: './request-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RequestButtonComponent {
  @Input() done = false;
  @Input() dot = false;
  @Input() icon = '';
  /** The item or group that the button is about, for screen readers. */
  @Input() subject = '';
  @Output() readonly pressed = new EventEmitter<void>();
}
