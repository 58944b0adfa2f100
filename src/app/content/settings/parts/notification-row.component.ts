/*
 * Draws a switch that shows the state it is given and reports taps, without holding a state of its
 * own. A tap does not flip it: the switch moves when the parent passes a new value.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** Whether the app may notify. The phone decides that, so a tap only asks for the way there. */
@Component({
  selector: 'app-notification-row',
  imports: [IconComponent, TranslatePipe],
  template: `
    <section class="list-card">
      <button
        type="button"
        role="switch"
        class="list-row"
        [attr.aria-checked]="toNotify"
        (click)="tapped.emit()"
      >
        <app-icon name="notifications_none" source="mat" size="23" />
        <span class="grow">{{ 'crm.settings.notifications' | translate }}</span>
        <i class="switch" [class.on]="toNotify"></i>
      </button>
    </section>
  `,
  styleUrl: './notification-row.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NotificationRowComponent {
  /**
   * False is written out as aria-checked="false", which a switch role needs; Angular would drop
   * the attribute for null or undefined.
   */
  @Input({ required: true }) toNotify = false;
  /**
   * Carries no value, since a tap does not say what the permission will be.
   */
  @Output() readonly tapped = new EventEmitter<void>();
}
