/*
 * Draws an ad as one wide button that emits the ad itself when clicked, so a list can use a single
 * handler for its rows. Picture, text and date each drop out of the row when they are missing,
 * while the name and the arrow stay.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

/** A news item as a row: its name, a text of two lines, its date, and its picture beside them. */
@Component({
  selector: 'app-news-row',
  imports: [IconComponent, ImgComponent, LocaleStringPipe],
  template: `
    <button type="button" (click)="tapped.emit(ad)">
      @if (ad.images) {
        <app-img
          class="pic"
          alt=""
          ratio="1"
          constrain="cover"
          [content]="ad"
          [locale]="language"
        />
      }
      <span class="grow">
        <b class="clamp2">{{ ad | i18n: language }}</b>
        @if (text) {
          <span class="text clamp2">{{ text }}</span>
        }
        @if (date) {
          <small>{{ date }}</small>
        }
      </span>
      <app-icon name="east" source="mat" size="20" />
    </button>
  `,
  styleUrl: './news-row.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewsRowComponent {
  @Input({ required: true }) ad!: Ad;
  @Input() language?: string | null;
  /**
   * Interpolated as it comes, so markup in it would show as literal tags; the host passes plain
   * text.
   */
  @Input() text?: string | null;
  /**
   * Already formatted by the host, since the row applies no date pipe.
   */
  @Input() date?: string | null;
  @Output() readonly tapped = new EventEmitter<Ad>();
}
