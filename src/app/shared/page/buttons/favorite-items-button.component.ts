import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { addressParam } from '../../../platform/navigation/address';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { IconComponent } from '../../pictures/icon.component';

/** Leads to the member's favourite dishes at the current store. */
@Component({
  selector: 'app-favorite-items-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="bar-button"
      [attr.aria-label]="'a11y.favorites' | translate"
      (click)="favoriteClicked()"
    >
      <app-icon name="favorite_border" source="mat" size="20" />
    </button>
  `,
  styleUrl: './bar-button.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FavoriteItemsButtonComponent {
  readonly routingService = inject(RoutingService);
  readonly ss = inject(SubscribeService);
  readonly context = this.ss;

  /** The menu's address names its store. The context may know another one, or none. */
  favoriteClicked(): void {
    const storeId = addressParam(location.href, 'store') ?? this.context.storeId;
    this.routingService.navigate(`/order/store/${storeId}/favorite-item`);
  }
}
