import { NgModule } from '@angular/core';

/** The landing pages of groups, food courts and stores. It has no pages yet. */
@NgModule()
export class HomeModule {}
