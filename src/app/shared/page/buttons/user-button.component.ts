import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnDestroy,
  type OnInit,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { SwitchKey } from '../../../core/context/setting-key';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { LazyService } from '../../../platform/container/lazy.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { IconComponent } from '../../pictures/icon.component';
import { DropdownComponent } from './dropdown.component';

interface MenuEntry {
  title: string;
  open: () => void;
  /** A setting that must be on. */
  setting?: SwitchKey;
  /** Also offered at the in-store point of sale. */
  atWebPos?: boolean;
}

/** Sign-in for a guest; for a member a greeting with the menu of the member area. */
@Component({
  selector: 'app-user-button',
  imports: [DropdownComponent, IconComponent, TranslatePipe],
  templateUrl: './user-button.component.html',
  styleUrls: ['./bar-button.scss', './user-button.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UserButtonComponent implements OnInit, OnDestroy {
  readonly t = inject(TranslateService);
  readonly ss = inject(SubscribeService);
  readonly context = this.ss;
  readonly routingService = inject(RoutingService);
  readonly lazyService = inject(LazyService);
  readonly settingManager = inject(SettingManager);
  readonly platformService = inject(PlatformService);
  readonly memberContextManger = inject(MemberContextManager);
  readonly dialogService = inject(DialogService);
  readonly deepLinkService = inject(DeepLinkService);

  showDropdown = false;
  /** Whether the menu offers the member area's pages. */
  showCrmHome = true;
  /** Whether the member is a session of the in-store point of sale. */
  isWebPos = false;
  /** The page from which sign-in is opened. */
  resource = '';
  memberSubs$?: Subscription;

  private readonly allEntries: MenuEntry[] = [
    { title: 'ux.nav-bar.coupons', open: () => this.goCoupons() },
    { title: 'ux.nav-bar.eStamps', open: () => this.goEstamps(), setting: 'crm.enableEstamps' },
    { title: 'ux.nav-bar.point-history', open: () => this.goPointHistory() },
    { title: 'ux.nav-bar.inbox', open: () => this.goInbox() },
    { title: 'ux.nav-bar.referral', open: () => this.goReferral() },
    { title: 'ux.nav-bar.my-orders', open: () => this.goMyOrders(), atWebPos: true },
    {
      title: 'ux.nav-bar.personal-information',
      open: () => this.goPersonalInformation(),
      atWebPos: true,
    },
    { title: 'ux.nav-bar.addresses', open: () => this.goAddress() },
    { title: 'ux.nav-bar.payment', open: () => this.goPayment() },
  ];

  get userDisplayName(): string {
    const { member } = this.context;
    return member?.extra?.isWebPos ? 'WebPOS' : (member?.name ?? '');
  }

  protected get entries(): MenuEntry[] {
    if (!this.showCrmHome) return [];
    return this.allEntries.filter(({ setting, atWebPos }) =>
      this.isWebPos ? atWebPos : !setting || this.settingManager.get(setting),
    );
  }

  ngOnInit(): void {
    this.showCrmHome = !this.settingManager.get('hideNavCrmHome');
    this.memberSubs$ = this.ss
      .getObservable('member')
      .subscribe((member) => (this.isWebPos = member?.extra?.isWebPos === true));
    this.resource = this.getLastPath();
  }

  ngOnDestroy(): void {
    this.memberSubs$?.unsubscribe();
  }

  isLoggedIn(): boolean {
    const { member } = this.context;
    return !!member && (!member.guest || !!member.extra?.isWebPos);
  }

  /** The last segment of the window's path. */
  getLastPath(): string {
    return location.pathname.split('/').at(-1) ?? '';
  }

  loginClicked(): void {
    if (this.resource) this.deepLinkService.loginResource = this.resource;
    this.goLogin();
  }

  goLogin(): void {
    this.routingService.navigateModal(groupSignIn(this.context));
  }

  selectClicked(): void {
    this.showDropdown = !this.showDropdown;
  }

  dismissClicked(): void {
    this.showDropdown = false;
  }

  goCoupons(): void {
    this.openMemberPage('reward');
  }

  goEstamps(): void {
    this.openMemberPage('estamps');
  }

  goPointHistory(): void {
    this.openMemberPage('membership/transaction-history');
  }

  goInbox(): void {
    this.openMemberPage('inbox');
  }

  goReferral(): void {
    this.openMemberPage('membership/referral', { asDialog: true });
  }

  goMyOrders(): void {
    this.openMemberPage('membership/reorder');
  }

  goPersonalInformation(): void {
    this.openMemberPage('membership/profile');
  }

  goAddress(): void {
    this.openMemberPage('membership/address');
  }

  goPayment(): void {
    this.openMemberPage('membership/paymentMethods');
  }

  logoutClicked(): void {
    // Where ordering needs a member, signing out ends the order too, and the question says so.
    const endsOrder =
      this.settingManager.get('mandatoryLogin') === true && location.href.includes('/order/');
    const answered = endsOrder
      ? (this.lazyService.getService('DialogService') ?? this.dialogService).showConfirm(
          this.t.instant('ux.nav-bar.logout'),
          this.t.instant('ux.nav-bar.logout-message'),
        )
      : this.dialogService.showConfirm(this.t.instant('crm.home.side-menu.msg.logout-confirm'), '');
    answered.subscribe((answer) => {
      if (answer === 'confirm') void this.processLogout();
    });
  }

  /** Signs out, whatever the back end answers, and leads to the member area's home. */
  async processLogout(): Promise<void> {
    this.showDropdown = false;
    await this.memberContextManger.signOut();
    this.routingService.navigate(`/crm/brand/${this.context.brandId}/home`);
  }

  /** A mini program has one account page in place of them all. */
  private openMemberPage(page: string, { asDialog = false } = {}): void {
    this.showDropdown = false;
    const { brandId } = this.context;
    const path = `crm/brand/${brandId}/${page}`;
    if (this.platformService.isAliApp())
      this.routingService.navigate(`/miniapp/account-info/brand/${brandId}`);
    else if (asDialog) this.routingService.navigateModal(path, {}, { queryParams: { back: true } });
    else this.routingService.navigate(`/${path}`);
  }
}
