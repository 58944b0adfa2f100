import { NgModule } from '@angular/core';

/** The menu page. */
@NgModule()
export class ByodModule {}
