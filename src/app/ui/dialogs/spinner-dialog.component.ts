import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A page's own busy mark, opened as a dialog that the user cannot close. */
@Component({
  selector: 'app-progress-dialog',
  imports: [TranslatePipe],
  template: `<div
    class="spinner"
    role="progressbar"
    [attr.aria-label]="'a11y.loading' | translate"
  ></div>`,
  styleUrl: './spinner-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SpinnerDialogComponent {}
