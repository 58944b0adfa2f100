import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { SettingManager } from '../../../../core/context/setting-manager';
import { FavoriteItemService } from '../../../../engine/loading/favorite-item.service';
import { OrderContextManager } from '../../../../engine/loading/order-context-manager';
import { OrderManager } from '../../../../engine/order/order-manager';
import { MemberBinding } from './member-binding';

/** Keeps menu, order and favourites in step with whoever is signed in. */
@Injectable()
export class MemberWatcher {
  private readonly settingManager = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderManager = inject(OrderManager);
  private readonly favoriteItemService = inject(FavoriteItemService);
  private readonly binding = inject(MemberBinding);

  private readonly members = this.memberContext.listen('member');
  private favoritesOwner = ownerOf(this.members.value);

  constructor() {
    // The stream begins with its last value, which is from before this page.
    this.members.pipe(skip(1), takeUntilDestroyed()).subscribe((member) => this.follow(member));
  }

  private follow(member: MemberRecord | null): void {
    // Works out the available categories too.
    this.orderContextManager.refreshPriceRule();
    // Only then: new prices rebuild the cart, and what the former points have paid for stays in it.
    this.orderManager.setMemberPoints(member?.guest ? null : member);
    if (!member && this.settingManager.get('mandatoryLogin')) this.orderManager.clearOrderItems();
    this.binding.bindNewMember();

    const owner = ownerOf(member);
    this.favoritesOwner ??= owner;
    if (owner === this.favoritesOwner) return;
    this.favoritesOwner = owner;
    this.favoriteItemService.favoriteItems = [];
    if (member) void this.favoriteItemService.getBookmarks();
  }
}

/** Each member has favourites of their own; guests count as one. */
function ownerOf(member?: MemberRecord | null): string | undefined {
  if (!member) return undefined;
  return member.guest ? 'guest' : `member ${member.id}`;
}
