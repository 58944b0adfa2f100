import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';
import { SIDE_MENU_PARTS, SideMenuComponent } from '../../../shared/side-menu/side-menu.component';
import { ScannedLinks } from './scanned-links';

/** The side menu of Rondivo, which also follows the codes of its tables and queues. */
@Component({
  selector: 'app-side-menu',
  imports: SIDE_MENU_PARTS,
  templateUrl: '../../../shared/side-menu/side-menu.component.html',
  styleUrl: '../../../shared/side-menu/side-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkSideMenuComponent extends SideMenuComponent {
  private readonly scannedLinks = inject(ScannedLinks);
  private readonly hasEstamps = inject(SettingManager).get('crm.enableEstamps');

  override menuItems = this.shown(this.navigationMenuService.getSideMenuItems(this.channel)).filter(
    ({ match }) => match !== 'estamps' || this.hasEstamps,
  );
  /** Not listed: without any, the menu has no way to sign out. */
  readonly stickyMenuItems = this.shown(
    this.navigationMenuService.getSideMenuStickyItems(this.channel),
  );

  protected override get showsProfile(): boolean {
    return true;
  }

  protected override get offersSignOut(): boolean {
    return this.hasLogined() && !!this.stickyMenuItems.length;
  }

  override scanCode(): void {
    this.openScanner((text) => this.scannedLinks.processQRContent(text));
  }
}
