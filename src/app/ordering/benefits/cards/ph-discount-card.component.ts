import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PhDiscountCardService } from '../ph-discount-card.service';
import { groupSizes } from './card-limits';

/** Invites the guest to show discount cards, then lists them and asks for the size of the party. */
@Component({
  selector: 'app-ph-discount-card',
  imports: [IconComponent, MatSelectModule, TranslatePipe],
  templateUrl: './ph-discount-card.component.html',
  styleUrl: './ph-discount-card.component.scss',
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhDiscountCardComponent {
  protected readonly phDiscountCardService = inject(PhDiscountCardService);
  private readonly routingService = inject(RoutingService);

  /** The cards or the size of the party have changed, and the order needs a new price. */
  @Output() readonly phDiscountSubmitted = new EventEmitter<void>();

  protected groupSizeSelectArray = groupSizes(this.phDiscountCardService.getPhCardsAmount());

  protected showDiscountInputPopup(): void {
    const callback = () => {
      const { groupSize } = this.phDiscountCardService;
      const cards = this.phDiscountCardService.getPhCardsAmount();
      this.groupSizeSelectArray = groupSizes(cards);
      this.setGroupSize(cards && groupSize >= cards ? groupSize : 0);
    };
    this.routingService.navigateModal('order/dialog/ph-discount', { callback });
  }

  protected setGroupSize(size: number): void {
    this.phDiscountCardService.groupSize = size;
    this.phDiscountSubmitted.emit();
  }
}
