import { NgModule } from '@angular/core';

/** Sign-in and registration. It has no pages yet. */
@NgModule()
export class AuthModule {}
