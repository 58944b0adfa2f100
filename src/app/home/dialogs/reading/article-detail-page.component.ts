/*
 * Steps through the articles handed over by the opener, with one button that either advances or
 * finishes. The frame gets no close button, so the guest moves on through the footer.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Article, DialogFrameComponent } from '../../../ordering';
import { BasePage } from '../../../ui/base-page';
import { ArticleComponent } from './article.component';

/** Has the guest read articles, one after the other, before the menu. */
@Component({
  selector: 'app-article-detail-page',
  imports: [ArticleComponent, DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame
      [heading]="'directory.pages.article-detail-page.title' | translate"
      [close]="false"
    >
      <app-article [article]="articles[startingArticle]" />
      <footer foot class="foot-bar">
        <button type="button" class="button primary wide" (click)="closeClicked()">
          {{ 'buttons.lang-ok' | translate }}
        </button>
      </footer>
    </app-dialog-frame>
  `,
  styleUrl: './dialog-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ArticleDetailPageComponent extends BasePage implements OnInit {
  protected readonly articles = this.navParams.handedOver<Article[]>('articles') ?? [];
  /** The position of the article that is shown. */
  startingArticle = 0;

  override ngOnInit(): void {
    super.ngOnInit();
    // With no articles there is nothing to confirm, so the page closes its own modal and submits
    // nothing.
    if (!this.articles.length) this.routingService.navigateCloseModal();
  }

  closeClicked(): void {
    // With three articles the position goes 0, 1, 2 on two presses; the third press submits an
    // empty result.
    if (this.startingArticle < this.articles.length - 1) this.startingArticle++;
    else this.dialogService.submitAuxDialog({}, true);
  }
}
