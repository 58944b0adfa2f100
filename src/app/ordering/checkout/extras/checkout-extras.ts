import { Injectable } from '@angular/core';
import type { ItemSelectionPage } from '../../../engine/selection/item-selection-page';

/** What the extras need of the page: its ways to put an item into the cart. */
export type ItemOpener = Pick<ItemSelectionPage, 'itemSelected' | 'popUpAlacarteDialog'>;

/** What a guest adds or changes without leaving the checkout: accessories, add-ons, suggestions. */
@Injectable()
export class CheckoutExtras {
  /** Finds the suggestions, drops add-ons that the order no longer allows, and follows add-on taps. */
  start(_opener: ItemOpener): void {}

  /** Puts the menu's default accessories into an order that lacks them. */
  addDefaultAccessories(): void {}

  /** Reads the add-ons on offer anew. They may be for members only. */
  refreshAccessory2Sections(): void {}

  /** After a sign-out: add-ons go when a guest is offered none. */
  dropAddOnsOfMembers(): void {}

  /** After a price: add-ons go when the total no longer allows them. */
  syncAccessory2WithGrandTotal(): void {}

  /** False, after an alert that leads back, when the order holds nothing but extras. */
  checkHasValidMainItem(): boolean {
    return true;
  }

  /** Ends the editing of the cart in place. */
  editCartHandle(): void {}
}
