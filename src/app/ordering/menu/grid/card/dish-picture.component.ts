import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { Item } from '../../../../model/menu/item';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { findPicture, isPhotograph } from '../../../../util/picture-address';

/** A tile's picture. A photograph fills the place; anything else lies whole on the plate. */
@Component({
  selector: 'app-dish-picture',
  imports: [ImgComponent],
  template: `<app-img
    alt=""
    icon="restaurant"
    [content]="item"
    [src]="fallback"
    [class.whole]="!fills"
    [type]="fills ? 'background' : ''"
  />`,
  styleUrl: './dish-picture.component.scss',
  host: { class: 'pic' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DishPictureComponent {
  @Input() item?: Item;
  /** The address that is drawn for an item without a picture. */
  @Input() fallback?: string;

  protected get fills(): boolean {
    return isPhotograph(findPicture(this.item, 'default')?.url ?? this.fallback);
  }
}
