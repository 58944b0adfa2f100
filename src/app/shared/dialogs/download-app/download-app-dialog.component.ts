import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { appendQuery } from '../../../platform/navigation/address';
import type { DownloadAppData } from '../../../ui/dialogs/dialog-data';
import { globalContext } from '../../../util/tessaly';
import { QrCodeComponent } from '../../qr/qr-code.component';
import { ConfirmDialogComponent } from '../confirm-dialog.component';
import { QuestionComponent } from '../question.component';
import { goToStore, storePlatform } from './app-store';
import { writeToClipboard } from './clipboard';
import { MenuLocation } from './menu-location';

/**
 * Invites a browser user to install the app. The address of the menu travels through the
 * clipboard, where the app finds it at its first start.
 */
@Component({
  selector: 'app-download-app-dialog',
  imports: [QrCodeComponent, QuestionComponent],
  template: `
    <app-question
      [heading]="title"
      [message]="message"
      [cancel]="hideCancel ? '' : cancel"
      [ok]="ok"
      (declined)="cancelClicked()"
      (confirmed)="okClicked()"
    />
    <div hidden><app-qr-code [value]="qrCodeStr" width="200" level="M" /></div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DownloadAppDialogComponent extends ConfirmDialogComponent<DownloadAppData> {
  /** Never shown: on iOS this picture is what is copied. */
  @ViewChild(QrCodeComponent) qrCodeImg?: QrCodeComponent;

  readonly hideCancel = !!this.input.hideCancel;
  /** The link by which the app goes on at the menu. */
  readonly qrCodeStr = this.downloadLink();

  override async okClicked(): Promise<void> {
    const platform = storePlatform();
    const content =
      platform === 'ios' ? { image: this.qrCodeImg?.toPng() } : { string: this.qrCodeStr };
    // Leaving for the store would cut the copy short.
    await writeToClipboard(content).catch(console.warn);
    if (this.answer('confirm')) goToStore(platform);
  }

  private downloadLink(): string {
    const { brandId } = globalContext();
    const query = new URLSearchParams({
      rdvohkdownloadapp: 'true',
      requireMember: String(!!this.input.requireMember),
      ...(brandId && { bId: String(brandId) }),
    });
    return appendQuery(MenuLocation.menuLocationUrl, query.toString());
  }
}
