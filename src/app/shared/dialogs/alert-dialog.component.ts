import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  ViewChild,
} from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { OrderContext } from '../../core/context/order/order-context';
import { injectLater } from '../../core/inject-later';
import { RoutingService } from '../../platform/navigation/routing.service';
import type { AlertAnswer, AlertData } from '../../ui/dialogs/dialog-data';
import { translationOf } from '../../ui/pipes/translation-of';

/** The message by which the back end says that a table's session is over. */
const TABLE_EXPIRED = 'TABLE_EXPIRED';

/**
 * The alert of `DialogService`: a title, a message, and one or two buttons. The message may be any
 * server's error page, so Angular cleans it: `safeHtml` would let its styles and forms through.
 */
@Component({
  selector: 'app-alert-dialog',
  imports: [MatDialogTitle, TranslatePipe],
  templateUrl: './alert-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AlertDialogComponent {
  private readonly translate = inject(TranslateService);
  private readonly routingService = inject(RoutingService);
  private readonly orderContext = injectLater(OrderContext);
  protected readonly dialogRef = inject<MatDialogRef<unknown, AlertAnswer>>(MatDialogRef);
  protected readonly data = inject<AlertData>(MAT_DIALOG_DATA);

  private readonly tableExpired = this.data.message === TABLE_EXPIRED;
  readonly title = this.tableExpired ? '' : (this.data.title ?? '');
  readonly message = this.tableExpired ? 'Ordering session expired.' : (this.data.message ?? '');
  protected readonly plainText = this.data.plainText;
  /** What the button in the corner does. An alert without this has no such button. */
  protected readonly onNoClick?: () => void;

  @ViewChild('text') private text?: ElementRef<HTMLElement>;

  constructor() {
    // A message that scrolls must be able to take the focus, or the keyboard cannot read it.
    afterNextRender(() => {
      const text = this.text?.nativeElement;
      if (text && text.scrollHeight > text.clientHeight) text.tabIndex = 0;
    });
  }

  get ok(): string {
    return this.data.ok || translationOf(this.translate, 'buttons.ok') || 'OK';
  }

  okClicked(): void {
    this.dialogRef.close('confirm');
    if (!this.tableExpired) return;
    const { storeId, mode, spot, key } = this.orderContext();
    this.routingService.navigate(`home/store/${storeId}`, { queryParams: { mode, spot, key } });
  }
}
