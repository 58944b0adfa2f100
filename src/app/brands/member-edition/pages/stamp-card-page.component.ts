import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The member's stamp cards. */
@Component({
  selector: 'app-stamp-card-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampCardPageComponent {}
