import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Store } from '../../engine/models/store/store';

/** Store cards in one column. At most one of them has its details open. */
@Component({
  selector: 'app-store-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreListComponent {
  @Input() stores: Store[] = [];
  @Input({ required: true }) mode!: string;
  /** Names the first store as the closest, and folds the others away. */
  @Input() groupStyle = false;
}
