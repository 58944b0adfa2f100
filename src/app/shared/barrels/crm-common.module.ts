import { NgModule } from '@angular/core';
import { MatDialogModule } from '@angular/material/dialog';
import { CoreUiModule } from './core-ui.module';
import { SharedModule } from './shared.module';
import { ComponentsModule } from './components.module';
import { QrCodeComponent } from '../qr/qr-code.component';
import { CrmSharedModule } from './crm-shared.module';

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
