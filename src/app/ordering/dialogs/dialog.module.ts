import { NgModule } from '@angular/core';

/** The dialogs in which an item is configured. */
@NgModule()
export class DialogModule {}
