/*
 * Turns the two inputs into one list of sections, promotions before news, so that both can be
 * drawn alike. Taps leave through two outputs, so what opening or ordering means is up to the
 * parent.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../model/store/ad';
import { EmptyListComponent } from '../page/empty-list.component';
import { IconComponent } from '../pictures/icon.component';
import { AdCardComponent } from './cards/ad-card.component';
import { SectionHeadingComponent } from './cards/section-heading.component';

/** A brand's promotions and news, each as a list of cards. */
@Component({
  selector: 'app-ad-lists',
  imports: [
    AdCardComponent,
    DatePipe,
    EmptyListComponent,
    IconComponent,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './ad-lists.component.html',
  styleUrl: './ad-lists.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdListsComponent {
  @Input() promoData: readonly Ad[] = [];
  @Input() newsData: readonly Ad[] = [];
  @Input() language?: string | null;
  /** A card was tapped. */
  @Output() readonly opened = new EventEmitter<Ad>();
  /** The cart icon of a promotion was tapped. */
  @Output() readonly ordered = new EventEmitter<Ad>();

  /**
   * Computed at each read, so new inputs show without further work. The sections are new objects
   * every time; a loop that tracked them by identity would rebuild them at each check. Headings
   * are translation keys, and only promotions are meant for ordering.
   */
  protected get lists() {
    return [
      { heading: 'crm.news.news-page.promos', ads: this.promoData, isForOrdering: true },
      { heading: 'crm.news.news-page.news', ads: this.newsData, isForOrdering: false },
    ];
  }
}
