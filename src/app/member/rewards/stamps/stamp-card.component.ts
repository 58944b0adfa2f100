import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';
import type { StampCard } from './stamp-cells';

/** A stamp card with its positions. */
@Component({
  selector: 'app-stamp-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampCardComponent extends CrmBaseComponent {
  /** Read once. */
  @Input({ required: true }) card!: StampCard;
  /** A collected position shows the card's own stamp only when its reached rewards have a picture, too. */
  @Input() stampNeedsRewardPicture = false;
}
