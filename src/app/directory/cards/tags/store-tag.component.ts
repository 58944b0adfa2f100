/*
 * Draws a mark as a small label with its picture and its name in the given language. The text
 * colour is computed from the background to stay readable; a mark without a background colour gets
 * no colour for its text either.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Badge } from '../../../model/menu/badge';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { ContrastColorHelper } from './contrast-color-helper';

/** One of the brand's marks on a store, in the colour of the mark. */
@Component({
  selector: 'app-store-tag',
  imports: [ImgComponent, LocaleStringPipe],
  template: `
    <span
      class="badge plain"
      [style.background]="tag.bgColor"
      [style.color]="tag.bgColor && contrastColor(tag.bgColor)"
    >
      <app-img
        imgName="default"
        alt=""
        [content]="tag"
        [locale]="language"
        [ratio]="1"
        [pw]="40"
        hideEmpty
      />
      {{ tag | i18n: language }}
    </span>
  `,
  styleUrl: './store-tag.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreTagComponent {
  @Input({ required: true }) tag!: Badge;
  @Input() language?: string | null;

  /**
   * Handed over without its class, which works because the method calls its helpers through
   * ContrastColorHelper and not through this.
   */
  protected readonly contrastColor = ContrastColorHelper.calculateContrastColor;
}
