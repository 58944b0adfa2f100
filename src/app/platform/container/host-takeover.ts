import { inject, Injectable } from '@angular/core';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import type { MemberRecord } from '../../core/context/member/member-record';
import { PlatformService } from '../../core/shell/platform.service';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import { parseJson } from '../../util/parse-json';
import { DeepLinkService } from './deep-link.service';
import { LazyService } from './lazy.service';
import { ContainerMember } from './links/container-member';
import { readDeeplinkText } from './links/link-text';
import type { NativeContainerService } from './native/native-container.service';
import type { DeeplinkMember, SdkDeeplink } from './native/sdk-records';

/**
 * Inside the host app's container: takes over its member and its deep link at the start, and keeps
 * what goes back to it at the end.
 */
@Injectable({ providedIn: 'root' })
export class HostTakeover {
  private readonly subscribeService = inject(SubscribeService);
  private readonly platformService = inject(PlatformService);
  private readonly lazyService = inject(LazyService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly containerMember = inject(ContainerMember);

  /** The member that the host app handed over. */
  deeplinkMember?: DeeplinkMember;
  /** The host app has asked for fresh menus. */
  isClearCache = false;
  /** True until the home page has loaded its first menu with the host app's session. */
  isFirstLoadSession = true;
  /** The contact of the last placed order, handed back to the host app. */
  guestEmail?: string;
  guestPhone?: string;

  private takeover?: Promise<unknown>;
  /** The session of a member who signed in here before the page was loaded again. */
  private resumedSid?: string | null;

  /** Takes over the host app's member and deep link. Inside the container, once per page load. */
  async checkContainerMember(): Promise<void> {
    const container = this.lazyService.getService('ContainerService');
    if (!container || !this.platformService.isSDK()) return;
    await (this.takeover ??= this.takeOver(container));
  }

  /** The session with which to load the menu inside the container. */
  async getDeeplinkMemberSid(): Promise<string | undefined> {
    await this.takenOver();
    return (
      this.resumedSid ||
      this.deeplinkMember?.sessionId ||
      (await this.containerMember.getKeptSid()) ||
      (await this.askHostForMember())?.sessionId
    );
  }

  /** Keeps a member who signed in inside the container for the host app; anybody else clears him. */
  async saveByodMember(member?: MemberRecord | null): Promise<void> {
    // Whether he is the host app's own member cannot be told before the host app has answered.
    if (member && !this.deeplinkMember) await this.takenOver();
    const hostSid = this.deeplinkMember?.sessionId;
    const hasOwnSession = !!member?.sessionId && !!hostSid && member.sessionId !== hostSid;
    const kept = hasOwnSession && !member.guest && this.platformService.isSDK() ? member : null;
    this.resumedSid &&= kept?.sessionId;
    await Promise.all([
      this.containerMember.keep(kept),
      this.containerMember.keepSid(kept?.sessionId),
    ]);
  }

  /** A failure is for the caller of `checkContainerMember` to report. */
  private takenOver(): Promise<void> {
    return this.checkContainerMember().catch(() => undefined);
  }

  private takeOver(container: NativeContainerService): Promise<unknown> {
    void container.init();
    if (!this.containerMember.claimFirstLoad()) return this.resumeMember();
    return Promise.all([this.takeOverMember(), this.takeOverDeeplink(container)]);
  }

  private async takeOverMember(): Promise<void> {
    const member = await this.askHostForMember();
    await this.saveByodMember(null);
    if (!member) return;
    this.deepLinkService.addSid(member.sessionId);
    this.subscribeService.next('sdkMemberContext', member);
  }

  /** Back from a payment page: whoever signed in here stays, and the link has been followed. */
  private async resumeMember(): Promise<void> {
    const kept = await this.containerMember.getKept().catch(() => null);
    const host = await this.askHostForMember();
    this.resumedSid = kept?.sessionId;
    const member = kept ? { ...kept, closedData: host?.closedData } : host;
    if (!member) return;
    if (member.sessionId) this.deepLinkService.addSid(member.sessionId);
    this.subscribeService.next('sdkMemberContext', { ...member, isBack: true });
  }

  private async askHostForMember(): Promise<DeeplinkMember | undefined> {
    const { member, wasText } = await this.containerMember.askHost();
    if (wasText) this.isClearCache = !!member?.clearCache;
    this.deeplinkMember = member ?? this.deeplinkMember;
    return member;
  }

  private async takeOverDeeplink(container: NativeContainerService): Promise<void> {
    const given = (await container.getDeeplink())?.deeplink;
    const link: SdkDeeplink = typeof given === 'string' ? readDeeplinkText(given) : (given ?? {});
    const { deepLinkService } = this;
    deepLinkService.addItemIds(link.addItemId ?? '');
    deepLinkService.addDiscountCodes(link.addDiscountCode ?? '');
    deepLinkService.addOfferId(link.addOfferId ?? '');
    const order = recordOf<Order>(link.addReorder);
    if (order) deepLinkService.addPendingOrder(order, false);
    const orderItem = recordOf<OrderItem>(link.addOrderItem);
    if (orderItem) deepLinkService.addPendingOrderItem(orderItem, false);
  }
}

/** A record as it is, a text as JSON; nothing for a text that is not JSON. */
function recordOf<T extends object>(value: string | object | null | undefined): T | undefined {
  return typeof value === 'string' ? parseJson<T>(value) : ((value ?? undefined) as T | undefined);
}
