/*
 * Matches each tag of an item with a badge of the current menu and prepares its colour and picture
 * before the template draws it. A setting decides for all tags at once whether pictures or
 * coloured labels are shown. The work is done when the input changes, so a list altered in place,
 * or a menu that arrives later, does not refresh the looks.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { Data } from '../../../../model/data';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemTagPipe } from '../../../menu/grid/card/item-tag.pipe';

const PLAIN_COLOR = '#000';
const PICTURE_WIDTH = 400;

/** An item's tags, as the pictures of their badges or as labels in their colours. */
@Component({
  selector: 'app-item-tags',
  imports: [ItemTagPipe, LocaleStringPipe],
  template: `
    @for (look of looks; track $index) {
      @let name = look.tag | itemTag | i18n: context.userLang;
      @if (!asPictures) {
        <span class="tag" [style.background-color]="look.color">{{ name || look.tag }}</span>
      } @else if (look.picture) {
        <img [src]="look.picture" [alt]="name || look.tag" />
      }
    }
  `,
  styleUrl: './item-tags.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemTagsComponent implements OnChanges {
  private readonly orderContext = inject(OrderContext);
  protected readonly context = inject(MainContext);
  protected readonly asPictures = inject(SettingManager).get('isItemTagImage');

  @Input() tags?: string[];

  protected looks: { tag: string; color: string; picture: string }[] = [];

  /** A tag looks like the badge of the menu that names it. */
  ngOnChanges(): void {
    const badges = this.orderContext.menu?.badges ?? [];
    // Empty tags are dropped first, as they would give a label without text.
    this.looks = (this.tags ?? []).filter(Boolean).map((tag) => {
      // The first badge with the same tag wins.
      const badge = badges.find((other) => other.tag === tag);
      const picture = Data.getImage(badge, 'default', PICTURE_WIDTH, true) ?? '';
      // With no badge, or an empty `bgColor`, the label is `#000`. An empty picture draws nothing
      // in picture mode, not even the name.
      return { tag, color: badge?.bgColor || PLAIN_COLOR, picture };
    });
  }
}
