/*
 * Turns the offered items into rows with a quantity each, lets the guest raise and lower them, and
 * closes with the final numbers. The quantities live in the rows alone until `confirm` gathers
 * them, so the order stays untouched while the dialog is open. Every change of a quantity goes
 * through `setQuantity`, which also works out whether the row is full. `CheckoutExtras` opens the
 * dialog and passes the answer to `AccessoryService`; without a result it changes nothing.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { showCartNotice } from '../../../../engine/cart/cart-notices';
import { BaseMenuService } from '../../../../engine/loading/base-menu.service';
import type { Id } from '../../../../model/id';
import type { Item } from '../../../../model/menu/item';
import { QuantityButtonsComponent } from '../../../../shared/forms/quantity-buttons.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { localized } from '../../../../util/localized';
import { AccessoryService } from './accessory.service';

/**
 * `kind` decides which fields exist: only an accessory brings an item and an id. A missing
 * `initialQuantity` counts as 0.
 */
export type AdditionalItem =
  | { kind: 'accessory'; item: Item; backendId: Id; initialQuantity?: number }
  | { kind: 'contactless'; initialQuantity?: number };

export interface AdditionalItemsInput {
  items: AdditionalItem[];
  currencySign?: string;
}

export interface AdditionalItemsResult {
  /** The wanted quantity of every accessory that was offered, by its `backendId`. */
  accessoryQuantities: Record<Id, number>;
  /** Absent when it was not offered. */
  contactless?: boolean;
}

interface Row {
  name: string;
  quantity: number;
  /** One order may hold no more of it. */
  isFull?: boolean;
  /** The contactless row has neither. */
  item?: Item;
  /**
   * Its absence is how `confirm` and `setQuantity` recognise the contactless row, so an
   * accessory's row must have one.
   */
  backendId?: Id;
}

const PICTURE_WIDTH = 500;

/** The guest sets how many of each accessory come with the order. It only answers; it adds nothing. */
@Component({
  selector: 'app-additional-items-dialog',
  imports: [DecimalPipe, IconComponent, ImgComponent, QuantityButtonsComponent, TranslatePipe],
  templateUrl: './additional-items-dialog.component.html',
  styleUrl: './additional-items-dialog.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdditionalItemsDialogComponent {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly accessoryService = inject(AccessoryService);
  private readonly dialogService = inject(DialogService);
  private readonly data = inject<AdditionalItemsInput>(MAT_DIALOG_DATA);
  protected readonly dialogRef = inject<MatDialogRef<unknown, AdditionalItemsResult>>(MatDialogRef);

  /**
   * Built while the fields are initialised: `rowOf` uses the translator, the context and the
   * accessory service, so those must stay declared above.
   */
  protected readonly rows = this.data.items.map((entry) => this.rowOf(entry));
  protected readonly currencySign = this.data.currencySign ?? this.context.store?.currencySign;
  protected readonly fallbackImage = inject(BaseMenuService).getDefaultImage(
    false,
    this.context.brand,
    PICTURE_WIDTH,
  );
  /** The card that has just met its maximum, until its animation ends. */
  protected shaking?: Row;

  /** At its maximum the card shakes. A press beyond that is told why nothing changes. */
  protected increase(row: Row): void {
    // With a maximum of 2, the press from 1 to 2 fills the row and shakes it without a notice. The
    // next press shows the notice, leaves the quantity at 2 and shakes again.
    if (row.isFull) showCartNotice(this.dialogService, this.t, 'itemMax');
    else this.setQuantity(row, row.quantity + 1);
    // Asked a second time because `setQuantity` may just have filled the row.
    if (row.isFull) this.shaking = row;
  }

  /**
   * Stops at 0. Going through `setQuantity` also clears `isFull` once the row is below its
   * maximum.
   */
  protected decrease(row: Row): void {
    this.setQuantity(row, Math.max(row.quantity - 1, 0));
  }

  /**
   * Accessories at 0 are reported too; without them the caller could not tell that units have to
   * be taken out of the order.
   */
  protected confirm(): void {
    const result: AdditionalItemsResult = { accessoryQuantities: {} };
    for (const { backendId, quantity } of this.rows) {
      if (backendId === undefined) result.contactless = quantity > 0;
      else result.accessoryQuantities[backendId] = quantity;
    }
    this.dialogRef.close(result);
  }

  /**
   * The row starts at 0 and gets its real quantity from `setQuantity`, so an accessory that the
   * order already holds to its maximum opens as full.
   */
  private rowOf(entry: AdditionalItem): Row {
    const row: Row =
      entry.kind === 'contactless'
        ? { quantity: 0, name: this.t.instant('byod.pages.checkout-page.contactless') }
        : { ...entry, quantity: 0, name: localized(entry.item, this.context.userLang) };
    this.setQuantity(row, entry.initialQuantity ?? 0);
    return row;
  }

  /**
   * `isFull` is about the next unit, not this one: with a maximum of 2, quantity 1 leaves room
   * since 1 + 1 = 2, and quantity 2 is full since 3 exceeds it. An accessory without a limit is
   * never full.
   */
  private setQuantity(row: Row, quantity: number): void {
    row.quantity = quantity;
    row.isFull =
      row.backendId !== undefined &&
      !this.accessoryService.canIncreaseAccessoryQuantity(row.backendId, quantity);
  }
}
