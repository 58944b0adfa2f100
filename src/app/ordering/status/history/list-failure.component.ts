/*
 * Renders a picture of a cut-off cloud, a translated message in an alert region and a reload
 * button. It loads nothing itself: a press is only passed to the parent, which decides what to ask
 * for again.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Stands in place of orders that did not arrive. */
@Component({
  selector: 'app-list-failure',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span class="plate soft"><app-icon source="mat" name="cloud_off" size="56" /></span>
    <div role="alert">
      <h3>{{ message | translate }}</h3>
    </div>
    <button type="button" class="button secondary" (click)="reload.emit()">
      {{ 'byod.pages.order-history-page.reload' | translate }}
    </button>
  `,
  styles: `
    button {
      margin-top: var(--gap-wide);
    }
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ListFailureComponent {
  /** A key. */
  @Input() message = 'byod.pages.order-history-page.error-msg';
  /**
   * Carries no value, so the parent has to know by itself which load to repeat.
   */
  @Output() readonly reload = new EventEmitter<void>();
}
