/*
 * Shows the unlocked items grouped by store and moves them into the order together. The entries
 * are shared with the cards: a card sets `fulfilled` on its entry, and this dialog reads the flag
 * to decide whether Confirm is open. On Confirm the handler service moves the picks, and its
 * result is the dialog's answer.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UnlockItemEntry } from '../../../../engine/cart/unlock/unlock-entry';
import { UnlockItemHandlerService } from '../../../../engine/selection/unlock/unlock-item-handler.service';
import { sameId } from '../../../../model/id';
import type { Store } from '../../../../model/store/store';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { AddRowComponent } from '../../parts/foot/add-row.component';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { StoreHeadingComponent } from '../store-heading.component';
import { UnlockPicksBase } from '../unlock-picks-base';
import { UnlockItemCardComponent } from './unlock-item-card.component';

/** The single items that discounts unlock. The guest completes each, and confirms them together. */
@Component({
  selector: 'app-unlock-item-dialog',
  imports: [
    AddRowComponent,
    DialogFrameComponent,
    PriceDisplayPipe,
    StoreHeadingComponent,
    TranslatePipe,
    UnlockItemCardComponent,
  ],
  templateUrl: './unlock-item-dialog.component.html',
  styleUrl: './unlock-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UnlockItemDialogComponent extends UnlockPicksBase implements OnInit {
  private readonly unlockItemHandlerService = inject(UnlockItemHandlerService);

  unlocks: UnlockItemEntry[] = [];
  /** In the order of each store's first entry. */
  unlocksByStore: { store: Store; unlocks: UnlockItemEntry[] }[] = [];

  override ngOnInit(): void {
    // The base class's setup goes first, because initData looks for lines among the picks.
    super.ngOnInit();
    this.initData();
  }

  initData(): void {
    this.unlocks = (this.navParams.input as { unlocks?: UnlockItemEntry[] }).unlocks ?? [];
    // Starts afresh, so a second call does not list the stores twice.
    this.unlocksByStore = [];
    for (const entry of this.unlocks) {
      // Entries of stores 5, 6 and 5 give two sections: store 5 with two entries, then store 6
      // with one. The sections hold the same entry objects as `unlocks`, so a flag set through one
      // list shows in the other.
      const section = this.unlocksByStore.find(({ store }) => sameId(store.id, entry.store.id));
      if (section) section.unlocks.push(entry);
      else this.unlocksByStore.push({ store: entry.store, unlocks: [entry] });
      // The picks start with copies of what an earlier visit put into the order.
      if (this.lineOfItem(entry, entry.item)) entry.fulfilled = true;
    }
  }

  /** Nobody waits for an item that is sold out. */
  ableConfirmBtn(): boolean {
    // The stock is asked at each call, so an item that sells out while the dialog is open stops
    // holding up Confirm. An empty list passes.
    return this.unlocks.every(({ fulfilled, item }) => fulfilled || this.isSoldout(item));
  }

  getTotal(): number {
    // The total of the picks alone, not of the order. It is 0 while there are none.
    return this.picks?.order?.total ?? 0;
  }

  addToCartClicked(): void {
    this.dialogService.submitAuxDialog(
      this.unlockItemHandlerService.moveOrderItemFromUnlockManagerToOrderManager(this.unlocks),
    );
  }
}
