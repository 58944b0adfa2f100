/*
 * Re-exports a set of shared modules together with Angular's common directives and Material's
 * buttons.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { ComponentsModule } from './components.module';
import { CoreUiModule } from './core-ui.module';
import { SharedModule } from './shared.module';

/**
 * CommonModule and TranslatePipe also come through CoreUiModule; the repetition has no further
 * effect.
 */
const PARTS = [
  CommonModule,
  ComponentsModule,
  CoreUiModule,
  MatButtonModule,
  SharedModule,
  TranslatePipe,
];

/** What most sign-in and test pages place, in one import. */
@NgModule({ imports: PARTS, exports: PARTS })
export class LoginSharedModule {}
