import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Item } from '../../../../model/menu/item';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { BasePage } from '../../../../ui/base-page';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';

interface MessageLine {
  placeholder: string;
  message: string;
}

/** The guest writes the lines of an item's message, such as the words on a cake. English only. */
@Component({
  selector: 'app-item-remark-dialog',
  imports: [DialogFrameComponent, FormsModule, IconComponent, ThrottleClickDirective],
  templateUrl: './item-remark-dialog.component.html',
  styleUrl: './item-remark-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemRemarkDialogComponent extends BasePage {
  /** The item; absent when the address was opened without an opener. */
  readonly data = this.navParams.input['data'] as Item | undefined;

  readonly lineMsg = this.linesOf(this.data);

  isLineCompleted(): boolean {
    return this.lineMsg.some(({ message }) => message);
  }

  confirmClicked(item: Item): void {
    item.custom = {
      message: this.lineMsg.map((line) => line.message).filter((text) => text.trim()),
    };
    this.dialogService.submitAuxDialog(item);
  }

  /** As many lines as the item takes, filled with what was written before. */
  private linesOf(item?: Item): MessageLine[] {
    const earlier = [item?.custom?.message ?? []].flat();
    return Array.from({ length: item?.messageLimit ?? 0 }, (_, index) => ({
      placeholder: `line ${index + 1}`,
      message: earlier[index] ?? '',
    }));
  }
}
