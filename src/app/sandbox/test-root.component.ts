/*
 * Shows the routed page in its outlet and dismisses the pre-loader on construction, when inject()
 * is allowed and before the outlet has rendered anything.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { DialogService } from '../ui/dialogs/dialog.service';

/** Holds the test pages. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TestRootComponent {
  constructor() {
    inject(DialogService).dismissPreLoader();
  }
}
