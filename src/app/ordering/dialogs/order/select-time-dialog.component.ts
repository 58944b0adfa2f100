import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';

/** Draws nothing: the time is chosen in the directory. Its address and its name stay valid. */
@Component({
  selector: 'app-select-time-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectTimeDialogComponent {
  private readonly directoryContext = inject(DirectoryContext);

  get getSelectedTime(): string | null | undefined {
    return this.directoryContext.state?.humanScheduleTime;
  }
}
