import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoadingPictureComponent } from '../loading/loading-picture.component';
import { SeasonalLoading } from '../loading/seasonal-loading';

/** The busy overlay of the sign-in pages. */
@Component({
  selector: 'app-progress-dialog',
  imports: [LoadingPictureComponent],
  template: `<app-loading-picture [seasonal]="seasonalLoadingUrl" />`,
  host: { class: 'login-progress' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginProgressDialogComponent extends SeasonalLoading {}
