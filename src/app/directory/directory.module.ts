import { NgModule } from '@angular/core';

/** The store directory and the choice of mode. It has no pages yet. */
@NgModule()
export class DirectoryModule {}
