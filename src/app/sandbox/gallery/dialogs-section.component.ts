/*
 * Offers a button for each shared dialog, sheet and agreement list, and shows the QR codes and
 * busy pictures in place below them. The template draws the buttons from samples, whose entries
 * pair a label with a function that opens something. Where a dialog has an outcome to tell, it
 * comes back through report as a toast. The agreement samples first build their list in
 * stillToAccept, then hand it to the agreement service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { MatDialog } from '@angular/material/dialog';
import { MainContext } from '../../core/context/main-context';
import type { Agreement } from '../../model/member/agreement';
import { AgreementService } from '../../shared/agreements/agreement.service';
import { ChatService } from '../../shared/chat/chat.service';
import { MenuLocation } from '../../shared/dialogs/download-app/menu-location';
import { LazyDialogService } from '../../shared/dialogs/lazy-dialog.service';
import { LoadingPictureComponent } from '../../shared/dialogs/loading/loading-picture.component';
import { SeasonalProgressDialogComponent } from '../../shared/dialogs/loading/seasonal-progress-dialog.component';
import { BackButtonComponent } from '../../shared/page/buttons/back-button.component';
import { MembershipQrCodeDisplayComponent } from '../../shared/qr/membership-qr-code-display.component';
import { QrCodeComponent } from '../../shared/qr/qr-code.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { SpinnerDialogComponent } from '../../ui/dialogs/spinner-dialog.component';

const MENU_PATH = '/order/store/5/mode/takeaway?back=true';

/**
 * The provider gives this component and its children a LazyDialogService wherever they ask for
 * DialogService. Services created higher up, such as AgreementService, do not see it, and neither
 * do the other sections.
 */
@Component({
  selector: 'app-dialogs-section',
  imports: [
    BackButtonComponent,
    LoadingPictureComponent,
    QrCodeComponent,
    SeasonalProgressDialogComponent,
  ],
  providers: [{ provide: DialogService, useClass: LazyDialogService }],
  template: `
    <h2>Dialogs and sheets</h2>
    <div class="buttons">
      @for (sample of samples; track sample.label) {
        <button type="button" class="button secondary" (click)="sample.open()">
          {{ sample.label }}
        </button>
      }
    </div>

    <h2>QR code, busy pictures, back button</h2>
    <div class="sample padded buttons">
      <app-qr-code [value]="menuUrl" width="160" />
      <app-qr-code [value]="menuUrl" width="160" level="H" [centerImage]="logo" />
      <app-loading-picture />
      <app-progress-dialog />
      <app-back-button (backButtonClick)="report('Back')" />
    </div>
  `,
  styleUrl: './section.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogsSectionComponent {
  private readonly context = inject(MainContext);
  private readonly dialogService = inject(DialogService);
  private readonly agreementService = inject(AgreementService);
  private readonly chatService = inject(ChatService);
  private readonly matDialog = inject(MatDialog);
  private readonly bottomSheet = inject(MatBottomSheet);

  /**
   * Built on the current origin, so the code leads to the same host that serves this page. The QR
   * codes and the invitation to the app share it.
   */
  protected readonly menuUrl = location.origin + MENU_PATH;
  /**
   * Undefined when the brand has no logo or is not loaded as this section is built; it is not read
   * again later.
   */
  protected readonly logo = this.context.brand?.images?.['logo']?.url;
  /**
   * Labels must differ, because the template tracks the buttons by them. The arrow functions keep
   * this bound to the component and open nothing before a click.
   */
  protected readonly samples = [
    {
      label: 'Alert',
      open: () => this.dialogService.showAlert('Only 3 left', 'You have all 3 in your order.'),
    },
    { label: 'Question', open: () => this.ask() },
    {
      label: 'Message with a button',
      // The last argument runs when the button of the message is pressed, so 'Put back' appears
      // only after Undo.
      open: () => this.dialogService.showSnack('Removed', 'Undo', () => this.report('Put back')),
    },
    {
      label: 'Spinner',
      open: () =>
        this.matDialog.open(SpinnerDialogComponent, { ariaLabel: 'Spinner', minWidth: '0' }),
    },
    { label: 'Over to the app', open: () => this.inviteToApp() },
    { label: 'Member code', open: () => this.bottomSheet.open(MembershipQrCodeDisplayComponent) },
    { label: 'Terms before paying', open: () => this.askForConsent('pay') },
    {
      label: 'Terms at sign-up',
      open: () => this.askForConsent('register', { showMarketingOpt: true }),
    },
    { label: 'Terms in a plain dialog', open: () => this.askInPlainDialog() },
    { label: 'Chat', open: () => this.chatService.open() },
  ];

  protected report(outcome: string): void {
    this.dialogService.showToast(outcome);
  }

  /**
   * Whatever the dialog emits is shown as it is; null or undefined, an end without a choice,
   * becomes 'No answer'. Nothing is cleared.
   */
  private ask(): void {
    this.dialogService
      .showConfirm('Clear your order?', 'All 4 dishes will be taken out.', {
        okText: 'Clear',
        cancelText: 'Keep it',
      })
      .subscribe((answer) => this.report(answer ?? 'No answer'));
  }

  private inviteToApp(): void {
    // Set before the dialog opens, so that the address is in place when the dialog needs it. It is
    // kept on the MenuLocation class, not in this section, and so outlives the dialog.
    MenuLocation.setMenuLocationUrl(this.menuUrl);
    this.dialogService.showDownloadAppDialog();
  }

  /**
   * The trigger both selects the agreements and is passed on with them, so the two cannot drift
   * apart. Without data the options still hold the key, as undefined.
   */
  private askForConsent(trigger: string, data?: object): void {
    const list = this.stillToAccept(trigger);
    this.agreementService.showListofAgreements(trigger, list, () => this.report('Accepted'), null, {
      data,
    });
  }

  /**
   * Differs from askForConsent in that the caller supplies the dialog service, here the lazy one
   * provided above, and the width of the dialog.
   */
  private askInPlainDialog(): void {
    const list = this.stillToAccept('pay');
    this.agreementService.showListofAgreementsWithComponent(
      this.dialogService,
      'pay',
      list,
      { width: '600px' },
      () => this.report('Accepted'),
    );
  }

  /**
   * Built afresh for each opening, so a change in what is active shows at the next click. The
   * result of sessionSorting is not used: only what it does to the list itself reaches the
   * callers, which is why it runs before the return.
   */
  private stillToAccept(trigger: string): Agreement[] {
    const list = this.agreementService.agreementSorting(trigger, 'active');
    this.agreementService.sessionSorting(list, trigger);
    return list;
  }
}
