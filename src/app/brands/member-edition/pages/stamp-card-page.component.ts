import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StampCardsPage, StampTabsComponent } from '../../../member';

/** The member's stamp cards. A card without a picture for reached rewards shows plain marks. */
@Component({
  selector: 'app-stamp-card-page',
  imports: [StampTabsComponent],
  template: `
    <app-stamp-tabs
      [stampNeedsRewardPicture]="true"
      [activeCards]="activeCards"
      [expiredCards]="expiredCards"
      [waiting]="isWaiting"
      [back]="canBack()"
      [menu]="hasMenu()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampCardPageComponent extends StampCardsPage {}
