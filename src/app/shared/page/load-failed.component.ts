import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in place of a page that could not be loaded, and offers to try again. */
@Component({
  selector: 'app-load-failed',
  imports: [TranslatePipe],
  template: `
    <p role="alert">{{ 'ux.load-failed' | translate }}</p>
    <button type="button" class="button secondary" (click)="retry.emit()">
      {{ 'buttons.retry' | translate }}
    </button>
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  @Output() readonly retry = new EventEmitter<void>();
}
