/*
 * Picks the home banners out of the brand's ads and shows them by their number: several turn in a
 * carousel, a single one is a plain picture in a different ratio, and none leaves the space empty.
 * The carousel reports each turn, and the index kept from it selects the title, subtitle and
 * description below. Those words appear only if a setting allows them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AdService } from '../../../core/ads/ad.service';
import { MainContext } from '../../../core/context/main-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** The banners of the member's home. The words belong to the one that shows. */
@Component({
  selector: 'app-hub-banners',
  imports: [CarouselComponent, ImgComponent, LocaleStringPipe],
  template: `
    @let language = context.userLang;
    @if (slides.length > 1) {
      <app-carousel loop arrows dots [slides]="slides" (turned)="currentIndex = $event">
        <ng-template let-ad>
          <app-img
            constrain="contain"
            [content]="ad"
            [locale]="language"
            [ratio]="100 / 38"
            [pw]="1200"
          />
        </ng-template>
      </app-carousel>
    } @else if (slides.length) {
      <app-img
        constrain="contain"
        [content]="slides[0]"
        [locale]="language"
        [ratio]="128 / 57"
        [pw]="1200"
      />
    }

    @if (showRewardHomeBannerDesc && slides[currentIndex]; as ad) {
      <h2>{{ ad | i18n: language }}</h2>
      @if (ad | i18n: language : 'subtitle'; as subtitle) {
        <p>{{ subtitle }}</p>
      }
      @if (ad | i18n: language : 'desc'; as description) {
        <div [innerHTML]="description"></div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-close);
      width: 80%;
      max-width: 1440px;
      margin-inline: auto;
      padding-block: var(--gap-wide);
    }

    app-img {
      border-radius: var(--round-card);
    }

    h2 {
      font: var(--type-title);
    }

    p {
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HubBannersComponent {
  /**
   * Must stay above the slides, whose initial value already reads it.
   */
  protected readonly context = inject(MainContext);

  /**
   * Filtered once, when the component is made. A later replacement of the context's ads does not
   * reach this list.
   */
  protected readonly slides = inject(AdService).filterAds(this.context.ads, 'crm-home-banner');
  protected readonly showRewardHomeBannerDesc = inject(SettingManager).get(
    'showRewardHomeBannerDesc',
  );
  /**
   * A single banner has no carousel to change this, so 0 keeps pointing at it. Without banners the
   * lookup gives undefined, and no words are drawn.
   */
  protected currentIndex = 0;
}
