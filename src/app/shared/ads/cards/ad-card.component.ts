import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  numberAttribute,
  Output,
} from '@angular/core';
import type { Data } from '../../../model/data';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { ImgComponent } from '../../pictures/img.component';

/**
 * An ad or a coupon as a card: its picture, its name and a line below. What it holds stands in the
 * corner.
 */
@Component({
  selector: 'app-ad-card',
  imports: [ImgComponent, LocaleStringPipe],
  template: `
    @if (ad.images?.[imgName]) {
      <app-img
        class="pic"
        alt=""
        [constrain]="fit"
        [content]="ad"
        [imgName]="imgName"
        [locale]="language"
        [ratio]="ratio"
      />
    }
    <h3>
      <button type="button" class="clamp2" (click)="tapped.emit(ad)">
        {{ ad | i18n: language }}
      </button>
    </h3>
    <div class="foot">
      <span>{{ line }}</span>
      <ng-content />
    </div>
  `,
  styleUrl: './ad-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdCardComponent<T extends Data> {
  @Input({ required: true }) ad!: T;
  @Input() language?: string | null;
  @Input() imgName = 'default';
  /** Width divided by height. */
  @Input({ transform: numberAttribute }) ratio = 1.6;
  /** "contain" keeps the whole picture visible. */
  @Input() fit = 'cover';
  @Input() line?: string | null;
  @Output() readonly tapped = new EventEmitter<T>();
}
