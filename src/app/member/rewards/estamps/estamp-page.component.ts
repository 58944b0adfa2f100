/*
 * Loads the member's e-stamp campaign and lets gifts be taken, given back and shown as a code.
 * `ngOnInit` ties the loading to a delay after opening, to `shareSuccess`, to a change of member
 * and to a change of language. They all end in `fetchEstamps`, whose answer `takeCampaign` stores
 * for the views. Taking and giving back share `askToMove`, which asks, sends through `MoveOnce`,
 * loads again and switches the view. Failures of loads and moves meet in `tellFailure`, where a
 * 401 ends the session.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize, tap, timer } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { memberChanges } from '../../../core/context/member/member-changes';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { MemberTargets } from '../../../shared/member/hub/member-target';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { type PageTab, PageTabsComponent } from '../../../shared/page/tabs/page-tabs.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';
import { readFailure } from '../../../ui/failure';
import { DELAYS } from '../../../util/delays';
import { globalContext } from '../../../util/tessaly';
import { MoveOnce } from '../common/redeem/move-once';
import { TermsPanelComponent } from '../common/terms-panel.component';
import { ESTAMP_TARGETS } from './estamp-targets';
import {
  type EstampCampaign,
  type EstampGift,
  Estamps,
  type RedeemedGift,
} from './estamps.service';
import { RedeemedGiftsComponent } from './redeemed-gifts.component';

/** The campaign, its gifts, or what the member has taken of them. */
type View = 'actived' | 'redeemable' | 'expired';

/**
 * 'expired' is a view without a tab here; `redeemByEstamps` leads to it once a gift has been
 * taken.
 */
const TABS: PageTab<View>[] = [
  { key: 'actived', text: 'crm.estamp.estamp-detail-tab' },
  { key: 'redeemable', text: 'crm.estamp.estamp-reward-tab' },
];

