/*
 * Draws a menu item as one large button, so a click on the picture, the name or the plus all count
 * as the same tap. The host supplies the item, the language for its name and, between the tags,
 * the content of the foot.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Item } from '../../../model/menu/item';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

/** A dish that the brand recommends, with a plus. What the card holds stands beside that, as a price. */
@Component({
  selector: 'app-dish-card',
  imports: [IconComponent, ImgComponent, LocaleStringPipe],
  template: `
    <button type="button" (click)="tapped.emit()">
      <app-img class="pic" alt="" constrain="contain" ratio="1.33" [content]="item" />
      <span class="name clamp2">{{ item | i18n: language }}</span>
      <span class="foot">
        <b class="money"><ng-content /></b>
        <span class="add"><app-icon name="add" source="mat" size="20" /></span>
      </span>
    </button>
  `,
  styleUrl: './dish-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DishCardComponent {
  @Input({ required: true }) item!: Partial<Item>;
  @Input() language?: string | null;
  /**
   * Carries no value, unlike the ad cards' event: the host must remember which item it bound to
   * this card.
   */
  @Output() readonly tapped = new EventEmitter<void>();
}
