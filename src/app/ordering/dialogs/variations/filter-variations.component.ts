import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseMenuService } from '../../../engine/loading/base-menu.service';
import type { Item } from '../../../model/menu/item';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { AddRowComponent } from '../parts/foot/add-row.component';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { PictureRowComponent } from '../parts/item/picture-row.component';
import { FilterTagComponent } from './filters/filter-tag.component';
import { tagBadgesOf, VariationFilter } from './filters/variation-filter';
import { VariationDialogBase } from './variation-dialog-base';

/** Finds the variation of an item by questions: hot or iced, small or large. */
@Component({
  selector: 'app-filter-variations',
  imports: [
    AddRowComponent,
    ArrowKeysDirective,
    DialogFrameComponent,
    FilterTagComponent,
    LocaleStringPipe,
    PictureRowComponent,
    TranslatePipe,
  ],
  templateUrl: './filter-variations.component.html',
  styleUrl: './filter-variations.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FilterVariationsComponent extends VariationDialogBase {
  private readonly priceDisplay = inject(PriceDisplayPipe);

  protected readonly badges = tagBadgesOf(this.orderContext.menu);
  /** A choice in one level does not narrow the others. */
  protected filter?: VariationFilter;
  /** The level that is answered from the start. The prices in the others follow from it. */
  protected firstLevel = '';
  /** The brand's picture for items that have none. */
  protected readonly logoUrl = inject(BaseMenuService).getDefaultImage(false, this.brand);

  override initData(): void {
    super.initData();
    if (!this.mainItemGroup) return this.routingService.navigateCloseModal();
    const filter = (this.filter = new VariationFilter(
      this.mainItemGroup,
      this.variationsItems,
      this.badges,
    ));
    for (const [name, { filters }] of Object.entries(filter.levels).slice(0, 1)) {
      this.firstLevel = name;
      filter.chosen[name] = filters[0];
    }
  }

  confirmClicked(): void {
    const item = this.filter?.item;
    if (!this.isSoldOut(item)) this.answer({ item });
  }

  /** What the tag costs beside the answer to the first question. */
  protected priceOfTag(tag: string): string {
    const answer = this.filter?.chosen[this.firstLevel] ?? '';
    return this.priceOf(this.filter?.firstCarrying(answer, tag));
  }

  /** The price before any member tier's; empty for none. */
  protected priceOf(item?: Item): string {
    const price = item?.originalPrice || item?.price;
    return price ? this.priceDisplay.transform(price, true, this.orderContext) : '';
  }
}
