/*
 * Shows two lists of stamp cards behind two tabs. The tab bar writes the chosen key into `tab`,
 * and the template picks the list to draw from it. While `waiting` is set a placeholder stands
 * where the cards go, so the empty-list picture appears only when `waiting` is false and the
 * chosen list has no cards. Cards and flags come in as inputs; the component loads nothing itself.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { PageTabsComponent } from '../../../shared/page/tabs/page-tabs.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { StampCardComponent } from './stamp-card.component';
import type { StampCard } from './stamp-cells';

/** The view of a page with stamp cards: one tab for those that collect, one for the others. */
@Component({
  selector: 'app-stamp-tabs',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    NavBarComponent,
    PageTabsComponent,
    StampCardComponent,
    TranslatePipe,
  ],
  template: `
    @let cards = tab === 'active' ? activeCards : expiredCards;
    <app-container-layout>
      <app-nav-bar
        nav
        [title]="'crm.stamps.stamp' | translate"
        [back]="back"
        [menu]="menu"
        [fullWidth]="false"
      />
      <main center class="page-body">
        <app-page-tabs [tabs]="TABS" [(current)]="tab" />
        @if (waiting) {
          <div class="cards waiting-blocks" aria-hidden="true"><i></i></div>
        } @else if (cards.length) {
          <div class="cards" role="tabpanel">
            @for (card of cards; track card) {
              <app-stamp-card [card]="card" [stampNeedsRewardPicture]="stampNeedsRewardPicture" />
            }
          </div>
        } @else {
          <app-empty-list
            role="tabpanel"
            picture="assets/images/got-stamp.png"
            heading="crm.stamps.no-cards"
          />
        }
      </main>
    </app-container-layout>
  `,
  styleUrl: './stamp-tabs.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampTabsComponent {
  /**
   * The template tracks cards by object identity, so a new array of the same objects keeps the
   * drawn cards, while copies are drawn anew.
   */
  @Input() activeCards: StampCard[] = [];
  @Input() expiredCards: StampCard[] = [];
  /**
   * Wins over both lists: cards that are passed in meanwhile stay hidden.
   */
  @Input() waiting = false;
  @Input() back = false;
  @Input() menu = false;
  /** As on `app-stamp-card`. */
  @Input() stampNeedsRewardPicture = false;

  /**
   * The template compares with 'active' alone, so a tab with any further key would show the
   * expired cards.
   */
  protected readonly TABS = [
    { key: 'active', text: 'crm.stamps.available' },
    { key: 'expired', text: 'crm.stamps.used-expired' },
  ];
  protected tab = 'active';
}
