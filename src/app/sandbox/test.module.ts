import { NgModule } from '@angular/core';

/** Pages for developers. It has none yet. */
@NgModule()
export class TestModule {}
