import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import { SubStoreNamePipe } from '../../../core/ui/pipes/order/sub-store-name.pipe';
import type { Id } from '../../../engine/models/id';
import type { Order } from '../../../engine/models/order/order';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LineButtonsComponent } from './line-buttons.component';
import { type LineBlock, lineBlocks } from './line-rows';
import type { LinesView } from './line-styles';
import { OrderLineComponent } from './order-line.component';

/** The lines of an order, under their stalls' names in a food court, and the gifts that go with it. */
@Component({
  selector: 'app-line-list',
  imports: [
    IconComponent,
    LineButtonsComponent,
    LocaleStringPipe,
    OrderLineComponent,
    SubStoreNamePipe,
    TranslatePipe,
  ],
  templateUrl: './line-list.component.html',
  styleUrl: './line-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LineListComponent {
  protected readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);

  @Input({ required: true }) order!: Order;
  @Input({ required: true }) view!: LinesView;
  /** The lines have their buttons. The host then provides `LineControls`. */
  @Input() editable = false;

  protected get blocks(): LineBlock[] {
    return lineBlocks(this.order, this.view);
  }

  /** Each pricing brings the summary new lines, which must not look like a change. */
  protected get isLive(): boolean {
    return this.view !== 'summary';
  }

  /** The minutes that a stall needs. */
  protected waitingTime(storeId: Id): number | undefined {
    if (this.view === 'list') return undefined;
    return this.orderContext.getOrderByStoreId(storeId)?.meta?.displayWaitingTime;
  }
}
