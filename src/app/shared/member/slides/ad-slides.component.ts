import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { openWindow } from '../../../core/shell/outside-links';
import type { Ad } from '../../../model/store/ad';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { AdTaps } from '../../ads/ad-taps.service';
import { CarouselComponent } from '../../pictures/carousel/carousel.component';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';
import { slideAddress } from './slide-link';

/** A brand's pictures to page through, on a card that can be closed. */
@Component({
  selector: 'app-ad-slides',
  imports: [CarouselComponent, IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './ad-slides.component.html',
  styleUrl: './ad-slides.component.scss',
  host: { '[style.--ratio]': 'ratio', '[style.--below.px]': 'hasButtons ? 84 : 24' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdSlidesComponent {
  protected readonly context = inject(MainContext);
  private readonly adTaps = inject(AdTaps);

  @Input({ required: true }) slides: readonly Ad[] = [];
  /** Width divided by height, of every picture. */
  @Input() ratio = 1;
  /** "contain" keeps the whole picture visible. */
  @Input() fit = 'contain';
  /** The width asked of a resizing host. */
  @Input() pw = 1200;
  /** So many pictures show at a time. */
  @Input() perView = 1;
  @Input({ transform: booleanAttribute }) loop = false;
  @Input({ transform: booleanAttribute }) arrows = false;
  @Input() closable = true;
  /** The slides have a button that opens their link. */
  @Input({ transform: booleanAttribute }) isTooltipExist = false;
  /** The text of a button on the last slide; it has none without. */
  @Input() lastButton = '';
  @Output() readonly closed = new EventEmitter<void>();
  /** The button on the last slide was pressed. */
  @Output() readonly finished = new EventEmitter<void>();

  /** What stands below the pictures takes its room from them. */
  protected get hasButtons(): boolean {
    return this.isTooltipExist || !!this.lastButton;
  }

  protected openLinkClicked(ad: Ad): void {
    this.adTaps.touch();
    const address = slideAddress(ad, this.adTaps.place);
    if (address) openWindow(address);
  }
}
