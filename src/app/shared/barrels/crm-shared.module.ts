/*
 * Bundles dialogs, pipes, a button and a click directive for templates, and provides Angular's
 * CurrencyPipe beside them. The template parts go through one list that is both imported and
 * exported.
 */
import { CurrencyPipe } from '@angular/common';
import { NgModule } from '@angular/core';
import { SpinnerDialogComponent } from '../../ui/dialogs/spinner-dialog.component';
import { ThrottleClickDirective } from '../directives/throttle-click.directive';
import { CrmAlertDialogComponent } from '../member/dialogs/crm-alert-dialog.component';
import { CrmConfirmDialogComponent } from '../member/dialogs/crm-confirm-dialog.component';
import { CrmModeSelectorComponent } from '../member/dialogs/crm-mode-selector.component';
import { BreakSentencePipe } from '../member/pipes/break-sentence.pipe';
import { SafePipe } from '../member/pipes/safe.pipe';
import { TessalyCurrencyPipe } from '../member/pipes/tessaly-currency.pipe';
import { TrustHtmlPipe } from '../member/pipes/trust-html.pipe';
import { BackButtonComponent } from '../page/buttons/back-button.component';

/**
 * CurrencyPipe is missing here on purpose of its role: it is provided for classes that inject it,
 * so a template that writes `| currency` has to get the pipe from another import.
 */
const PARTS = [
  BackButtonComponent,
  BreakSentencePipe,
  CrmAlertDialogComponent,
  CrmConfirmDialogComponent,
  CrmModeSelectorComponent,
  SafePipe,
  SpinnerDialogComponent,
  TessalyCurrencyPipe,
  ThrottleClickDirective,
  TrustHtmlPipe,
];

/** The small parts of the member pages in one import. */
@NgModule({ imports: PARTS, exports: PARTS, providers: [CurrencyPipe] })
export class CrmSharedModule {}
