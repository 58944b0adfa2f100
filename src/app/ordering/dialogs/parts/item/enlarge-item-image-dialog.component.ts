/*
 * Shows one picture in a Material dialog, taken from the item or from a plain address. The opener
 * passes both through the dialog data, and the template prefers the item's default picture,
 * falling back to `itemUrl` when there is none.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, type MatDialogConfig, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { Item } from '../../../../model/menu/item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';

interface EnlargeData {
  item?: Item;
  /** The picture of what is no item, or has none. */
  itemUrl?: string;
  /** How that picture fits its box. */
  constrain?: string;
}

/** An item's picture at full size, above everything else. */
@Component({
  selector: 'app-enlarge-item-image-dialog',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'byod.dialogs.close-picture' | translate"
      (click)="closeClicked()"
    >
      <app-icon source="mat" name="cancel" size="30" />
    </button>
    @if (item?.images?.['default']) {
      <app-img class="pic" pw="0" constrain="contain" [content]="item" />
    } @else {
      <app-img class="pic" pw="0" hideEmpty [src]="itemUrl" [constrain]="constrain" />
    }
  `,
  styleUrl: './enlarge-item-image-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EnlargeItemImageDialogComponent {
  /** How it wants to be opened. */
  static readonly options: MatDialogConfig = {
    maxWidth: '100vw',
    maxHeight: '100vh',
    width: '80%',
    height: '80%',
    autoFocus: false,
    panelClass: 'enlarge-image-modal',
  };

  private readonly dialogRef = inject(MatDialogRef);
  /**
   * Material injects null when no data is given, and the fields below would then throw, so the
   * opener has to pass an object, even an empty one.
   */
  private readonly data = inject<EnlargeData>(MAT_DIALOG_DATA);

  readonly item = this.data.item;
  readonly itemUrl = this.data.itemUrl;
  /**
   * Applies to the fallback picture only; an item's own picture is drawn with `contain`.
   */
  readonly constrain = this.data.constrain ?? 'cover';

  closeClicked(): void {
    // Tells the close button apart from Escape or a click on the backdrop, which end a Material
    // dialog with an undefined result.
    this.dialogRef.close({ action: 'closed' });
  }
}
