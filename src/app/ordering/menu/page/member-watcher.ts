import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import type { OrderPageComponent } from './order-page.component';

/** Keeps the menu page in step with whoever is signed in. */
export class MemberWatcher {
  private readonly favoriteItemService = inject(FavoriteItemService);

  private favoritesOwner?: string;

  constructor(private readonly page: OrderPageComponent) {
    const members = page.orderContext.listen('member');
    this.favoritesOwner = ownerOf(members.value);
    // Both streams begin with their last value, which is from before this page.
    members.pipe(skip(1), takeUntilDestroyed()).subscribe((member) => this.follow(member));
    page.context
      .listen('loginSuccess')
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        if (!page.deepLinkService.getLoginResource()) page.initWhenShown();
      });
  }

  /** Whether the brand's loyalty programme lets guests sign up. */
  canLogin(): boolean {
    return !!this.page.context.crm?.features?.includes('registration');
  }

  /** Opens the sign-in, with no way around it, where the brand serves members only. */
  requireSignIn(): void {
    const { page } = this;
    const isExcused = page.isLoggedIn() || page.memberContext.continueAsGuest;
    if (!this.isSignInMandatory() || !this.canLogin() || isExcused) return;
    const { groupId, brandId } = page.context;
    page.routingService.navigateModal(
      groupId ? `auth/login/group/${groupId}` : `auth/login/brand/${brandId}`,
      { mandatory: true },
      { queryParams: { disableClose: true } },
    );
  }

  private follow(member: MemberRecord | null): void {
    const { page } = this;
    page.member = member;
    // Works out the available categories too.
    page.orderContextManager.refreshPriceRule();
    if (member && !member.guest) page.orderManager.setMemberPoints(member);
    if (!member && this.isSignInMandatory()) page.orderManager.clearOrderItems();
    page.binding.bindNewMember();

    const owner = ownerOf(member);
    this.favoritesOwner ??= owner;
    if (owner === this.favoritesOwner) return;
    this.favoritesOwner = owner;
    this.favoriteItemService.favoriteItems = [];
    if (member) void this.favoriteItemService.getBookmarks();
  }

  private isSignInMandatory(): boolean {
    return this.page.getSetting('mandatoryLogin', false);
  }
}

/** Each member has favourites of their own; guests count as one. */
function ownerOf(member?: MemberRecord | null): string | undefined {
  if (!member) return undefined;
  return member.guest ? 'guest' : `member ${member.id}`;
}
