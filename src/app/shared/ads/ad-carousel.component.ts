import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import type { Ad } from '../../model/store/ad';
import { DELAYS } from '../../util/delays';
import { CarouselComponent } from '../pictures/carousel/carousel.component';
import { ImgComponent } from '../pictures/img.component';
import { BANNER } from './first-picture';

/**
 * Ads that turn by themselves. A single one is a still picture, and the first shows before the
 * carousel's library has loaded.
 */
@Component({
  selector: 'app-ad-carousel',
  imports: [CarouselComponent, ImgComponent, NgTemplateOutlet],
  templateUrl: './ad-carousel.component.html',
  styleUrl: './ad-carousel.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdCarouselComponent {
  @Input() ads: readonly Ad[] = [];
  @Input() language?: string | null;
  @Input() imgName = BANNER.name;
  /** Width divided by height. */
  @Input() ratio = 2;
  /** So many ads show at a time, with this gap between them. */
  @Input() perView = 1;
  @Input() gap = 0;
  /** The width asked of a resizing host. */
  @Input() pw = BANNER.width;
  /** "contain" keeps the whole picture visible. */
  @Input() fit = 'contain';
  /** How long an ad stays, in ms. */
  @Input() turnsAfter: number = DELAYS.bannerTurn;
  @Input({ transform: booleanAttribute }) useSource = false;
  @Input({ transform: booleanAttribute }) arrows = false;
  @Input({ transform: booleanAttribute }) dots = false;
  /** Arrows and dots lie on the pictures. */
  @Input({ transform: booleanAttribute }) overlaid = false;
  /** A single ad can be tapped too. */
  @Input({ transform: booleanAttribute }) singleTaps = false;
  /** While nobody listens, the ads are pictures and no buttons. */
  @Output() readonly tapped = new EventEmitter<Ad>();

  protected get canTap(): boolean {
    return this.tapped.observed && (this.singleTaps || this.ads.length > 1);
  }
}
