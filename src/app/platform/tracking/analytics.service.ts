/*
 * Turns what a guest does into named events with parameters and hands them to the inherited
 * `track`. The operations are mainly fields, built once per service by small private factories
 * that decide whether an event goes out at once or in a later turn. Item and checkout events made
 * by `sendEcommerce` part ways at the end: the app uses `track`, the web its data layer. The order
 * mode is shared state, so it is set before the event that announces it. Screens are reported by a
 * router subscription that starts with the service.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivationEnd, Router } from '@angular/router';
import type { Id } from '../../model/id';
import type { TrackedRecord } from '../../util/tracked-values';
import { EcommerceAnalytics } from './ecommerce-analytics';
import { itemListParams, type Listing, viewItemParams, webForm } from './records/ecommerce-records';
import {
  adListParams,
  adParams,
  advanceTimeParams,
  categoryParams,
  itemDialogParams,
  paymentParams,
  queueTicketParams,
  signInParams,
  tileParams,
} from './records/event-params';
import type { Given, Named, TrackedOrder, TrackedOrderItem } from './records/tracked-things';

/** Makes an event's parameters from the caller's arguments; null sends nothing. */
type Params<Args extends unknown[]> = (...args: Args) => TrackedRecord | null;

/**
 * Returns a new object per event, so nothing added to one event's parameters can show up in
 * another's. An empty object still sends; only null holds an event back.
 */
const NO_PARAMS = () => ({});

