import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StampCardsPage } from './stamp-cards-page';
import { StampTabsComponent } from './stamp-tabs.component';

/** The member’s stamp cards. */
@Component({
  selector: 'app-stamp-page',
  imports: [StampTabsComponent],
  template: `
    <app-stamp-tabs
      [activeCards]="activeCards"
      [expiredCards]="expiredCards"
      [waiting]="isWaiting"
      [back]="canBack()"
      [menu]="hasMenu()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampPageComponent extends StampCardsPage {}
