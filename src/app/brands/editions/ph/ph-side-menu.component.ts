/*
 * Lists the menu items as plain buttons and passes each click to the inherited menuItemClicked.
 * Signing out and following an item are both left to the shared menuActions; this class only sets
 * their options.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { SideMenuBase } from '../../../shared/side-menu/side-menu-base';

/** The side menu of the group in the Philippines: titles alone, between two bars. */
@Component({
  selector: 'app-side-menu',
  imports: [TranslatePipe],
  template: `
    <i></i>
    @for (item of menuItems; track item) {
      <button type="button" (click)="menuItemClicked(item)">
        {{ item.title ?? '' | translate }}
      </button>
    }
    <i></i>
  `,
  styleUrl: './ph-side-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhSideMenuComponent extends SideMenuBase {
  logoutClicked(): void {
    this.menuActions.askToSignOut(false);
  }

  /**
   * The item and its address pass through unchanged; tellsSignOut is off for every item.
   */
  protected follow(item: NavItem, address: string): void {
    this.menuActions.follow(item, address, { tellsSignOut: false });
  }
}
