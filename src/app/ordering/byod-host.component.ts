import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { MemberContextManager } from '../core/context/member/member-context-manager';
import { MenuManager } from '../engine/menu/menu-manager';

/** Holds the ordering pages. */
@Component({
  selector: 'app-byod-host',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodHostComponent {
  constructor() {
    MenuManager.device = 'byod';
    // Once it exists, it signs the device in as a guest whenever a session ends.
    inject(MemberContextManager);
  }
}
