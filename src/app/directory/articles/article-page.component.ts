import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../core/ui/base-page';
import { localized } from '../../core/util/localized';
import { type Article, DialogFrameComponent } from '../../ordering';

/** Shows the articles that it is opened with. */
@Component({
  selector: 'app-article-page',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'directory.articles.title' | translate">
      @for (article of articles; track article) {
        <article>
          <h3>{{ textOf(article, 'title') }}</h3>
          <div [innerHTML]="textOf(article, 'body')"></div>
        </article>
      }
    </app-dialog-frame>
  `,
  styleUrl: './article-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ArticlePageComponent extends BasePage {
  protected readonly articles = this.navParams.get<Article[]>('articles');

  protected textOf(article: Article, field: keyof Article): string {
    return localized(article, this.context.userLang, field);
  }
}
