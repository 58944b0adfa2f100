/*
 * Shows the signed-in member's name, number, tier and card, and leads on to the other member
 * pages. The getters read the context anew, so what the refresh started in `ngOnInit` brings can
 * appear without further steps. The greeting and `pages` are settled at creation and do not follow
 * a later hour or setting. `MemberTargets` picks the app's or the browser's address, and the code
 * sheet and the privilege dialog are loaded only on demand.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injector, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { programmeBrand } from '../../../core/context/member/member-record';
import { BasePage } from '../../../ui/base-page';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { MenuActions } from '../../page/menu-actions.service';
import { IconComponent } from '../../pictures/icon.component';
import { UsesPatterns } from '../../styles/patterns/uses-patterns.directive';
import { MemberRefresh } from '../refresh/member-refresh.service';
import { greetingAt } from './greeting';
import { hubTargets, SHARE_POINTS } from './hub-targets';
import { MemberTargets } from './member-target';
import { MembershipHubNavComponent } from './nav/membership-hub-nav.component';
import { MemberProgressBarComponent } from './progress/member-progress-bar.component';
import { TargetPictureComponent } from './target-picture.component';
import { tierByName, tierTitle } from './tiers';

/**
 * Names without a file ending, unlike the logos below, which become paths. A further tier from
 * `tierByName` would need an entry in both tables.
 */
const HATS = { basic: 'rdvohk-member-hat', gold: 'rdvohk-member-hat-gold' };
const LOGOS = { basic: 'rdvohk-logo.png', gold: 'rdvohk-logo-gold.png' };

/**
 * The signed-in member's dashboard. On a desktop it is a band with tabs, which other member pages
 * place above their content; they leave it out on smaller screens.
 */
@Component({
  selector: 'app-membership-hub',
  imports: [
    DateLocalePipe,
    IconComponent,
    MemberProgressBarComponent,
    MembershipHubNavComponent,
    NgTemplateOutlet,
    TargetPictureComponent,
    TranslatePipe,
  ],
  templateUrl: './membership-hub.component.html',
  styleUrl: './membership-hub.component.scss',
  host: { '[class.above]': 'platformService.isDesktop()' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipHubComponent extends BasePage {
  private readonly injector = inject(Injector);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly menuActions = inject(MenuActions);
  protected readonly targets = inject(MemberTargets);

  /** The tab to mark. */
  @Input() activeRoute?: string;

  /** The key of the greeting, for the hour at which the hub opened. */
  readonly welcome_str = greetingAt(new Date().getHours());
  protected readonly pages = hubTargets(this.settingManager.get('crm.enableEstamps'));

  protected get name(): string {
    return this.memberContext.member?.name ?? '';
  }

  /**
   * The first id that is neither empty nor zero wins, and the member's own `id` comes last. With
   * an `id` of 101 and a membership whose member has the `id` 7, and no `backendId` in either, the
   * result is '7'.
   */
  protected get memberNumber(): string {
    const { member, membership } = this.memberContext;
    const ids = [member?.backendId, membership?.member?.backendId, membership?.member?.id];
    return String([...ids, member?.id].find((id) => !!id) ?? '');
  }

  /**
   * The membership inside the member record, not `memberContext.membership`, which `memberNumber`
   * reads. Tier, logo and hat all depend on this one.
   */
  protected get card() {
    return this.memberContext.member?.membership;
  }

  protected get tier() {
    return tierByName(this.card?.memberTierPolicy?.name);
  }

  protected get tierTitle(): string | undefined {
    return tierTitle(this.tier, this.context.userLang);
  }

  /**
   * 'Gold Card' gives `assets/images/rdvohk/rdvohk-logo-gold.png`. A name that matches no tier
   * gives undefined, not a path to a missing picture.
   */
  protected get logo(): string | undefined {
    return this.tier && `assets/images/rdvohk/${LOGOS[this.tier]}`;
  }

  protected get hat(): string | undefined {
    return this.tier && HATS[this.tier];
  }

  /** The refresh timer of other pages is not for this one. */
  override ngOnInit(): void {
    // `super.ngOnInit()` is left out for that reason, so whatever else `BasePage` does there does
    // not happen here either.
    const { groupId } = this.context;
    this.memberRefresh.refreshInBackground({
      brandId: programmeBrand(this.context),
      groupId,
      fetchAllSc: false,
    });
  }

  /**
   * The injector is handed over because `inject` no longer works after an `await`. If the fetch
   * yields nothing, no sheet opens.
   */
  async goMemberQR(): Promise<void> {
    const code = await fetchOnTap(this.injector, () => import('./code/show-member-qr-code'));
    code?.showMemberQrCode(this.injector);
  }

  goSharePoints(): void {
    this.targets.open(SHARE_POINTS);
  }

  /**
   * Imported on demand, which keeps the dialog out of the hub's own bundle.
   */
  async showTooltip(): Promise<void> {
    const { ReviseedPrivilegeComponent } = await import('../slides/reviseed-privilege.component');
    this.dialogService.openComponent(ReviseedPrivilegeComponent);
  }

  logoutClicked(): void {
    this.menuActions.askToSignOut();
  }
}
