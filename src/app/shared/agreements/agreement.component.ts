import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Input,
  type OnChanges,
  type OnInit,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { DomSanitizer, type SafeHtml, type SafeResourceUrl } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import type { Agreement } from '../../model/member/agreement';
import { BasePage } from '../../ui/base-page';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../ui/pipes/safe-html.pipe';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { cleanHtml } from '../../util/page/clean-html';
import { safeFrameUrl } from '../../util/page/safe-content';
import { markOf, readMarks, writeMarks } from './acceptance-marks';
import type { AgreementDialogInput, AgreementDialogResult } from './agreement-dialog';

/** What is shown of an agreement; an article has it too. */
export type Readable = Pick<Agreement, 'mime' | 'url' | 'title' | 'body'>;

/** Shows agreements one after the other, and records their acceptance. */
@Component({
  selector: 'app-agreement',
  imports: [LocaleStringPipe, SafeHtmlPipe, TranslatePipe],
  templateUrl: './agreement.component.html',
  styleUrl: './agreement.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AgreementComponent extends BasePage implements OnInit, OnChanges {
  readonly dialogRef = inject<MatDialogRef<unknown, AgreementDialogResult>>(MatDialogRef, {
    optional: true,
  });
  readonly domSanitizer = inject(DomSanitizer);
  readonly localeStringPipe = inject(LocaleStringPipe);

  /** True ends the dialog with "close". */
  @Input() close = false;
  /** The host's count of back presses. */
  @Input() backs = 0;
  /** The input, when the host is a plain dialog and not a dialog route. */
  @Input() parentComponentData?: AgreementDialogInput;
  /** One record to show in place of the list. */
  @Input() tncData?: Readable | null;

  @ViewChild('text') private text?: ElementRef<HTMLElement>;

  index = 0;
  list: Agreement[] = [];
  needAccept = false;
  trigger = '';
  showMarketingOpt = false;
  selected?: Readable;
  marketing?: boolean;
  isPDF = false;
  isBodyText = false;
  PDFurl?: SafeResourceUrl;
  htmlContent?: SafeHtml;

  /** History steps finish later: a second press would take the page below along. */
  private leaving = false;

  /** Whether this brand has the whole list accepted with one press. */
  get hasSingleButton(): boolean {
    const brandId = BUILD_SETTINGS.singleButtonAgreementBrandId;
    return String(this.context.brandId) === brandId && !this.platformService.isAliApp();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.parentComponentData) this.navParams.input = this.parentComponentData;
    this.showMarketingOpt = !!this.navParams.get('showMarketingOpt');
    this.agreementSetup();
  }

  ngOnChanges({ backs, tncData }: SimpleChanges): void {
    if (this.close) {
      this.closeClicked();
      this.close = false;
    }
    if (backs && this.backs > 0) this.backClicked();
    if (tncData) this.agreementSetup();
  }

  /** Reads the dialog's input and shows the agreement at `index`, from its top. */
  agreementSetup(): void {
    this.list = this.navParams.handedOver<Agreement[]>('list') ?? [];
    this.needAccept = !!this.navParams.get('needAccept');
    this.trigger = this.navParams.get('trigger') ?? '';
    this.selected = this.tncData ?? this.list.at(this.index);
    this.initLayoutByAgreement(this.selected);
    if (this.text) this.text.nativeElement.scrollTop = 0;
  }

  initLayoutByAgreement(record: Readable | undefined): void {
    this.isPDF = record?.mime === 'application/pdf';
    this.isBodyText = record?.mime === 'BodyText' || record?.mime === 'text/html';
    if (this.isPDF) {
      const address = safeFrameUrl(record?.url);
      this.PDFurl = this.domSanitizer.bypassSecurityTrustResourceUrl(
        address && `${address}#toolbar=0`,
      );
    }
    if (this.isBodyText) {
      const body = this.localeStringPipe.transform(record, this.context.userLang, 'body');
      this.htmlContent = this.domSanitizer.bypassSecurityTrustHtml(cleanHtml(body));
    }
  }

  /** Accepts the shown agreement; the last acceptance ends the dialog. */
  acceptClicked(): void {
    if (this.leaving) return;
    const shown = this.list.at(this.index);
    if (shown?.frequency === 'session') this.markingSession(shown);
    this.index++;
    if (this.index < this.list.length) this.agreementSetup();
    else this.acceptAll({ action: 'accept', marketing: this.marketing });
  }

  /** Accepts the whole list at once; the first agreement's mark stands for it. */
  acceptClickedGVLSG(): void {
    if (this.leaving) return;
    const first = this.list.at(0);
    if (first?.frequency === 'session') this.markingSession(first);
    if (first?.frequency === 'once') this.markingLocalStorage(first);
    this.acceptAll({ action: 'accept' });
  }

  closeClicked(): void {
    // The dialog may stay open, and its button must accept the agreement that it shows.
    this.index = 0;
    this.agreementSetup();
    if (this.parentComponentData) this.dialogRef?.close();
    else this.dialogService.submitAuxDialog({ action: 'close' });
  }

  /** Shows the agreement before; on the first, the dialog or page is left without an answer. */
  backClicked(): void {
    if (this.leaving) return;
    if (this.index > 0) {
      this.index--;
      this.agreementSetup();
      return;
    }
    this.leaving = true;
    if (this.parentComponentData) this.dialogRef?.close();
    else this.routingService.back();
  }

  /** Adds the agreement's mark to those of this browser session. */
  markingSession(agreement: Agreement): void {
    const { brandId } = this.context;
    const marks = new Set(readMarks('session', brandId)).add(markOf(agreement, this.trigger));
    writeMarks('session', brandId, [...marks]);
  }

  /** Makes the agreement's mark the only one on the device. */
  markingLocalStorage(agreement: Agreement): void {
    writeMarks('local', this.context.brandId, [markOf(agreement, this.trigger)]);
  }

  private acceptAll(result: AgreementDialogResult): void {
    this.leaving = true;
    if (this.parentComponentData) this.dialogRef?.close(result);
    else this.dialogService.submitAuxDialog(result, true);
  }
}
