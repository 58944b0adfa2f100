import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { injectLater } from '../../core/inject-later';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../platform/navigation/menus/navigation-menu.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { TargetService } from '../../platform/navigation/targets/target.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { ChatService } from '../chat/chat.service';

interface FollowOptions {
  /** After a sign-out the guest is told that it worked. */
  tellsSignOut?: boolean;
  /** True for an address that somebody else has taken over. */
  isTaken?: (url: string) => boolean;
}

/** What an entry of a menu does, in the header of a desktop and in the side menus. */
@Injectable({ providedIn: 'root' })
export class MenuActions {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly members = injectLater(MemberContextManager);
  private readonly chatService = inject(ChatService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  private readonly navigationMenuService = inject(NavigationMenuService);

  /** Whether a member is signed in, and not just a guest. */
  hasLogined(): boolean {
    return this.memberContext.holdsMember();
  }

  /** Follows an entry without children. `address` is where the guest has tapped it. */
  follow(item: NavItem, address: string, { tellsSignOut = true, isTaken }: FollowOptions = {}) {
    if (this.navigationMenuService.isRequireLogin(item, this.hasLogined())) {
      return this.routingService.goLogin();
    }
    const url = this.navigationMenuService.getUrl(item);
    const { back, state } = item;
    if (url === '#logout') this.askToSignOut(tellsSignOut);
    else if (url === '#chatbot') this.chatService.open();
    else if (url && !isTaken?.(url)) this.targets.navigateByUrl(url, address, { back, state });
  }

  askToSignOut(tells = true): void {
    const question = this.t.instant('crm.home.side-menu.msg.logout-confirm');
    this.dialogService.showConfirm(question, '').subscribe(async (answer) => {
      if (answer !== 'confirm') return;
      await this.members().signOut();
      this.routingService.navigate(`app/home/brand/${this.context.brandId}`);
      if (!tells) return;
      const done = this.t.instant('crm.membership.membership-hub-page.logout-successful');
      this.dialogService.showAlert(done, '');
    });
  }
}
