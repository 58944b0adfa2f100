/*
 * Each change of an input looks up the picture's address again through the ad service, and the
 * template hands the result to the image. The category's name, worded for `locale`, serves as its
 * alternative text.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges } from '@angular/core';
import { AdService } from '../../../../core/ads/ad.service';
import type { Category } from '../../../../model/menu/category';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { BaseComponent } from '../../../../ui/base.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/** A category's banner picture, in the user's language. */
@Component({
  selector: 'app-category-banner',
  imports: [ImgComponent, LocaleStringPipe],
  template: `<app-img
    pw="1440"
    [src]="bannerUrl"
    [ratio]="1440 / 220"
    [alt]="cat | i18n: locale"
  />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryBannerComponent extends BaseComponent implements OnChanges {
  private readonly adService = inject(AdService);

  @Input() cat?: Category;
  @Input() locale?: string;

  bannerUrl?: string | null;

  ngOnChanges(): void {
    const banner = this.cat?.images?.['banner'];
    // The picture follows the context's language, not `locale`. A category without a banner passes
    // `undefined` on to the service.
    this.bannerUrl = this.adService.getLocalizedImageUrl(banner, this.context.userLang);
  }
}
