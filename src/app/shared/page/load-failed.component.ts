import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../pictures/icon.component';

/** Stands in place of a page or a list that could not be loaded, and offers to try again. */
@Component({
  selector: 'app-load-failed',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span class="plate soft"><app-icon source="mat" name="cloud_off" size="56" /></span>
    <div role="alert">
      <h3>{{ message | translate }}</h3>
    </div>
    <button type="button" class="button secondary" (click)="retry.emit()">
      {{ button | translate }}
    </button>
  `,
  styles: `
    button {
      margin-top: var(--gap-wide);
    }
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  /** Keys of texts. */
  @Input() message = 'ux.load-failed';
  @Input() button = 'buttons.retry';
  @Output() readonly retry = new EventEmitter<void>();
}
