/*
 * Lays out the member's home in two ways, chosen by the platform service while drawing. On a
 * desktop the hub sits in the header and the banners fill the main part; elsewhere the hub itself
 * is the main part and the banners are not created at all. The navigation bar follows the same
 * choice: a desktop gets the user entry, and a way back only if there is somewhere to go, while
 * other screens get the way back regardless and a button for the inbox.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BACK, MemberTargets, to } from '../../../shared/member/hub/member-target';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { HubBannersComponent } from './hub-banners.component';

/** The member's home: the hub and, on a desktop, the brand's banners below its band. */
@Component({
  selector: 'app-membership-hub-page',
  imports: [
    ContainerLayoutComponent,
    HubBannersComponent,
    IconComponent,
    MembershipHubComponent,
    NavBarComponent,
    TranslatePipe,
  ],
  template: `
    @let isDesktop = platformService.isDesktop();
    <app-container-layout>
      <app-nav-bar
        nav
        language
        [title]="'crm.membership.membership-hub-page.membership-hub' | translate"
        [back]="!isDesktop || canBack()"
        [menu]="hasMenu()"
        [user]="isDesktop"
      >
        @if (!isDesktop) {
          <button
            right
            type="button"
            class="icon-button narrow"
            [attr.aria-label]="'crm.membership.membership-hub-page.inbox' | translate"
            (click)="goInbox()"
          >
            <app-icon name="mail" source="mat" size="22" />
          </button>
        }
      </app-nav-bar>
      @if (isDesktop) {
        <app-membership-hub header activeRoute="home" />
      }
      @if (isDesktop) {
        <main center><app-hub-banners /></main>
      } @else {
        <main center class="page-body"><app-membership-hub activeRoute="home" /></main>
      }
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipHubPageComponent extends BasePage {
  /**
   * Takes a pair of targets, so this page need not ask where it runs before it opens one.
   */
  private readonly targets = inject(MemberTargets);

  /**
   * Reached from the mail button, which a desktop does not draw. The app and the browser have
   * different paths to the inbox, and BACK goes with the browser's alone.
   */
  protected goInbox(): void {
    this.targets.open({ app: to('app/inbox/brand/@'), browser: to('crm/brand/@/inbox', BACK) });
  }
}
