import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  TemplateRef,
  ViewChild,
  ViewContainerRef,
} from '@angular/core';
import { Data } from '../../../model/data';
import { Category } from '../../../model/menu/category';
import { Item } from '../../../model/menu/item';
import { afterFirstFrame } from '../../../util/page/later-frames';
import { CartActionComponent } from '../bars/cart-action.component';
import { CategoryTabBarComponent } from '../categories/tabs/category-tab-bar.component';
import { ItemCardComponent } from '../grid/card/item-card.component';
import { CategorySectionComponent } from '../grid/section/category-section.component';
import type { Section } from '../grid/section/sections';

/** The cart service remembers its answers by id, so this must be one that no menu uses. */
const SAMPLE = { id: 'app-menu-rehearsal', name: 'Sample', desc: 'Sample', price: 1 };

/**
 * The first tile costs many times what the next one does: its code is compiled, its styles are
 * parsed and its fonts are set up. This pays for that while the page waits for the menu anyway, with
 * a sample that is drawn and taken away within one task, so that nobody ever sees it.
 */
@Component({
  selector: 'app-menu-rehearsal',
  imports: [
    CartActionComponent,
    CategorySectionComponent,
    CategoryTabBarComponent,
    ItemCardComponent,
  ],
  template: `
    <ng-template>
      <app-category-tab-bar class="byodCss" [entries]="[category]" />
      <app-category-section [section]="section" [titleHeight]="1">
        <app-item-card [item]="item" [category]="category" [drawAtOnce]="true" />
      </app-category-section>
      <app-cart-action />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuRehearsalComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @ViewChild(TemplateRef) private sample!: TemplateRef<void>;
  @ViewChild(TemplateRef, { read: ViewContainerRef }) private stage!: ViewContainerRef;

  protected readonly item = Data.toData(Item, SAMPLE);
  protected readonly category = Data.toData(Category, SAMPLE);
  protected readonly section: Section = {
    key: SAMPLE.id,
    index: 0,
    category: this.category,
    items: [this.item],
    tilesHeight: 0,
  };

  constructor() {
    afterFirstFrame(() => {
      this.stage.createEmbeddedView(this.sample).detectChanges();
      // Measuring has the browser lay it out.
      this.element.getBoundingClientRect();
      this.stage.clear();
    });
  }
}
