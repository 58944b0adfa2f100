import { inject, Injectable, Injector } from '@angular/core';
import type { ContextData } from '../../../core/context/init/init-document';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { injectLater } from '../../../core/inject-later';
import { RoutingService } from '../../../platform/navigation/routing.service';
import {
  decode,
  type LinkQuery,
  readAppLink,
} from '../../../platform/navigation/targets/link-params';
import type { LinkAction } from '../../../platform/navigation/targets/ordering-links.service';
import { returnAddress } from '../../../platform/navigation/targets/return-link';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { CouponLink } from './coupon-link';
import { LinkTiming } from './link-timing';
import { PlaceLinks } from './place-links';

/** The scheme of the pages that only a link can name. An order's link may have any other. */
const APP_SCHEME = 'rondivov4';
const TO_LOGIN = 'topage=%23login';
const TO_REWARDS = 'topage=%23rewards';
const ORDER_LINK = /order\/store\/(\d+)\/order\/([^/?]+)/;

/** The parameters of a deep link, and the names under which a link's path carries them. */
const PATH_NAMES = {
  courtId: 'court',
  brandId: 'brand',
  storeId: 'store',
  mode: 'mode',
  spot: 'spot',
  key: 'key',
};
const NOT_PASSED_ON = ['toapp', 'back', 'advertisement'];

/** Decides what a link that has opened the phone app means. It waits until the app has started. */
@Injectable({ providedIn: 'root' })
export class AppLinks {
  private readonly injector = inject(Injector);
  private readonly mainContext = inject(MainContext);
  private readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  private readonly timing = inject(LinkTiming);
  private readonly placeLinks = inject(PlaceLinks);
  private readonly couponLink = inject(CouponLink);
  private readonly memberContext = injectLater(MemberContext);

  /** A link that waits for the first init document. */
  openAppUrl = '';
  /** A link that waits for the version check. */
  openAppUrl2 = '';
  isCheckedVersion = false;

  private context?: ContextData;

  /** An init document has been published. */
  takeContext(context: ContextData): void {
    this.context = context;
    if (this.openAppUrl) this.handleUniversalLink(this.openAppUrl);
  }

  versionChecked(): void {
    this.isCheckedVersion = true;
    if (this.openAppUrl2) this.handleUniversalLink(this.openAppUrl2);
  }

  /** A link that fits no rule, or cannot be read, is dropped. */
  handleUniversalLink(link: string): void {
    this.timing.hasApplinkHandler = false;
    this.openAppUrl = this.context ? '' : link;
    this.openAppUrl2 = this.context && !this.isCheckedVersion ? link : '';
    if (!link || this.openAppUrl || this.openAppUrl2) return;
    try {
      const address = returnAddress(link, this.mainContext.appSchemesOrigin);
      // As in a browser, the page begins anew: nothing stays of the payment, nor of the old balance.
      if (address) return location.assign(address);
      const isSpecial = this.isSpecial(link);
      const action = isSpecial ? this.specialAction(link) : this.ordinaryAction(link);
      if (action && isSpecial) this.timing.runDelayed(action);
      else if (action) this.timing.runOrdinary(action);
    } catch (error) {
      console.warn('Unreadable app link:', error);
    }
  }

  private isSpecial(link: string): boolean {
    const namesPage = link.includes(TO_LOGIN) || link.includes(TO_REWARDS);
    const isOurs = link.startsWith(APP_SCHEME) || ORDER_LINK.test(link);
    return isOurs || namesPage || !!this.placeLinks.queue(link);
  }

  private specialAction(link: string): LinkAction | undefined {
    const open = (path: string) => () =>
      this.routingService.navigate(path, { queryParams: { back: true } });
    const [, storeId, orderId] = ORDER_LINK.exec(link) ?? [];

    if (link.includes('page/chatbot')) return () => void this.openChat();
    if (link.includes('page/history')) return open(`/app/reorder/brand/${this.context?.brandId}`);
    if (link.includes(TO_LOGIN)) return () => this.offerSignIn();
    if (link.includes(TO_REWARDS)) return () => this.targets.processDeeplink('#rewards');
    if (orderId && !decode(orderId).includes('/')) {
      return open(`/order/store/${storeId}/order/${decode(orderId)}`);
    }
    return this.placeLinks.queue(link);
  }

  private ordinaryAction(link: string): LinkAction | undefined {
    const place = this.placeLinks.any(link);
    if (place || !this.context?.config?.data?.app?.enabledUniversalLinkFeature) return place;

    const { query, extra } = readAppLink(link);
    const deepLink = (target: string) => () =>
      this.targets.processDeeplink(target, { ...this.completed(query, link), ...extra });
    if (query['toapp']) return deepLink(String(query['toapp']));
    if (query['processcode'] || extra['processcode']) {
      const code = query['addCouponCode'] || extra['addCouponCode'];
      return code ? () => this.couponLink.addCoupon(String(code)) : undefined;
    }
    const namesPlace = ['brand', 'store'].some((name) =>
      this.routingService.getNavParams(link, name),
    );
    return namesPlace && new URL(link).pathname ? deepLink('#ordering') : undefined;
  }

  /** The query, with what only the link's path tells and without what was meant for this class. */
  private completed(query: LinkQuery, link: string): LinkQuery {
    const fromPath = Object.entries(PATH_NAMES).flatMap(([member, name]) => {
      const value = query[member] || this.routingService.getNavParams(decode(link), name);
      return value ? [[member, value]] : [];
    });
    const kept = Object.entries(query).filter(([name]) => !NOT_PASSED_ON.includes(name));
    return Object.fromEntries([...kept, ...fromPath]);
  }

  private offerSignIn(): void {
    if (!this.memberContext().isMember()) this.routingService.goLogin();
  }

  private async openChat(): Promise<void> {
    const { ChatService } = await import('../../../shared/chat/chat.service');
    void this.injector.get(ChatService).open();
  }
}
