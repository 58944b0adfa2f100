import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import type { DayHours } from './week-hours';

/** How to reach a store, and when it is open this week. */
@Component({
  selector: 'app-store-details',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './store-details.component.html',
  styleUrl: './store-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreDetailsComponent {
  @Input() phone?: string;
  /** None when the store is shut today. */
  @Input() today?: DayHours;
  @Input() otherDays: readonly DayHours[] = [];
}
