import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';

/** Offers the store that the guest visited last once more. */
@Component({
  selector: 'app-last-visited-stores',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LastVisitedStoresComponent extends BaseComponent {
  @Input({ required: true }) mode!: string;
}