/**
 * Everything a guest does is reported here. Most operations are one row: the event's name, and the
 * function that makes its parameters. None of them ever fails its caller.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService extends EcommerceAnalytics {
  /** The event that activates A/B tests has been sent. */
  startedABTest = false;

  // Stores, modes and times
  readonly trackViewLocationList = this.event('view_location_list');
  readonly trackSelectLocation = this.event('select_location');
  readonly trackLocationStart = this.lateEvent('location_start');
  readonly trackClickOpenDirectory = this.lateEvent('click_open_directory');
  readonly trackClickOpenTimeSelection = this.lateEvent('click_open_time_selection');
  readonly trackDeliveryAddressComfirmed = this.lateEvent('delivery_address_confirmed');
  readonly trackChangeAdvanceTime = this.lateEvent('change_advance_time', advanceTimeParams);
  readonly trackGetQueueTicket = this.event('get_queue_ticket', queueTicketParams);
  readonly trackCancelQueueTicket = this.event('cancel_queue_ticket', queueTicketParams);

  // Menu
  readonly trackSelectCategory = this.event('select_category', categoryParams);
  readonly trackViewCategory = this.event('view_category', categoryParams);
  readonly trackSelectItemList = this.lateEvent('select_item_list', itemListParams);
  readonly trackViewItemList = this.lateEvent('view_item_list', itemListParams);
  readonly trackViewItem = this.lateEvent('view_item', viewItemParams);
  readonly trackItemDialogAction = this.event('item_dialog_action', itemDialogParams);

  // Cart and checkout
  readonly trackAddToCart = this.cartEvent('add_to_cart');
  readonly trackRemoveFromCart = this.cartEvent('remove_from_cart');
  /**
   * Goes through `track` on the web too, unlike `trackBeginCheckout`, although both build their
   * record from the order.
   */
  readonly trackViewCart = this.orderEvent('view_cart');
  readonly trackContinueCheckout = this.orderEvent('continue_to_checkout');
  readonly trackApplyPromoCode = this.lateEvent('apply_promo_code', (code: string) => ({
    promo_code: code,
  }));
  readonly trackAddContactInfo = this.event('add_contact_info');
  readonly trackAddPaymentInfo = this.event('add_payment_info', paymentParams);
  /**
   * Without a courier nothing is sent; a courier without a partner still is. The currency is read
   * when the event fires, not when this field is built.
   */
  readonly trackAddShippingInfo = this.event(
    'add_shipping_info',
    (order: TrackedOrder, courier: Given<{ partner?: Given<string> }>) =>
      courier
        ? { shipping_tier: courier.partner, currency: this.context.currency, value: order.shipping }
        : null,
  );

  // Members
  readonly trackLogin = this.lateEvent('login', signInParams);
  readonly trackSignUp = this.lateEvent('sign_up', signInParams);
  readonly trackRequestOtp = this.event('request_otp', signInParams);
  readonly trackVerifyOtp = this.event('verify_otp', signInParams);
  readonly trackClickForgotPassword = this.event('click_forgot_password', (method: string) => ({
    method,
  }));
  readonly trackClickCompleteProfile = this.event('click_complete_profile');
  readonly trackCompletedProfile = this.event('completed_profile');
  readonly trackViewRewards = this.lateEvent('view_rewards');
  /**
   * A missing id does not hold the event back, because the parameters themselves are not null.
   */
  readonly trackSelectReward = this.lateEvent('select_reward', (id: Given<Id>) => ({
    selected_reward_id: id,
  }));

  // Ads, and the sections of the home page
  readonly trackViewAds = this.lateEvent('view_content', adListParams);
  readonly trackSelectAd = this.lateEvent('select_ad', adParams);
  /**
   * One click sends both names, each with the same parameters: position 2 and 'Latte' give
   * '2-Latte' twice.
   */
  readonly trackNewCarouselBanner = this.tileEvent('New_Carousel_Banner', 'Carousel_Banner');
  readonly trackNewPersonalizedPicks = this.tileEvent('New_Personalized_Picks');
  readonly trackNewSpecialOffers = this.tileEvent('New_Special_Offers');
  readonly trackNewCategoryTag = this.tileEvent('New_category_tag');
  readonly trackNewCategoryTheme = this.tileEvent('New_category_theme');
  readonly trackNewRecommendedProducts = this.tileEvent('New_recommended_products');
  readonly trackNewMayAlsoLike = this.tileEvent('New_May_also_like');

  constructor() {
    super();
    // `inject` and `takeUntilDestroyed` without an argument both need an injection context, so
    // this has to stay in the constructor.
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        // The route's own data: children inherit their parent's, and would report it again.
        const screen: unknown =
          event instanceof ActivationEnd && event.snapshot.routeConfig?.data?.['screen'];
        // The check also drops the `false` left by other router events and the undefined of routes
        // without a screen. An error is kept out of the router's event stream.
        if (typeof screen === 'string') this.quietly(() => this.trackScreen('PWA', screen));
      });
  }

  trackScreen(appName: string, screenName: string): void {
    this.track('event', 'screen_view', {
      screen_name: screenName,
      page_title: screenName,
      app_name: appName,
    });
  }

  trackStartOrder(mode: Given<string>): void {
    // Set first, so that this event and those after it are sent under the new mode.
    this.setMode(mode);
    this.track('event', 'start_order', { mode });
  }

  trackSelectMode(mode: Given<string>): void {
    this.setMode(mode);
    this.track('event', 'select_mode', { mode });
  }

  /** Activates the page's A/B tests, once in a run. */
  trackStartAB(): void {
    if (this.startedABTest) return;
    // Set before sending, so a failed attempt is not repeated either.
    this.startedABTest = true;
    this.track('event', 'optimize.activate');
  }

  trackSelectItem(...listing: Listing): void {
    this.sendEcommerce('select_item', (newStyle) => ({
      items: [newStyle ? this.makeNewItemJo(...listing) : this.makeItemJo(...listing, false)],
    }));
  }

  /**
   * On the web only the items of this record are used; the app sends the whole of it.
   */
  trackBeginCheckout(order: TrackedOrder): void {
    this.sendEcommerce('begin_checkout', (newStyle) => this.makeOrderJo(order, newStyle));
  }

  trackSelectedPaymentMethod(
    method: Given<string>,
    gateway: Given<string>,
    order: TrackedOrder,
  ): void {
    // Both are needed, and an empty string counts as missing. Checked at once, so an incomplete
    // choice schedules nothing.
    if (!method || !gateway) return;
    this.later(() => {
      const payment = { payment_method: method.trim(), payment_gateway: gateway };
      // Crash reports carry these tags as well, so a failure during payment shows the method and
      // gateway chosen.
      Object.entries(payment).forEach(([tag, value]) => this.sentryService.setTag(tag, value));
      // The payment is spread last and so wins over keys of the same name in the order's record.
      this.track('event', 'select_payment_method', { ...this.makeOrderJo(order), ...payment });
    });
  }

  /**
   * Makes the function behind a field. The parameters are made inside `quietly` too, so a record
   * with a missing part cannot throw into the caller.
   */
  private event<Args extends unknown[] = []>(name: string, paramsOf: Params<Args> = NO_PARAMS) {
    return (...args: Args): void =>
      this.quietly(() => {
        const params = paramsOf(...args);
        if (params) this.track('event', name, params);
      });
  }

  /** An event that is built and sent once the caller's own work is done. */
  private lateEvent<Args extends unknown[] = []>(name: string, paramsOf: Params<Args> = NO_PARAMS) {
    const send = this.event(name, paramsOf);
    // The arguments are kept by reference and read in the later turn, so a change the caller makes
    // to a record in between is reported. `send` brings its own `quietly`, which covers errors of
    // that turn.
    return (...args: Args): void => this.later(() => send(...args));
  }

  private orderEvent(name: string) {
    return this.lateEvent(name, (order: TrackedOrder) => this.makeOrderJo(order));
  }

  private cartEvent(name: string) {
    return (orderItem: TrackedOrderItem): void =>
      this.sendEcommerce(name, (newStyle) => this.makeOrderItemJo(orderItem, newStyle));
  }

  private tileEvent(...names: string[]) {
    // Each name gets its own sender, so one that fails does not stop the next.
    const events = names.map((name) => this.event(name, tileParams));
    return (position: Given<number>, item: Given<Named>): void => {
      // Asked at each click, because the answer depends on the loaded context, which can arrive
      // after this service was built.
      if (this.newGAEventIsValid) events.forEach((send) => send(position, item));
    };
  }

  /** On the web these events go straight onto the data layer, with their items in the new style. */
  private sendEcommerce(
    name: string,
    recordOf: (newStyle: boolean) => { items: TrackedRecord[] },
  ): void {
    // The record is built inside the later turn as well, and only in the style that its
    // destination takes.
    this.later(() => {
      // The app gets the old style through `track`. The web skips `track`, so 'add_to_cart' lands
      // on the data layer as 'td_add_to_cart' and the tag function is not called.
      if (this.inApp) this.track('event', name, recordOf(false));
      else this.newWebTrack(name, webForm(name, recordOf(true).items));
    });
  }
}
