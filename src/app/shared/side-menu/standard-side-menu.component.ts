/*
 * Shows the main entries with their groups and, if there are any, a second block of sticky
 * entries. Taps in both blocks reach `menuItemClicked` of the base, which closes the drawer and
 * then calls `follow` here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { SideMenuBase } from './side-menu-base';
import { SideMenuEntriesComponent } from './side-menu-entries.component';

/** The side menu of the app's pages. */
@Component({
  selector: 'app-side-menu',
  imports: [SideMenuEntriesComponent],
  template: `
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
  styleUrl: './standard-side-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardSideMenuComponent extends SideMenuBase {
  readonly stickyMenuItems = this.shown(
    this.navigationMenuService.getSideMenuStickyItems(this.channel),
  );

  logoutClicked(): void {
    this.menuActions.askToSignOut(false);
  }

  protected follow(item: NavItem, address: string): void {
    // Compared as a whole: for brand 5 only `/app/directory/brand/5` matches, not the same address
    // with a query. `isTaken` asks about the SDK browser only after such a match.
    const directory = `/app/directory/brand/${this.context.brandId ?? ''}`;
    // Inside a host app, ordering may belong into its own browser.
    const isTaken = (url: string) =>
      url === directory && this.routingService.canOpenSdkBrowser({ toBrandDirectory: true });
    this.menuActions.follow(item, address, { tellsSignOut: false, isTaken });
  }
}
