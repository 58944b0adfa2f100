/*
 * Puts a yes-or-no question about cart lines, worded by what has led to it. The opener passes a
 * trigger and, where it has them, the lines; the trigger picks an entry of `WORDINGS`, and the
 * click handlers send back 'yes' or 'no' without changing the cart.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DialogNameDirective } from '../../directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../directives/throttle-click.directive';

export interface InvalidCartInput {
  /** What has brought the question up. */
  trigger: keyof typeof WORDINGS;
  /** `oosItems` are the parts of a line that are out of stock. */
  orderItems?: (Pick<OrderItem, 'groups'> & { oosItems?: { item: Item }[] })[];
}

/** There is none when the dialog is closed from outside. */
export interface InvalidCartAnswer {
  action: 'yes' | 'no';
}

interface Wording {
  /**
   * A translation key, as are `reminder` and `yes`, not a text that can be shown as it is.
   */
  message: string;
  /** Stands below the list. */
  reminder?: string;
  /**
   * True for the changes of time, store and mode, with or without clearing all; absent, and so
   * falsy, for a reorder, a change of user group and the checkout.
   */
  canStay?: boolean;
  /** The label of the button that agrees. */
  yes?: string;
}

/**
 * `satisfies` checks each entry against `Wording` but keeps the exact keys, from which
 * `InvalidCartInput` takes the type of its trigger. A new entry is thereby a permitted trigger at
 * once; annotated as a plain record, the table would let any string through.
 */
const WORDINGS = {
  changeTime: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.not-available-time-selected',
    reminder: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.items-unavailable-time-remind',
    canStay: true,
    yes: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.change-time',
  },
  changeStore: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.not-available-store-selected',
    reminder: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.items-unavailable-store-remind',
    canStay: true,
    yes: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.change-store',
  },
  changeMode: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.not-available-mode-selected',
    reminder: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.items-not-available-mode',
    canStay: true,
    yes: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.change-store',
  },
  changeModeClearAll: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.change-mode-clear-your-cart',
    reminder: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.want-to-change-mode',
    canStay: true,
    yes: 'buttons.change',
  },
  reorder: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.reorder-not-available',
    yes: 'buttons.remove',
  },
  changeUsergroup: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.not-available-usergroup',
    yes: 'buttons.remove',
  },
  checkout: {
    message: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.items-not-available',
    reminder: 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.items-unavailable',
    yes: 'buttons.remove',
  },
} satisfies Record<string, Wording>;

/** Names the lines that cannot be had, and asks whether to go on without them. The opener acts. */
@Component({
  selector: 'app-clear-invalid-cart-item-confirm-dialog',
  imports: [DialogNameDirective, LocaleStringPipe, ThrottleClickDirective, TranslatePipe],
  templateUrl: './clear-invalid-cart-item-confirm-dialog.component.html',
  styleUrl: './clear-invalid-cart-item-confirm-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ClearInvalidCartItemConfirmDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<unknown, InvalidCartAnswer>>(MatDialogRef);
  protected readonly context = inject(MainContext);
  /**
   * Has to stand above `wording`, which reads the trigger from it: class fields are set in the
   * order they are written.
   */
  protected readonly input = inject<InvalidCartInput>(MAT_DIALOG_DATA);

  /**
   * The type `Wording` lets the optional parts be read from entries that lack them: 'reorder'
   * gives a message and the label 'buttons.remove', but no reminder. A trigger that is not in the
   * table, which the types rule out but running code does not, gets the checkout message alone.
   */
  protected readonly wording: Wording = WORDINGS[this.input.trigger] ?? {
    message: WORDINGS.checkout.message,
  };

  /**
   * What is agreed to depends on the trigger: by its label key, 'changeTime' means changing the
   * time, 'reorder' means removing. The answer does not repeat the trigger, so the opener must
   * know what it asked.
   */
  yesClicked(): void {
    this.dialogRef.close({ action: 'yes' });
  }

  /**
   * Differs from a dismissal, which gives undefined. An opener that takes both as a refusal should
   * test for 'yes', not for 'no'.
   */
  noClicked(): void {
    this.dialogRef.close({ action: 'no' });
  }
}
