import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SAMPLE_DIALOG_ROUTES } from '../shared/gallery/sample-dialog.component';

/** Pages for developers: so far the gallery's three dialogs. */
@NgModule({ imports: [RouterModule.forChild(SAMPLE_DIALOG_ROUTES)] })
export class TestModule {}
