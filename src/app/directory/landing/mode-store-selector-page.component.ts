import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DirectoryLandingBase } from './directory-landing-base';

/** The directory of a brand or a food court, over the page from which it was opened. */
@Component({
  selector: 'app-mode-store-selector-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeStoreSelectorPageComponent extends DirectoryLandingBase {}
