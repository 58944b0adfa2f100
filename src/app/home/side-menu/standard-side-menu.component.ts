import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The side menu of the app's pages. */
@Component({
  selector: 'app-side-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardSideMenuComponent {}
