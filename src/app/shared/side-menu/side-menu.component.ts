/*
 * Adds a profile link, a scanner and social pages to the entries that the base filters and
 * unfolds. Entries and the profile go through `leave`, which takes the drawer out of the history
 * first and navigates from its callback. The scanner and the social pages are opened without that
 * step. Profile and scanner have one way for the app and another for a browser.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../core/context/member/member-context';
import { isAtTable } from '../../model/order/order-mode';
import { CameraService } from '../../platform/device/camera/camera.service';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { DELAYS } from '../../util/delays';
import { DialogNameDirective } from '../directives/dialog-name.directive';
import { isRewardsEntry } from '../page/nav-bar/nav-bar-rules';
import { IconComponent } from '../pictures/icon.component';
import { ImgComponent } from '../pictures/img.component';
import { SideMenuBase } from './side-menu-base';
import { SideMenuEntriesComponent } from './side-menu-entries.component';

/**
 * Without `children` an item counts as a plain entry, so `menuItemClicked` passes it to `follow`
 * and unfolds nothing.
 */
const LOGIN: NavItem = { route: '#login' };
const LOGOUT: NavItem = { route: '#logout' };

/** What `side-menu.component.html` shows. */
export const SIDE_MENU_PARTS = [
  DialogNameDirective,
  IconComponent,
  ImgComponent,
  SideMenuEntriesComponent,
  TranslatePipe,
];

/** The side menu of every page outside the app's own: greeting, entries, scanner and social pages. */
@Component({
  selector: 'app-side-menu',
  imports: SIDE_MENU_PARTS,
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenuComponent extends SideMenuBase {
  protected readonly memberContext = inject(MemberContext);
  private readonly cameraService = inject(CameraService);

  protected readonly loginMenu = LOGIN;
  protected readonly logoutMenu = LOGOUT;
  protected readonly socialPages = [
    { kind: 'youtube', name: 'YouTube' },
    { kind: 'facebook', name: 'Facebook' },
    { kind: 'instagram', name: 'Instagram' },
  ] as const;
  /**
   * Read once at creation; `showsProfile` and `offersSignOut` both rest on it.
   */
  readonly currentMode = this.navParams.get('mode');

  constructor() {
    super();
    // The base has filled `menuItems` by now, as its field initializers run within `super()`. With
    // no member or no `extra` the list stays whole.
    if (this.context.member?.extra?.isWebPos) {
      this.menuItems = this.menuItems.filter((item) => !isRewardsEntry(item));
    }
  }

  protected get showsProfile(): boolean {
    return !isAtTable(this.currentMode);
  }

  /**
   * Takes the profile's place at a table: a signed-in member sees one or the other, and a guest is
   * never offered to sign out.
   */
  protected get offersSignOut(): boolean {
    return this.hasLogined() && !this.showsProfile;
  }

  closeSidemenu(): void {
    this.leave();
  }

  goPreviewProfile(): void {
    const { brandId = '' } = this.context;
    const isApp = this.platformService.isApp();
    const path = isApp
      ? `app/membership/brand/${brandId}/membershiphub`
      : `/crm/brand/${brandId}/membership/membershiphub`;
    const go = () => this.routingService.navigate(path);
    // The app waits `DELAYS.profileAfterMenu` after the drawer has closed; a browser goes on at
    // once.
    this.leave(() => (isApp ? setTimeout(go, DELAYS.profileAfterMenu) : go()));
  }

  scanCode(): void {
    if (!this.platformService.isSDK() && !this.platformService.isApp()) {
      this.dialogService.openAux<{ result?: string }>(
        'directory/qr-code-scanner',
        {},
        {},
        (answer) => {
          if (/^https?:\/\//.test(answer?.result ?? '')) location.assign(answer!.result!);
        },
      );
      return;
    }
    // Scanned text comes from anywhere, and is shown letter by letter.
    this.openScanner((text) =>
      this.dialogService.showAlert('', text, null, false, false, { plainText: true }),
    );
  }

  /** The menu has gone by the time that the scanner has read something. */
  protected openScanner(take: (text: string) => void): void {
    // Set before the navigation, so that the handler is in place when the scanner opens. An empty
    // reading is dropped.
    this.cameraService.sourceHandler = (text) => {
      if (text) take(text);
    };
    this.routingService.navigate(`app/qr-scanner/brand/${this.context.brandId ?? ''}`, {
      queryParams: { back: true },
    });
  }

  goSocialMedia(kind: 'youtube' | 'facebook' | 'instagram'): void {
    this.routingService.openExternalUrl(BUILD_SETTINGS.footerDirectory.links[kind]);
  }

  /**
   * Runs once the drawer is gone, so `address` is the one that `menuItemClicked` noted beforehand,
   * not the current one.
   */
  protected follow(item: NavItem, address: string): void {
    this.menuActions.follow(item, address);
  }
}
