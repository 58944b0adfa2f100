/*
 * Hands the ads of the main context to the shared swiper, together with a template that turns an
 * ad into a tile bearing its name.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SwiperComponent } from '../../shared/pictures/carousel/swiper.component';
import { BasePage } from '../../ui/base-page';

/** The brand's ads in the shared row of cards. */
@Component({
  selector: 'app-swiper-page',
  imports: [SwiperComponent],
  template: `
    <main>
      <p>SWIPER DEMO</p>
      <app-swiper tabindex="0" role="group" aria-label="Ads" [contents]="contents">
        <ng-template let-ad="content">
          <div class="tile">{{ ad.name }}</div>
        </ng-template>
      </app-swiper>
    </main>
  `,
  styleUrls: ['../tool-page.scss', './swiper-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SwiperPageComponent extends BasePage {
  /**
   * Read once when the page is built, so a list that replaces it in the context later does not
   * show here.
   */
  readonly contents = this.context.ads;
}
