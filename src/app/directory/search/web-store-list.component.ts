import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';

/** The stores that take web orders. */
@Component({
  selector: 'app-web',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WebStoreListComponent extends BaseComponent {}
