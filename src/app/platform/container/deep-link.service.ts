import { formatDate, Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import type { MemberRecord } from '../../core/context/member/member-record';
import { PlatformService } from '../../core/shell/platform.service';
import type { Discount } from '../../model/discount/discount';
import type { Id } from '../../model/id';
import type { Item } from '../../model/menu/item';
import type { Offer } from '../../model/order/offer';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import { parseJson } from '../../util/parse-json';
import { globalContext } from '../../util/tessaly';
import { appendQuery } from '../navigation/address';
import { HistorySteps } from '../navigation/history/history-steps';
import { LazyService } from './lazy.service';
import { ContainerMember } from './links/container-member';
import { readDeeplinkText, readMemberText, splitLink, type SplitLink } from './links/link-text';
import type { OrderAction } from './links/order-action';
import type { NativeContainerService } from './native/native-container.service';
import type { DeeplinkMember, SdkDeeplink } from './native/sdk-records';

/**
 * Turns what arrives from outside the menu page (the address, the host app, a banner, a reorder)
 * into a queue of actions that the menu page runs once there is an order. Inside the container it
 * also takes over the host app's member.
 */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  /** True until the home page has loaded its first menu with the container's session. */
  static isFirstLoadSession = true;
  /** The host app has asked for fresh menus. */
  static isClearCache = false;
  /** The stores whose menu has been fetched during this page load. */
  static addedClearCacheMap: Record<string, boolean> = {};

  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly steps = inject(HistorySteps);
  private readonly subscribeService = inject(SubscribeService);
  private readonly platformService = inject(PlatformService);
  private readonly configService = inject(ConfigService);
  private readonly lazyService = inject(LazyService);
  private readonly containerMember = inject(ContainerMember);

  /** The pending actions, oldest first. */
  orderActions: OrderAction[] = [];
  /** The screen that started a sign-in. The menu page reloads after one only when this is empty. */
  loginResource = '';
  /** The member that the host app handed over. */
  deeplinkMember?: DeeplinkMember;
  /** The contact of the last placed order, handed back to the host app. */
  guestEmail?: string;
  guestPhone?: string;

  private takeover?: Promise<unknown>;
  /** The session of a member who signed in here before the page was loaded again. */
  private resumedSid?: string | null;

  private readonly queryReaders = new Map<string, (value: string) => void>([
    ['addItemId', (ids) => this.addItemIds(ids)],
    ['addDiscountCode', (codes) => this.addDiscountCodes(codes)],
    ['addDiscount', (text) => this.addDiscount(text)],
    ['addOfferId', (ids) => this.addOfferId(ids)],
    ['sessionId', (id) => this.addSid(id)],
    ['sid', (id) => this.addSid(id)],
  ]);

  /**
   * Gives a menu address its cache key: the date, or the moment for the first fetch of each store
   * when the host app has asked for fresh menus.
   */
  static addClearCache(url: string | null | undefined): string {
    const storeId = url?.match(/\/store\/(\d+)\.json/)?.[1];
    if (!url || !storeId) return url ?? '';
    const fresh = DeepLinkService.isClearCache && !DeepLinkService.addedClearCacheMap[storeId];
    DeepLinkService.addedClearCacheMap[storeId] = true;
    if (!fresh) return appendQuery(url, `t=${formatDate(Date.now(), 'yyyy-MM-dd', 'en')}`);
    const noCache = globalContext().config?.data?.app?.addClearCacheToUrl ? 'nocache=true&' : '';
    return appendQuery(url, `${noCache}t=${Date.now()}`);
  }

  // Links

  /** Reads actions and the session from the address; `remove` keeps a reload from repeating them. */
  processUrl(remove = false): void {
    const url = this.router.parseUrl(this.location.path(true));
    const query = url.queryParamMap;
    const consumed = query.keys.filter((name) => this.queryReaders.has(name));
    for (const name of consumed) {
      query.getAll(name).forEach((value) => this.queryReaders.get(name)?.(value));
    }
    if (!remove || !consumed.length) return;

    consumed.forEach((name) => delete url.queryParams[name]);
    const { state } = this.steps;
    // The address changes at once, for the next reader; the router follows.
    this.location.replaceState(this.router.serializeUrl(url), '', state);
    this.steps.whenSettled(() => void this.router.navigateByUrl(url, { replaceUrl: true, state }));
  }

  /** Splits the app link of a banner or an ad, for `processDeeplink` of the routing service. */
  processLink(link: string): SplitLink {
    return splitLink(link);
  }

  addItemIds(ids: Id): void {
    listOf(ids).forEach((id) => this.addPendingItem(id, false));
  }

  addDiscountCodes(codes: Id): void {
    listOf(codes).forEach((code) => this.addPendingDiscountCodes(code, false));
  }

  addOfferId(ids: Id): void {
    listOf(ids).forEach((id) => this.addPendingCrmOffer(null, false, 'order', id));
  }

  addDiscount(text: string): void {
    this.addPendingDiscount(text, false);
  }

  addSid(sessionId: string | null | undefined): void {
    this.configService.setLocal('session', sessionId || null);
  }

  // The queue

  addPendingItem(itemId: Id, auto: boolean, isRecommend = false): void {
    this.orderActions.push({ action: 'addItem', params: { itemId, isRecommend }, auto });
  }

  /** Replaces whatever was pending. */
  addPendingSearchItem(itemObj: Item, auto: boolean): void {
    this.orderActions = [
      { action: 'addSearchItem', params: { itemId: itemObj.id, itemObj }, auto },
    ];
  }

  addPendingCrmOffer(offer: Offer | null, auto: boolean, flow = 'order', offerId?: Id): void {
    this.orderActions.push({ action: 'addCrmOffer', params: { offer, flow, offerId }, auto });
  }

  addPendingDiscount(discount: Discount | string, auto: boolean, flow = 'order'): void {
    this.orderActions.push({ action: 'addDiscount', params: { discount, flow }, auto });
  }

  addPendingDiscountCodes(code: string, auto: boolean): void {
    this.orderActions.push({ action: 'addDiscountCodes', params: { code }, auto });
  }

  addPendingOrder(order: Order, auto: boolean): void {
    this.orderActions.push({ action: 'addOrder', params: { order }, auto });
  }

  addPendingOrderItem(orderitem: OrderItem, auto: boolean): void {
    this.orderActions.push({ action: 'addOrderItem', params: { orderitem }, auto });
  }

  addPendingPreorder(order: Order, auto: boolean): void {
    this.orderActions.push({ action: 'addPreorder', params: { order }, auto });
  }

  /** Takes the whole queue. */
  popOrderActions(): OrderAction[] {
    const actions = this.orderActions;
    this.removePendingActions();
    return actions;
  }

  removePendingActions(): void {
    this.orderActions = [];
  }

  // Signing in

  setLoginResource(resource: string): void {
    this.loginResource = resource;
  }

  getLoginResource(): string {
    return this.loginResource;
  }

  setIsFirstLoadSession(isFirst = false): void {
    DeepLinkService.isFirstLoadSession = isFirst;
  }

  isFirstLoadSession(): boolean {
    return DeepLinkService.isFirstLoadSession;
  }

  // The container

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
      (await this.getByodMemberSid()) ||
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
    await Promise.all([this.containerMember.keep(kept), this.saveByodMemberSid(kept?.sessionId)]);
  }

  getByodMember(): Promise<MemberRecord | null> {
    return this.containerMember.getKept();
  }

  saveByodMemberSid(sessionId?: string | null): Promise<void> {
    return this.containerMember.keepSid(this.platformService.isSDK() ? sessionId : null);
  }

  getByodMemberSid(): Promise<string | undefined> {
    return this.containerMember.getKeptSid();
  }

  /** Reads a member that the host app printed as `{key=value, key=value}`. */
  javaMapTojsObject(text: string | null | undefined): DeeplinkMember {
    return readMemberText(text);
  }

  /** Reads a deep link that the host app printed as `{addItemId=12, addOfferId=34}`. */
  javaDeeplinkMapTojsObject(text: string | null | undefined): SdkDeeplink {
    return readDeeplinkText(text);
  }

  /** A record as it is, a text as JSON; nothing for a text that is not JSON. */
  parseObject<T extends object>(value: string | object | null | undefined): T | undefined {
    return typeof value === 'string'
      ? parseJson<T>(value)
      : ((value ?? undefined) as T | undefined);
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
    this.addSid(member.sessionId);
    this.subscribeService.next('sdkMemberContext', member);
  }

  /** Back from a payment page: whoever signed in here stays, and the link has been followed. */
  private async resumeMember(): Promise<void> {
    const kept = await this.getByodMember().catch(() => null);
    const host = await this.askHostForMember();
    this.resumedSid = kept?.sessionId;
    const member = kept ? { ...kept, closedData: host?.closedData } : host;
    if (!member) return;
    if (member.sessionId) this.addSid(member.sessionId);
    this.subscribeService.next('sdkMemberContext', member);
  }

  private async askHostForMember(): Promise<DeeplinkMember | undefined> {
    const { member, wasText } = await this.containerMember.askHost();
    if (wasText) DeepLinkService.isClearCache = !!member?.clearCache;
    this.deeplinkMember = member ?? this.deeplinkMember;
    return member;
  }

  private async takeOverDeeplink(container: NativeContainerService): Promise<void> {
    const given = (await container.getDeeplink())?.deeplink;
    const link: SdkDeeplink = typeof given === 'string' ? readDeeplinkText(given) : (given ?? {});
    this.addItemIds(link.addItemId ?? '');
    this.addDiscountCodes(link.addDiscountCode ?? '');
    this.addOfferId(link.addOfferId ?? '');
    const order = this.parseObject<Order>(link.addReorder);
    if (order) this.addPendingOrder(order, false);
    const orderItem = this.parseObject<OrderItem>(link.addOrderItem);
    if (orderItem) this.addPendingOrderItem(orderItem, false);
  }
}

function listOf(commaSeparated: Id): string[] {
  return String(commaSeparated).split(',').filter(Boolean);
}
