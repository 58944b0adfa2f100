/*
 * Joins several shared modules, the dialog module and the QR code component into one import.
 */
import { NgModule } from '@angular/core';
import { MatDialogModule } from '@angular/material/dialog';
import { QrCodeComponent } from '../qr/qr-code.component';
import { ComponentsModule } from './components.module';
import { CoreUiModule } from './core-ui.module';
import { CrmSharedModule } from './crm-shared.module';
import { SharedModule } from './shared.module';

/**
 * ThrottleClickDirective arrives through both CrmSharedModule and SharedModule; Angular applies it
 * once per element all the same.
 */
const PARTS = [
  ComponentsModule,
  CoreUiModule,
  CrmSharedModule,
  MatDialogModule,
  QrCodeComponent,
  SharedModule,
];

/** Everything shared that a member page may place, in one import. */
@NgModule({ imports: PARTS, exports: PARTS })
export class CrmCommonModule {}
