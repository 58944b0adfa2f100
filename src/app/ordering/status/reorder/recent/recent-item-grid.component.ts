/*
 * Shows lately ordered dishes as slides of a swiper, each a button with a picture and a name in
 * the user's language. The first item of a line's first group stands for the entire line; what
 * else the line holds is not shown. A press hands the line itself to Reordering, not just the dish
 * in the picture. In the member area a slide also gets a plus, and a price unless the platform is
 * mobile.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { PlacedOrderItem } from '../../../../model/order/placed-order';
import { SwiperComponent } from '../../../../shared/pictures/carousel/swiper.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { BaseComponent } from '../../../../ui/base.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { Reordering } from '../reordering';

/** A row of the dishes that were ordered lately. A press starts a new order with one. */
@Component({
  selector: 'app-recent-item-grid',
  imports: [IconComponent, ImgComponent, LocaleStringPipe, PriceDisplayPipe, SwiperComponent],
  template: `
    <app-swiper [contents]="orderItemList">
      <ng-template let-line="content">
        @let dish = line.groups?.[0]?.items?.[0];
        <button type="button" class="slide" (click)="reordering.itemClicked(line)">
          <app-img class="pic" alt="" [content]="dish" />
          <span class="words">
            <span class="grow">
              <b class="clamp">{{ dish | i18n: context.userLang }}</b>
              @if (memberArea && !platformService.isMobile()) {
                <span class="money">{{ dish?.price | priceDisplay: true : context }}</span>
              }
            </span>
            @if (memberArea) {
              <span class="round"><app-icon source="mat" name="add" size="20" /></span>
            }
          </span>
        </button>
      </ng-template>
    </app-swiper>
  `,
  styleUrl: './recent-item-grid.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecentItemGridComponent extends BaseComponent {
  /**
   * Protected and not private, because the template calls it straight from each slide's button.
   */
  protected readonly reordering = inject(Reordering);

  /**
   * The dish is looked up with optional steps, so a line without groups or items still gets a
   * slide that can be pressed.
   */
  @Input() orderItemList: PlacedOrderItem[] = [];
  /** Adds the price and a plus. */
  @Input() memberArea = false;
}
