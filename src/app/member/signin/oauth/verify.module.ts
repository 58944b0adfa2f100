import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VerifyPageComponent } from './verify-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: VerifyPageComponent }])] })
export class VerifyModule {}
