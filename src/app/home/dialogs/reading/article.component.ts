/*
 * Renders the title and body of the article it is given, each looked up in the user's language and
 * then passed through safeHtml as markup.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Article } from '../../../ordering';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';

/** One article of the brand's, whose title and body are HTML. */
@Component({
  selector: 'app-article',
  imports: [LocaleStringPipe, SafeHtmlPipe],
  template: `
    <h1 [innerHTML]="article | i18n: context.userLang : 'title' | safeHtml"></h1>
    <div class="rich-text" [innerHTML]="article | i18n: context.userLang : 'body' | safeHtml"></div>
  `,
  styleUrls: ['../../../shared/styles/rich-text.scss', './article.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ArticleComponent extends BasePage {
  /**
   * Optional because the reading page passes undefined when its list of articles is empty.
   */
  @Input() article?: Article;
}
