import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DirectoryLandingBase } from './directory-landing-base';

/** The directory as a page of the member area, where a visit may begin. */
@Component({
  selector: 'app-directory-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryPageComponent extends DirectoryLandingBase {}
