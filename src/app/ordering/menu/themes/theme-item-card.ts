import { Directive } from '@angular/core';
import { ItemCardComponent } from '../grid/card/item-card.component';

/** The base of the themes' item cards: the inputs and outputs of the menu's card, with another view. */
@Directive()
export abstract class ThemeItemCard extends ItemCardComponent {
  protected override describe(): void {
    // A theme's card shows the item as it comes.
  }
}
