/*
 * Shows the title and body of the first restaurant article, or a notice when there is no body to
 * show. The article is copied into two fields at the start, and the template works from those
 * alone, passing both texts through `safeHtml`.
 */
import { ChangeDetectionStrategy, Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Store } from '../../../../model/store/store';
import { SafeHtmlPipe } from '../../../../ui/pipes/safe-html.pipe';
import { OrderPageBase } from '../../../base/order-page-base';
import type { Article } from '../../actions/entry-articles';

/** The restaurant information, which the menu page shows in place of the menu. */
@Component({
  selector: 'app-store-info',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    @if (aboutUs) {
      <article>
        @if (title) {
          <div class="title" role="heading" aria-level="2" [innerHTML]="title | safeHtml"></div>
        }
        <div [innerHTML]="aboutUs | safeHtml"></div>
      </article>
    } @else {
      <div class="empty">
        <span class="plate"><img src="assets/images/no-restaurant-info.svg" alt="" /></span>
        <h3>{{ 'byod.components.store-info.none' | translate }}</h3>
      </div>
    }
  `,
  styleUrl: './store-info.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreInfoComponent extends OrderPageBase implements OnInit {
  @Input() store?: Store | null;
  /** Only the first article is shown. */
  @Input() restaurantInfo?: readonly Article[] | null;

  /**
   * A title without a body is not shown, since the template asks for `aboutUs` first.
   */
  title?: string;
  aboutUs?: string;

  /**
   * Runs once, after the inputs are first set, so the articles must be there when the component is
   * created.
   */
  ngOnInit(): void {
    // `at(0)` of an empty list is undefined, as is a missing list; both fields then stay undefined
    // and the notice appears.
    const article = this.restaurantInfo?.at(0);
    this.title = article?.title;
    this.aboutUs = article?.body;
  }
}
