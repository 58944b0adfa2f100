import { NgModule } from '@angular/core';

/** The router of the member area. It has no pages yet. */
@NgModule()
export class CrmModule {}
