/*
 * Adds to SettingsHomeBase what this settings page decides itself: whether the contact row is
 * hidden, whether the member may sign out, and where each of the two leads. The options and the
 * mode are read once at creation, while canLogOut is worked out anew at each read.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isAtTable } from '../../../model/order/order-mode';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { customerServiceMail } from '../../customer-service-mail';
import { AboutUsGroupComponent } from '../parts/about-us-group.component';
import { NotificationRowComponent } from '../parts/notification-row.component';
import { SettingsHomeBase } from '../parts/settings-home-base';

interface SettingsOptions {
  hideContactUs?: boolean;
}

/** The settings: notifications, the language, the brand's texts, the way out. */
@Component({
  selector: 'app-settings-home',
  imports: [
    AboutUsGroupComponent,
    ContainerLayoutComponent,
    IconComponent,
    NavBarComponent,
    NotificationRowComponent,
    TranslatePipe,
  ],
  templateUrl: './settings-home.component.html',
  styleUrl: './settings-home.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SettingsHomeComponent extends SettingsHomeBase {
  /**
   * The route's data is spread last and wins over the setting: with the setting true and a route
   * option of false, hideContactUs is false. A route without options changes nothing.
   */
  readonly options: SettingsOptions = {
    hideContactUs: this.settingManager.get('crm.hideContactUs'),
    ...this.route.snapshot.data['options'],
  };
  readonly currentMode = this.navParams.get('mode');

  /**
   * A member who orders at a table, or whose record is marked isWebPos, cannot sign out from here,
   * and a visitor without a member has nothing to leave.
   */
  protected get canLogOut(): boolean {
    const { context } = this;
    const isLeavable = !isAtTable(this.currentMode) && !context.member?.extra?.isWebPos;
    return context.holdsMember() && isLeavable;
  }

  goContactUs(): void {
    // Without a configured target the address is empty, and the mail to customer service takes its
    // place.
    const address = this.settingManager.get('crm.contactUsRedirectTarget', '');
    if (address) this.platformService.openExternalLink(address);
    else location.assign(customerServiceMail());
  }

  logoutClicked(): void {
    const question = this.t.instant('crm.home.side-menu.msg.logout-confirm');
    this.showConfirm(question, '').subscribe(async (answer) => {
      if (answer !== 'confirm') return;
      // Awaited so that the navigation starts after the logout has finished; if the logout
      // rejects, the page stays where it is.
      await this.logout();
      const routing = this.coreRoutingService;
      // In a modal the whole stack is closed; as a page, the app goes home from the current route.
      if (routing.isAux()) routing.navigateCloseAllModal();
      else routing.goHome(routing.getCurrentRoute());
    });
  }
}
