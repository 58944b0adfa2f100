/*
 * Shows a list of ads as the slides of a looping carousel. Each slide has a picture and, beneath
 * it, a heading, a subtitle and a text button, which are rendered only if the ad has that text in
 * the user's language. The component changes nothing itself: the ads come in from the parent, and
 * a press goes back out as an event that does not say which ad it was.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import type { Ad } from '../../../../model/store/ad';
import { CarouselComponent } from '../../../../shared/pictures/carousel/carousel.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../../util/delays';

/** The brand's banners for members. Several take turns. */
@Component({
  selector: 'app-order-banners',
  imports: [CarouselComponent, IconComponent, ImgComponent, LocaleStringPipe],
  template: `
    @let language = context.userLang;
    <app-carousel loop [slides]="ads" [autoplay]="turn">
      <ng-template let-ad>
        <app-img alt="" pw="800" [content]="ad" [locale]="language" [ratio]="100 / 36" />
        <div class="words">
          @if (ad | i18n: language; as name) {
            <h2>{{ name }}</h2>
          }
          @if (ad | i18n: language : 'subtitle'; as subtitle) {
            <p class="soft">{{ subtitle }}</p>
          }
          @if (ad | i18n: language : 'desc'; as desc) {
            <button type="button" class="link" (click)="chosen.emit()">
              {{ desc }}
              <app-icon source="mat" name="navigate_next" size="20" />
            </button>
          }
        </div>
      </ng-template>
    </app-carousel>
  `,
  styles: `
    app-carousel {
      border-radius: var(--round-card);
      background: var(--card);
    }

    .words:not(:empty) {
      padding: var(--gap) var(--gap-wide);
    }

    h2 {
      font: var(--type-title);
    }

    .link {
      margin-left: calc(-1 * var(--gap-close));
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderBannersComponent {
  protected readonly context = inject(MainContext);
  /**
   * A template reaches only members of its component, so the constant needs a field before the
   * carousel can get it.
   */
  protected readonly turn = DELAYS.bannerTurn;

  /**
   * The empty default gives the carousel an array even if the parent binds nothing.
   */
  @Input() ads: readonly Ad[] = [];
  /** The text button of a banner was pressed. */
  @Output() readonly chosen = new EventEmitter<void>();
}
