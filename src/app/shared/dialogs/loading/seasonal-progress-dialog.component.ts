import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoadingPictureComponent } from './loading-picture.component';
import { SeasonalLoading } from './seasonal-loading';

/** The busy overlay of the ordering screens. */
@Component({
  selector: 'app-progress-dialog',
  imports: [LoadingPictureComponent],
  template: `<app-loading-picture [seasonal]="seasonalLoadingUrl" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SeasonalProgressDialogComponent extends SeasonalLoading {}
