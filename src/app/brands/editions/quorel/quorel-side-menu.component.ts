import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { SideMenuEntriesComponent } from '../../../shared/side-menu/side-menu-entries.component';
import { StandardSideMenuComponent } from '../../../shared/side-menu/standard-side-menu.component';

/** The side menu of Quorel: the usual one, with a way to close it and the brand's mark above. */
@Component({
  selector: 'app-side-menu',
  imports: [SideMenuEntriesComponent, SubBarComponent],
  template: `
    <app-sub-bar [back]="false" />
    <img class="mark" src="assets/images/quorel-zero-side-logo.png" alt="Quorel" />
    <app-side-menu-entries
      [items]="menuItems"
      [expanded]="expandedItem"
      (chosen)="menuItemClicked($event.item, $event.index)"
    />
    @if (stickyMenuItems.length) {
      <app-side-menu-entries
        class="sticky"
        [items]="stickyMenuItems"
        (chosen)="menuItemClicked($event.item)"
      />
    }
  `,
  styleUrls: [
    '../../../shared/side-menu/standard-side-menu.component.scss',
    './quorel-side-menu.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuorelSideMenuComponent extends StandardSideMenuComponent {}
