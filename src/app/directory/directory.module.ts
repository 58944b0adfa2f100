import { inject, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DirectoryService } from '../engine/directory/directory.service';
import { LazyService } from '../platform/container/lazy.service';
import { DialogService } from '../ui/dialogs/dialog.service';
import { DIRECTORY_ROUTES } from './directory.routes';
import { DirectoryDialogService } from './frame/directory-dialog.service';

/** The pages that open over the one on show: store, mode and time, scanner, texts to read. */
@NgModule({
  imports: [RouterModule.forChild(DIRECTORY_ROUTES)],
  providers: [{ provide: DialogService, useClass: DirectoryDialogService }],
})
export class DirectoryModule {
  constructor() {
    inject(LazyService).setService('DirectoryService', inject(DirectoryService));
  }
}