/** The member’s e-stamps, and the campaign in which they are collected. */
@Component({
  selector: 'app-estamp-page',
  imports: [
    ContainerLayoutComponent,
    IconComponent,
    ImgComponent,
    LoadFailedComponent,
    MembershipHubComponent,
    NavBarComponent,
    NgTemplateOutlet,
    PageTabsComponent,
    RedeemedGiftsComponent,
    TermsPanelComponent,
    TranslatePipe,
  ],
  templateUrl: './estamp-page.component.html',
  styleUrl: './estamp-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EstampPageComponent extends CrmBasePage {
  private readonly injector = inject(Injector);
  private readonly estamps = inject(Estamps);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly moveOnce = inject(MoveOnce);
  protected readonly targets = inject(MemberTargets);
  /**
   * Each operator is made once and kept, because it has to know the earlier request to let a later
   * one replace it. Campaign and member have one each, so a member refresh does not cut off a
   * running campaign load.
   */
  private readonly latestCampaign = latestOnly();
  private readonly latestMember = latestOnly();

  protected readonly TABS = TABS;
  protected readonly leadsTo = ESTAMP_TARGETS;
  protected readonly canShare = this.settingManager.get('crm.enableShareEstamps');
  protected estampsData?: EstampCampaign;
  protected redeemedGifts: RedeemedGift[] = [];
  filterValue: View = 'actived';
  isLoading = false;
  /** The campaign did not arrive. The page loads twice as it opens, and tells of it once. */
  protected failed = false;

  /**
   * `destroyRef` is passed to each `takeUntilDestroyed` because this hook runs outside an
   * injection context, where the operator could not find it by itself. A `shareSuccess` that
   * arrives during a load is dropped, whereas the other triggers start a new load even then.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    timer(DELAYS.estampMember)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.waitForMembership());
    // It hands over its last value at once, which is the first load.
    this.context
      .listen('shareSuccess')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => !this.isLoading && this.fetchEstamps());
    // Somebody signs in above the page, which may still show what the last member had.
    memberChanges(this.context)
      .pipe(
        filter(() => this.context.isMember()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        // Emptied before the request goes out. A failed load leaves `estampsData` untouched, so
        // without this the last member's balance would stay on view after an error as well.
        this.takeCampaign(undefined);
        this.fetchEstamps();
      });
    // Takes the way through the membership check, so for a membership that is not active a new
    // language loads nothing.
    this.t.onLangChange
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.waitForMembership());
  }

  protected setFilter(view: View): void {
    this.filterValue = view;
  }

  protected async enlargeImage({ name, imageUrl }: EstampGift): Promise<void> {
    // Two waits: the outer import brings the ordering code, then its loader brings the dialog. The
    // dialog's own options are spread first, so the gift's name is sure to be its label.
    const dialog = await (await import('../../../ordering')).loadEnlargedPicture();
    const data = { item: undefined, itemUrl: imageUrl, constrain: 'contain' };
    this.dialogService.openComponent(dialog, data, { ...dialog.options, ariaLabel: name });
  }

  redeemByEstamps({ giftId, cost, name }: EstampGift): void {
    const question = this.t.instant('crm.estamp.estamp-confirm-to-redeem', {
      cost,
      giftName: name,
    });
    // The cost shown in the question is also the `eStampQty` that is sent: a gift for 10 asks
    // about 10 and sends 10.
    this.askToMove(question, 'redeem', { giftId, eStampQty: cost }, 'expired');
  }

  /**
   * The gift is named by its `giftCode`, not its `giftId`, since the same gift may have been taken
   * more than once. The cost in the question is the one `withGiftCost` has filled in; it is not
   * sent.
   */
  reverseToEstamps({ giftCode, cost: giftCost }: RedeemedGift): void {
    const question = this.t.instant('crm.estamp.estamp-confirm-to-reverse', { giftCost });
    this.askToMove(question, 'reverse', { giftCode }, 'redeemable');
  }

  async showQrCode(gift: RedeemedGift): Promise<void> {
    const code = {
      offer: gift,
      showCouponId: this.settingManager.get('crm.showCouponId'),
      reminderMsg: this.t.instant('crm.estamp.estamp-qr-reminder-message'),
      expiryDate: gift.expiryDate,
    };
    // The code display is fetched only on this tap. Without a module there is nothing to open, and
    // the method ends quietly.
    const sheet = await fetchOnTap(this.injector, () => import('./show-gift-code'));
    sheet?.showGiftCode(this.injector, code);
  }

  private waitForMembership(): void {
    const { membership } = this.context;
    // A missing or empty status counts as active; 'pending', for example, stops here, and so does
    // a member without a membership.
    if (!membership || (membership.status || 'active') !== 'active') return;
    // Refresh and campaign load start side by side, neither waiting for the other. The empty error
    // handler is needed: without it RxJS would report a failed refresh as an unhandled error.
    this.memberRefresh
      .refresh({ brandId: this.context.brand?.id ?? globalContext().brandId })
      .pipe(this.latestMember)
      .subscribe({ error: () => undefined });
    this.fetchEstamps();
  }

  /**
   * Does not look at `isLoading` itself; callers that want to spare a running load must check it
   * first. An answer without a campaign is a success and empties the page.
   */
  protected fetchEstamps(): void {
    this.estamps
      .campaign()
      .pipe(
        // Inside the filter: the load that this one ends must not end the waiting, too.
        tap({ subscribe: () => (this.isLoading = true) }),
        finalize(() => (this.isLoading = false)),
        this.latestCampaign,
      )
      .subscribe({
        next: (campaign) => {
          this.failed = false;
          this.takeCampaign(campaign);
        },
        error: (error) => {
          // Only the first failure in a row is told: if both opening loads end in a 500, the
          // second stays silent, and a success arms the message again. A 401 passes regardless,
          // since it has to end the session each time.
          if (!this.failed || readFailure(error).status === 401) this.tellFailure(error);
          this.failed = true;
        },
      });
  }

  private takeCampaign(campaign?: EstampCampaign): void {
    // Must be set before the gifts are mapped, because `withGiftCost` looks up the present prices
    // in it.
    this.estampsData = campaign;
    this.redeemedGifts = (campaign?.redeemGifts ?? []).map((gift) => this.withGiftCost(gift));
  }

  /** Giving a gift back brings what it costs now. */
  private withGiftCost(gift: RedeemedGift): RedeemedGift {
    // A gift taken for 10 that is now offered for 12 shows 12. One that is no longer offered keeps
    // the cost it came with. The result is a copy, so the answer itself is not changed.
    const offered = this.estampsData?.gifts?.find(({ giftId }) => giftId === gift.giftId);
    return offered ? { ...gift, cost: offered.cost } : gift;
  }

  private tellFailure(error: unknown): void {
    if (readFailure(error).status === 401) void this.memberContextManager.endSession(error);
    else this.showError(error);
  }

  /**
   * The request is built only after the confirmation, with the campaign loaded at that moment.
   * `params` is spread last and carries what differs between the two directions; `next` is the
   * view to show after success.
   */
  private askToMove(
    question: string,
    action: 'redeem' | 'reverse',
    params: object,
    next: View,
  ): void {
    const okText = this.t.instant('buttons.confirm');
    this.showConfirm(question, '', { okText }).subscribe((answer) => {
      if (answer !== 'confirm') return;
      const request = this.estamps.change(action, {
        campaignId: this.estampsData?.campaignId,
        ...params,
      });
      void this.moveOnce.send(request, {
        taken: () => {
          // The view changes without waiting for the new load, so for a moment it may show the
          // gifts and the balance from before the move.
          this.fetchEstamps();
          this.setFilter(next);
        },
        // Told every time, unlike a failed load: the member has just asked for this move and must
        // learn that it did not happen.
        refused: (error) => this.tellFailure(error),
      });
    });
  }
}
