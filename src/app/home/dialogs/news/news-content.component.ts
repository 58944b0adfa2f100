import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { AdTaps } from '../../../shared/ads/ad-taps.service';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { HostLinksDirective } from '../../../shared/directives/host-links.directive';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';

export interface NewsRecord extends Ad {
  /** The picture is the message, and leads to the news item's link. */
  isPopupType?: boolean;
  /** Show the text beside the picture all the same. */
  showContent?: boolean;
}

/** One news item in a plain dialog, which the home page of an edition opens. */
@Component({
  selector: 'app-news-content',
  imports: [
    DatePipe,
    DialogNameDirective,
    HostLinksDirective,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './news-content.component.html',
  styleUrls: [
    '../../../shared/styles/rich-text.scss',
    '../news-article.scss',
    './news-content.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewsContentComponent extends CrmBasePage {
  private readonly dialogRef = inject(MatDialogRef);
  private readonly adTaps = inject(AdTaps);

  readonly news = inject<NewsRecord>(MAT_DIALOG_DATA);
  readonly isPopupType = !!this.news.isPopupType;
  readonly showContent = !!this.news.showContent;
  readonly imagrUrl = this.news.images?.['default']?.url ?? this.news.images?.['thumbnail']?.url;
  /** The text as markup. The record keeps its own, which other pages show. */
  protected readonly body = (this.news.desc ?? '').replaceAll('\n', '<br/>');

  closeDialog(): void {
    this.dialogRef.close();
  }

  /** Nothing but a message that is all picture reacts to a tap on it. */
  clickedImage(): void {
    if (!this.isPopupType) return;
    this.closeDialog();
    const url = this.news.links?.default?.url ?? '';
    if (url.startsWith('https')) this.context.app?.externalService?.openExternalBrowser?.(url);
  }

  /** The promotion waits in the store service until the next menu opens. */
  promoClicked(): void {
    const { promotionId, promotionType } = this.news;
    if (!promotionId || !promotionType) return;
    this.adTaps.touch();
    const { storeService } = this;
    storeService.setByodPromoItem(promotionType, promotionId);
    if (storeService.isSingleStoreMode()) {
      storeService.openByod(storeService.mode, storeService.spot, storeService.spotKey);
    } else {
      this.routingService.goDirectory();
    }
    this.closeDialog();
  }
}
