import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { IconComponent } from '../../pictures/icon.component';

/** Opens the search for dishes. */
@Component({
  selector: 'app-search-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    @let label = 'buttons.search' | translate;
    <button type="button" class="bar-button" [attr.aria-label]="label" (click)="searchClicked()">
      <app-icon name="search" source="mat" size="25" />
      <span class="wide-only">{{ label }}</span>
    </button>
  `,
  styleUrl: './bar-button.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SearchButtonComponent {
  readonly routingService = inject(RoutingService);

  searchClicked(): void {
    this.routingService.navigateModal('order/dialog/search-item');
  }
}
