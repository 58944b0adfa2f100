import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** The parent of every dialog route. It shares its selector with the root: keep them out of one template. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styleUrl: '../../../shared/page/layout/outlet-host.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogHostComponent {}
