/*
 * Draws one promotion: its picture, its title, the end date if there is one, and its description
 * as HTML text. Title and description are picked by the user's language, and the date is given in
 * the brand's time zone. The promotion arrives through navParams, and the close button goes back
 * through the routing service.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../model/store/ad';
import { IconComponent } from '../../shared/pictures/icon.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { BasePage } from '../../ui/base-page';
import { HtmlTextPipe } from '../../ui/pipes/html-text.pipe';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';

/** One promotion. It is the dialog's input itself. */
@Component({
  selector: 'app-promo-detail-page',
  imports: [DatePipe, HtmlTextPipe, IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'a11y.close' | translate"
      (click)="closePromo()"
    >
      <app-icon name="close" source="mat" size="20" />
    </button>
    <app-img
      alt=""
      imgName="default"
      ratio="1.5"
      [content]="promoItem"
      [locale]="context.userLang"
    />
    <div class="words">
      <h1>{{ promoItem | i18n: context.userLang }}</h1>
      @if (promoItem.end) {
        <small
          >Valid until: {{ promoItem.end | date: 'dd-MM-yyyy' : context.brand?.timezone }}</small
        >
      }
      <p>{{ promoItem | i18n: context.userLang : 'desc' | htmlText }}</p>
    </div>
  `,
  styleUrl: './promo-detail-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoDetailPageComponent extends BasePage {
  /**
   * The cast checks nothing at run time. Partial makes each field optional to the compiler, which
   * is why the template tests the end date before it prints it.
   */
  readonly promoItem = this.navParams.input as Partial<Ad>;

  /**
   * Closing is a step back, so the dialog need not know which page opened it.
   */
  closePromo(): void {
    this.routingService.back();
  }
}
