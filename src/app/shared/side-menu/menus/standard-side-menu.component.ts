import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SubBarComponent } from '../../page/sub-bar/sub-bar.component';
import { SideMenuBase } from '../side-menu-base';
import { SideMenuEntriesComponent } from '../side-menu-entries.component';

/** The side menu of the app's pages. */
@Component({
  selector: 'app-side-menu',
  imports: [LocaleStringPipe, SideMenuEntriesComponent, SubBarComponent],
  templateUrl: './standard-side-menu.component.html',
  styleUrl: './standard-side-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardSideMenuComponent extends SideMenuBase {
  /** The brand's own picture above the entries, with a way to close the menu. */
  protected readonly mark: string = '';
  readonly stickyMenuItems = this.shown(
    this.navigationMenuService.getSideMenuStickyItems(this.channel),
  );

  logoutClicked(): void {
    this.menuActions.askToSignOut(false);
  }

  protected follow(item: NavItem, address: string): void {
    const directory = `/app/directory/brand/${this.context.brandId ?? ''}`;
    // Inside a host app, ordering may belong into its own browser.
    const isTaken = (url: string) =>
      url === directory && this.routingService.canOpenSdkBrowser({ toBrandDirectory: true });
    this.menuActions.follow(item, address, { tellsSignOut: false, isTaken });
  }
}
