import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { registerDirectoryDialogs } from './directory-dialog.service';

/** The parent of every directory page. It shares its selector with the root: keep them apart. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styleUrl: '../../shared/page/layout/outlet-host.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryRootComponent {
  constructor() {
    registerDirectoryDialogs(inject(DialogService));
    inject(MemberContextManager).checkDeviceLogin();
  }
}
