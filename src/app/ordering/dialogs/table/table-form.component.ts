import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/** The keys of a table dialog's texts. */
export interface TableFormTexts {
  title: string;
  subtitle?: string;
  placeholder: string;
  error: string;
  confirm: string;
  /** Without it, the question cannot be declined. */
  cancel?: string;
}

/** One question about the table: a title, a field, what is wrong with it, and the buttons. */
@Component({
  selector: 'app-table-form',
  imports: [DialogFrameComponent, IconComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  templateUrl: './table-form.component.html',
  styleUrl: './table-form.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TableFormComponent {
  @Input({ required: true }) texts!: TableFormTexts;
  /** Makes the field one for a number from 1 to this. */
  @Input() maxValue?: number;
  /** The answer was refused. Typing takes that back. */
  @Input({ transform: booleanAttribute }) wrong = false;
  /** While the answer is being checked, no other is taken. */
  @Input({ transform: booleanAttribute }) busy = false;
  @Output() readonly wrongChange = new EventEmitter<boolean>();
  /** The field's text, as it was typed. */
  @Output() readonly confirmed = new EventEmitter<string>();
  @Output() readonly cancelled = new EventEmitter<void>();

  protected submit(event: Event, text: string): void {
    event.preventDefault();
    if (!this.busy) this.confirmed.emit(text);
  }
}
