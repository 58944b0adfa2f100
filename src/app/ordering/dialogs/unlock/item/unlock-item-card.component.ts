/*
 * Brings one unlocked item among the picks and keeps its entry's `fulfilled` flag, which the
 * dialog around the card reads to enable Confirm. An item that can be added directly goes in by a
 * timer after the first drawing, and from then on ignores taps. For any other item the first tap
 * opens the selection, whose callback marks the entry as fulfilled, and a later tap edits the line
 * that is already there.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnChanges,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { LineEditor } from '../../../../engine/cart/line-editor';
import type { UnlockItemEntry } from '../../../../engine/cart/unlock/unlock-entry';
import type { ItemSelectionOpt } from '../../../../engine/selection/item-dialog-input';
import { Item } from '../../../../model/menu/item';
import type { OrderItem } from '../../../../model/order/order-item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemTagsComponent } from '../../parts/item/item-tags.component';
import { PictureRowComponent } from '../../parts/item/picture-row.component';
import { UnlockPicksBase } from '../unlock-picks-base';

/** One unlocked item. It adds itself when it leaves no choice, and else opens the item's dialog. */
@Component({
  selector: 'app-unlock-item-card',
  imports: [
    IconComponent,
    ItemTagsComponent,
    LocaleStringPipe,
    PictureRowComponent,
    PriceDisplayPipe,
  ],
  templateUrl: './unlock-item-card.component.html',
  styleUrl: './unlock-item-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UnlockItemCardComponent extends UnlockPicksBase implements OnChanges {
  private readonly destroyRef = inject(DestroyRef);
  private readonly lineEditor = inject(LineEditor);

  @Input({ required: true }) unlock!: UnlockItemEntry;

  isComboItem = false;
  /** False once the item was added without asking. */
  itemCanClicked = true;

  /** The item's line among the picks. What a dialog reports is only the model of that line. */
  get refOi(): OrderItem | undefined {
    // Looked up at each reading, so the card follows a line that is added or replaced while it is
    // on screen.
    return this.lineOfItem(this.unlock, this.unlock.item);
  }

  ngOnChanges(): void {
    this.initData();
  }

  initData(): void {
    const { category, item, canAddDirectly } = this.unlock;
    this.isComboItem = Item.isSet(category, item);
    if (!canAddDirectly) return;
    // The dialog around this card is being drawn, and has read the picks already.
    timer(0)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.addDirectly());
  }

  itemclicked(item: Item): void {
    if (!this.itemCanClicked) return;
    const { unlock, refOi } = this;
    const opt = this.getItemSelectionOpt();
    // Comes before either dialog opens, so that what the guest does there counts for this card's
    // entry.
    this.turnTo(unlock);
    if (!unlock.fulfilled) {
      this.itemSelected({ category: unlock.category, itemgroup: unlock.itemGroup, item, opt });
    } else if (refOi) {
      // Edits the existing line rather than selecting anew, which would add a second one for the
      // same entry.
      this.lineEditor.editHandle(refOi, false, opt);
    }
  }

  getItemSelectionOpt(): ItemSelectionOpt {
    return {
      mandatory: true,
      canModifyQty: false,
      maxQty: this.unlock.max,
      unlockItemMode: true,
      // The dialog may stay open long after the tap, so the line is searched for when the callback
      // runs and not when the options are made.
      callbackAfterAddToCart: () => this.fulfil(),
    };
  }

  getQuantity(item: Item): number {
    return this.pickedUnits(this.unlock, item);
  }

  private addDirectly(): void {
    // On a later visit the line may be there already, and adding again would double it.
    if (!this.refOi) {
      // The entry then stays unfulfilled and the card open to taps. The dialog lets sold-out items
      // pass by a test of its own.
      if (this.isSoldout(this.unlock.item)) return;
      this.cartService.addUnlockItemDirectlyToUnlockOrderManager(this.unlock);
    }
    this.turnTo(this.unlock);
    this.itemCanClicked = false;
    this.fulfil();
  }

  private fulfil(): void {
    const line = this.refOi;
    // Without a line the entry stays unfulfilled, so Confirm keeps waiting for it.
    if (!line) return;
    // Sets the flag for a set, but does not clear one that the line already has.
    line.combo ||= this.isComboItem;
    this.unlock.fulfilled = true;
  }
}
