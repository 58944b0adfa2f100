import { Directive, inject } from '@angular/core';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../platform/navigation/menus/navigation-menu.service';
import { BaseComponent } from '../../ui/base.component';
import { MenuActions } from '../page/menu-actions.service';

/** The base of the side menus with configured entries. The lists stay as they are while one is open. */
@Directive()
export abstract class SideMenuBase extends BaseComponent {
  protected readonly navigationMenuService = inject(NavigationMenuService);
  protected readonly menuActions = inject(MenuActions);

  menuItems = this.shown(this.navigationMenuService.getSideMenuItems(this.channel));
  /** The position of the open group; -1 for none. */
  expandedItem = -1;

  hasLogined(): boolean {
    return this.menuActions.hasLogined();
  }

  /** Any list of children makes a group, which never leads anywhere. A child has the position -1. */
  menuItemClicked(item: NavItem, index = -1): void {
    if (item.children) {
      this.expandedItem = index === this.expandedItem ? -1 : index;
      return;
    }
    // The page below keeps mode and table in its address; the drawer has them in its query.
    const address = location.href;
    this.leave(() => this.follow(item, address));
  }

  protected abstract follow(item: NavItem, address: string): void;

  /** Takes the drawer out of the history, and goes on from the page. */
  protected leave(then?: () => void): void {
    this.routingService.navigateCloseAllModal({ actionAfterClosed: then });
  }

  protected shown(items: NavItem[]): NavItem[] {
    return items.filter((item) =>
      this.navigationMenuService.shouldDisplay(item, this.hasLogined(), location.href),
    );
  }

  protected get channel(): string | null {
    return this.platformService.getChannel();
  }
}
