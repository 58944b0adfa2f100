import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The directory of a group of brands, which has no content yet. */
@Component({
  selector: 'app-group-page',
  template: '<p>group-page works!</p>',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GroupPageComponent {}
