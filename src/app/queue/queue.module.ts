import { NgModule } from '@angular/core';

/** Queueing for a table. It has no pages yet. */
@NgModule()
export class QueueModule {}
