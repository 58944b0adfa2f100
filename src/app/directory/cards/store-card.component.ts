import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { BaseComponent } from '../../core/ui/base.component';
import type { Id } from '../../engine/models/id';
import type { Store } from '../../engine/models/store/store';

/** A store in a list. A tap starts ordering there in the list's mode. */
@Component({
  selector: 'app-store-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreCardComponent extends BaseComponent {
  @Input({ required: true }) store!: Store;
  @Input({ required: true }) mode!: string;
  /** The store whose card has opened its details last. */
  @Input() selectedStoreId?: Id | null;
  /** The page runs in the wallet's mini program. */
  @Input() embedded = this.platformService.isEmbedded();
  /** The details were opened or closed. */
  @Output() readonly clickStoreCard = new EventEmitter<Store>();
}
