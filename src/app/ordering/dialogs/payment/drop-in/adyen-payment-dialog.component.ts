/*
 * Frames the drop-in and passes it what the opener gave: the payment's configuration, the function
 * that posts the order, the dialog service and the scope. The input counts as given when it has a
 * `postOrder`, since a function cannot come from an address. Without it the drop-in is not
 * created, and the dialog closes itself as soon as it starts.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AdyenService, type DropInInput } from '../../../../payment';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { AdyenNativeComponent } from './adyen-native.component';

/**
 * The dialog around Adyen's drop-in, perhaps above that of a paying page. It cannot be closed while
 * the drop-in works on an action.
 */
@Component({
  selector: 'app-adyen-payment-dialog',
  imports: [AdyenNativeComponent, DialogFrameComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  template: `
    <app-dialog-frame
      [heading]="'payments.adyen' | translate"
      [close]="adyenService.adyenShowBackIcon"
      closeBackBehaviour
    >
      @if (given) {
        <app-adyen-native
          class="page-body"
          [paymentConfig]="given.paymentConfig"
          [postOrder]="given.postOrder"
          [dialogService_]="given.dialogService"
          [scope]="given.scope"
        />
      }
    </app-dialog-frame>
  `,
  styles: `
    :host {
      --dialog-ground: var(--ground);
    }

    /* On a wide screen, the sheet is no wider than the dialog beneath. */
    :host-context(.bottom-container) {
      margin-inline: auto;
      overflow: hidden;
      width: min(100%, 700px);
      border-radius: var(--round-sheet) var(--round-sheet) 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdyenPaymentDialogComponent extends BasePage implements OnInit {
  /**
   * The template reads the close flag from this service, and the drop-in's component sets it there
   * when a payment can be tried again, so the two share it without an output between them.
   */
  protected readonly adyenService = inject(AdyenService);

  /** Missing when only its address has opened the dialog: no payment stands behind it then. */
  protected readonly given = this.navParams.input['postOrder']
    ? (this.navParams.input as unknown as DropInInput)
    : undefined;

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.given) this.routingService.navigateCloseModal();
  }
}
