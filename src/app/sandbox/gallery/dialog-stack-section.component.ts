/*
 * Opens dialogs by their route through the dialog service, either one alone with a small input or
 * two in a row.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogService } from '../../ui/dialogs/dialog.service';

@Component({
  selector: 'app-dialog-stack-section',
  template: `
    <h2>Dialog routes</h2>
    <div class="buttons">
      <button type="button" class="button secondary" (click)="open()">Open dialog A</button>
      <button type="button" class="button secondary" (click)="openInTurn()">A, then B</button>
    </div>
  `,
  styleUrl: './section.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogStackSectionComponent {
  private readonly dialogService = inject(DialogService);

  protected open(): void {
    this.dialogService.openAux('test/dialog-a', { x: 1 });
  }

  /** B opens with the answer of A as its input. */
  protected openInTurn(): void {
    // A starts with an empty input, and B is opened from A's callback, not beside it. If A answers
    // { answeredBy: 'A' }, that object is what B receives.
    this.dialogService.openAux<object>('test/dialog-a', {}, {}, (answer) =>
      this.dialogService.openAux('test/dialog-b', answer),
    );
  }
}
