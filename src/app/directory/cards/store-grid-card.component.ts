import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';
import type { Store } from '../../engine/models/store/store';

/** A store as a tile. */
@Component({
  selector: 'app-store-grid-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreGridCardComponent extends BaseComponent {
  @Input({ required: true }) store!: Store;
  @Input() mode?: string;
}
