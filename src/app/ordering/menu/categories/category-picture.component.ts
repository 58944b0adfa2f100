import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Category } from '../../../model/menu/category';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { findPicture, isPhotograph } from '../../../util/picture-address';

/** The picture of an overview tile. A photograph fills it; anything else lies whole on the plate. */
@Component({
  selector: 'app-category-picture',
  imports: [ImgComponent],
  template: `<app-img
    alt=""
    fallback="name"
    ratio="1.7"
    animate
    [content]="category"
    [imgName]="imgName"
    [src]="fallbackUrl"
    [locale]="locale"
    [constrain]="fills ? 'cover' : 'contain'"
    [class.whole]="!fills"
  />`,
  styleUrl: './category-picture.component.scss',
  host: { class: 'pic' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPictureComponent {
  @Input() category?: Category;
  @Input() imgName = 'default';
  /** Shown when the category has no picture; without it, the name is. */
  @Input() fallbackUrl?: string;
  @Input() locale?: string;

  protected get fills(): boolean {
    return isPhotograph(findPicture(this.category, this.imgName)?.url ?? this.fallbackUrl);
  }
}
