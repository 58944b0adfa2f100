import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { DialogNameDirective } from '../directives/dialog-name.directive';

/** The inside of a dialog that asks: a heading, a sentence and the two answers. */
@Component({
  selector: 'app-question',
  imports: [DialogNameDirective],
  template: `
    <h2 appDialogName [hidden]="!heading">{{ heading }}</h2>
    <p appDialogName class="message" [hidden]="!message">{{ message }}</p>
    <div class="actions">
      @if (cancel) {
        <button type="button" class="button secondary" (click)="declined.emit()">
          {{ cancel }}
        </button>
      }
      <button type="button" class="button primary once-seen" (click)="confirmed.emit()">
        {{ ok }}
      </button>
    </div>
  `,
  styleUrl: './question.component.scss',
  host: { class: 'small-dialog' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuestionComponent {
  @Input() heading = '';
  @Input() message = '';
  @Input() ok = '';
  /** Without this label there is no cancel button. */
  @Input() cancel = '';
  @Output() readonly confirmed = new EventEmitter<void>();
  @Output() readonly declined = new EventEmitter<void>();
}
