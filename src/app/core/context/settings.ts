import type { Id } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import type { LayoutSetting } from '../../ordering/status/layout';
import type { NavConfig } from '../../platform/navigation/menus/nav-item';
import type { FieldFlags, FormDefinitions } from '../../util/forms/form-definitions';
import type { KeyTable } from './init/context-config';

/**
 * All that an operator can set. A brand's settings are the `data` of its configuration. For ordering
 * with one store, its menu can bring others in its `config`: they win while that menu is open, and a
 * record such as `customLayout` replaces the brand's as a whole. What nobody sets is off, but for the
 * `Defaults` at the end of this file.
 */
export interface Settings {
  // Signing in
  /** Ordering needs a member: no sign-in page lets guests go on, and signing out empties the cart. */
  mandatoryLogin?: boolean;
  /** No sign-in page lets guests go on. */
  hideContinueAsGuest?: boolean;
  /** Neither the menu nor the page of a table's code offers to sign in. */
  hideLoginBtn?: boolean;
  /** Guests are reminded to sign in before they order, in every mode and not only at a table. */
  loginReminderBeforeOrder?: boolean;
  /** Members sign in by phone alone. */
  hideLoginPageEmailInput?: boolean;
  /** Members sign in by e-mail alone. */
  hideLoginPagePhoneInput?: boolean;
  /** Whoever registers agrees to marketing, unless they untick it. */
  marketingDefault?: boolean;

  // Members
  /** Switches of the loyalty programme. */
  crm?: CrmSettings;
  /** The member menu of the bar holds nothing but signing out. */
  hideNavCrmHome?: boolean;
  /** The pages in the row of the member area, and their order. Without it, all of them. */
  'membership-hub-nav'?: string[];
  /** The member card counts stamps that never end, in place of points. */
  showLifetimeStamps?: boolean;
  /** The id of another brand, whose history members see in place of this one's. */
  forceUsingSpecifiedBrandIdForHistory?: Id;
  /** The banners of the member area come with their texts. */
  showRewardHomeBannerDesc?: boolean;
  /** Numbers of points that are offered as a gift to a friend. */
  sharePointOptions?: readonly number[];
  /** Numbers of e-stamps that are offered as a gift to a friend. */
  shareEstampOptions?: readonly number[];
  /** A coupon that only a store's counter takes has its button "use", too. */
  isShowUseCouponButton?: boolean;
  /** The coupon page shows its banners, and the items of the e-shop. */
  enableDititalFeature?: boolean;
  /** The store of the e-shop, in which coupons are redeemed for items. */
  digitalStoreId?: Id;
  /** The order mode of the e-shop. */
  digitalStoreMode?: OrderMode;
  /** The type of reward that the e-shop takes as a coupon. */
  couponType?: string;

  // Landing pages
  /** The top of a landing page leaves out the address. */
  hideLocation?: boolean;
  /** The top of a landing page leaves out the logo. */
  hideStoreLogo?: boolean;
  /** The top of a landing page leaves out the name. */
  hideStoreName?: boolean;
  /** The top of a landing page leaves out the opening hours. */
  hideStoreHours?: boolean;
  /** The top of a landing page leaves out the phone number. */
  hideStorePhoneInfoInSplashPage?: boolean;
  /** Off, the details on a landing page stand on a translucent white over the welcome picture. */
  isSplashNotBgOpague?: boolean;
  /** A store's home page leaves out the featured items. */
  hideStoreHomeFeaturedItems?: boolean;
  /** Guests are not invited to sign up. */
  hideHomeRegHint?: boolean;
  /** An ad's page says from when the ad is. */
  showNewsDetailsDate?: boolean;

  // Bars and menus
  /** The entries of the tab bar, the side menu and the footer. A list replaces the built-in one. */
  nav?: NavConfig;
  /** Where guests can choose their language. Without it, on the menu in a browser. */
  showHeaderLanguageButton?: LayoutRule[];
  /** The logo leads to the home address as it stands, with any mode that it names. */
  keepModeWhenRedirectToHome?: boolean;
  /** Pages have no button for the side menu. */
  appHideTabbarMenu?: boolean;
  /** The bar shows the second of the rondivo-hk edition's logos. */
  customLogoRdvohk?: boolean;
  byod?: {
    /** A hidden spot of the bar tells testers the version. */
    enabledShowVersionButton?: boolean;
  };
  /** The ways to pay whose logos the footer shows: 1 for each. */
  paymentIcons?: Record<string, number | boolean>;
  /** The footer shows the logo of the partner Pentavio. */
  displayPentavioLogo?: boolean;
  /** There is no chat: neither an entry in the footer nor a button on the help page. */
  isDisableChatbot?: boolean;
  /** The chat waits on every page, closed. */
  enabledChatbotInApp?: boolean;

  // Finding a store
  /** Set with the brand's forms: the parts of an address, and the ways to search for a store. */
  form?: Pick<FormDefinitions, 'addressFields' | 'search'>;
  /** The mode in which the directory opens. */
  locatorPreSelectedMode?: OrderMode;
  /** No store is listed before the guest searches, or the device's position is known. */
  hideDefaultStoresInDirectory?: boolean;
  /** The directory offers the store of the last visit. */
  showLastVisitedStoreDirectory?: boolean;
  /** A member's last store is offered until it has closed for good. Off: while it is published. */
  hideStoreBaseOnTerminated?: boolean;
  /** Who came by a store's own home page cannot leave its mode, unless that is takeaway or delivery. */
  disableModeSelection?: boolean;
  /** Who is in the store, and has scanned its code, can change mode and store. */
  storeLevelDisplayStoreSelect?: boolean;
  /** Guests put a pin on a map for a new address; the checkout asks for the rest of it. */
  isAddressDragDropPinFlow?: boolean;
  /** Off, guests who put a pin on the map can correct each part of the address. */
  hideDetailedAddress?: boolean;
  /** Guests choose among the stores that deliver. When false, the store is picked for them. */
  enableDeliveryStoreSelection?: boolean | number;
  /** With `enableDeliveryStoreSelection`, how many stores there are to choose among; 0 for all. */
  deliveryStoreSelectionLimit?: number;
  /** Where `enableDeliveryStoreSelection` isn't set: the same; 0 and 1 leave no choice. */
  showDeliveryStoresQty?: number;

  // Ordering ahead
  /** How many days ahead, 0 for the rest of today. Without a number, the mode takes no such orders. */
  advanceTakeawayDays?: number;
  advanceDeliveryDays?: number;
  advanceDineinDays?: number;
  /** For guests who have named their table. */
  advanceDineinWithSpotDays?: number;
  /** Wins over `advanceTakeawayDays`, as the next three over theirs. */
  takeawaySamePeriodAdvanceOrder?: number;
  deliverySamePeriodAdvanceOrder?: number;
  dineinSamePeriodAdvanceOrder?: number;
  dineinWithSpotSamePeriodAdvanceOrder?: number;
  /** Orders ahead are taken on a store's own home page, too. */
  enableStoreLevelAdvanceOrder?: boolean;
  /** Nothing can be ordered for as soon as possible. */
  hideTodayOrder?: boolean;
  /** The modes in which a store's `orderCutoffTime` holds. */
  timeCutoffMode?: OrderMode[];
  /** Each time on offer says when it ends. */
  showTimeRangeInAdvanceOrder?: boolean;
  /** Who has chosen a store is asked for the time at once. */
  popupTimeSelectModalAfterSelectStore?: boolean;

  // The menu page
  /** Set with a store's menu, in its `settings`. */
  menu?: StoreMenuSettings;
  /** Set with a store's point of sale. */
  pos?: {
    /** A dine-in order needs the number of a table. */
    requireSpot?: boolean;
  };
  /** Where the menus come from, if not from the API's host. */
  menuApiUrl?: string;
  /** Ads and coupons lead to the menu at once, not first to the choice of a mode. On unless it is false. */
  menuBeforeMode?: boolean;
  /** Guests can order at a table that is closed, or whose time is over. */
  byodIgnoreTableStatus?: boolean;
  /** Seconds between the attempts to load a menu that did not arrive. */
  menuReloadInSeconds?: number;
  /** On phones, the cart's button stands in the bar at the top, too. */
  toolbarCartButton?: boolean;
  /** The tags above the menu don't lead to the member's coupons. */
  hideCouponTag?: boolean;
  /** Guests can have the whole menu sorted by their taste. */
  showPersonalMenu?: boolean;
  /** Suggestions say how well they match the guest's taste. */
  showRecommendationScore?: boolean;
  /** Pictures are not fetched ahead. Only the brand can set it. */
  disablePreloadImage?: boolean;
  /** Items are drawn at once, not as they come near. */
  disableItemCradLazyLoadFeature?: boolean;

  // Items and sets
  /** An item that comes in several kinds doesn't say from which price on. */
  hideMinPrice?: boolean;
  /** Tags are pictures, not words. */
  isItemTagImage?: boolean;
  /** An item for several tiers of members shows the one badge that stands for all of them. */
  isCombinedMembershipTags?: boolean;
  /** On tiles, the number ordered stands between a plus and a minus. */
  alacarteGridItemShowDetailedControl?: boolean;
  /** An item that is its own only kind is shown as one that comes in several. */
  singleChildShowVariation?: boolean;
  /** Nobody can order more of an item than its `max`. */
  checkItemMax?: boolean;
  /** Nobody can order less of an item than its `min`. */
  checkItemMin?: boolean;
  /** Equal sets are one line of the cart, with a number. */
  groupCombo?: boolean;
  /** The parts of a set can be folded. */
  singlePageComboCollapsible?: boolean;
  /** The parts of a set that can be folded are folded at first. */
  defaultCollapseAllSubItemGroup?: boolean;
  /** The lists within a part of a set are folded at first. */
  itemSubGroupCollapse?: boolean;
  /** The steps of a set show items in three columns. */
  comboStepShowsGrid3?: boolean;

  // The cart
  /** An empty cart can go to the checkout. */
  allowEmptyOrderToCart?: boolean;
  /** What goes with the order is suggested in a dialog on the way to the checkout, not in the cart. */
  upSellItemPopup?: boolean;
  /** Sets in the cart have a button for special requests. */
  comboModifierEdit?: boolean;
  /** Guests choose how to pay before they come to the checkout. */
  cartPaymentMethodPrompt?: boolean;
  /** Guests can link their card of the partner Kavrilo. */
  linkKavriloMember?: boolean;
  /** The order names the card of Kavrilo, also where the points go to the brand's own programme. */
  saveKavriloIdBothRewardAndKavrilo?: boolean;
  /** From which total on the menu's add-ons can be ordered. */
  accessory2MinGrandTotal?: number | string;

  // Orders that are saved to be placed in the store
  /** The store gets an order as soon as it is saved, and its staff scan its code. */
  preOrderSameAsPrekiosk?: boolean;
  /** A saved order that is taken up again goes on to the checkout. */
  preorderDirectToCheckout?: boolean;
  /** Table codes can't be typed in, only scanned. */
  hideInputTableButton?: boolean;
  /** As `menu.qrcodeScan`. */
  qrcodeScan?: boolean;

  // The checkout
  /** The highest number of guests at a table. */
  inputSeatsMaxValue?: number;
  /** An order can be placed however long ago its menu was loaded; see `menu.forceRefreshInterval`. */
  disableOrderTimeout?: boolean;
  /** The button that places the order stays on the screen. */
  isPlaceOrderSticky?: boolean;
  /** At the checkout, the list of what is ordered is open at first. */
  expandViewCart?: boolean;
  /** Guests choose how they pick up before anything else. */
  showPickupMethodFirst?: boolean;
  /** Guests aren't told how long the kitchen needs. */
  hidePrepTimeInCheckout?: boolean;
  /** Orders take no remark; pre-orders do. */
  hideRemark?: boolean;
  /** The choice of a contactless delivery is not offered. */
  hideContactless?: boolean;
  /** A contactless delivery is ticked at first. */
  defaultContactless?: boolean;
  /** Orders ask for cutlery, where the green programme leaves that open. */
  defaultCutlery?: boolean;
  /** Guests can add the menu's accessories, such as tableware. */
  enabledAccessories?: boolean;
  /** Guests at a hotel must prove their room where `pos.requireSpot` asks for a table. */
  verifiedByPmsForRoomNumber?: boolean;

  // Discounts
  /** One order takes several coupons. */
  isMultiOffer?: boolean;
  /** One order takes several promo codes. */
  isMultiPromoCode?: boolean;
  /** In the Philippines, guests can name their senior and PWD cards. */
  openPhDiscountCardFeature?: boolean;

  // The guest's contact
  /** By mode, which fields the checkout hides or needs. It wins over the menu's own. */
  guestInfoOverride?: Partial<Record<OrderMode, FieldFlags>>;
  /** Outside of wallets, guests need not give their phone number, except for a delivery. */
  guestPhoneOptional?: boolean;
  /** The e-mail is asked for twice. */
  checkoutConfirmEmail?: boolean;
  /** The longest name, where its field has a `regex` of null. It then takes Latin and Chinese letters. */
  maxCharName?: number;
  /** Fields that needn't be filled in say so. */
  showOptionalInLabel?: boolean;
  /** Calling codes have the flags of their countries. */
  orderingCountryCodeDisplayFlag?: boolean;
  /** The contact form has the look of the hotel's pages. */
  guestInfoHotelFlow?: boolean;
  /** Guests can register by adding a password. */
  openQuickRegFeature?: boolean;
  /** Guests can join the partner programme Ecolune. */
  enableEcolune?: boolean;
  /** Members who came by a wallet are offered to complete their profile. */
  checkoutShowCompleteProfile?: boolean;
  /** No receipt is offered by mail. */
  hideReceipt?: boolean;
  /** The receipt by mail is ticked at first. */
  receiptDefaultValue?: boolean;
  /** Messages to the phone on the order's progress are ticked at first. */
  orderPhoneNotificationDefault?: boolean;
  /** The checkout asks guests whether they agree to marketing. */
  acceptMarketingInPaymentPage?: boolean;
  /** The checkout's question on marketing is ticked at first. */
  orderMarketingDefault?: boolean;
  /** The checkout asks members who haven't agreed to marketing, with a tick at first. */
  showMemberMarketing?: boolean;

  // Paying
  /** Of several ways to pay, none is chosen at first. */
  disabledefaultpayment?: boolean;
  /** The ways to pay are boxes with large logos. */
  openNewPaymentUi?: boolean;
  /** PayMe, and the ways to pay of MPay, have no heading when chosen. */
  disappearPaymentTitleAtComponent?: boolean;
  /** Who pays cash isn't asked for a contact, except for a delivery. */
  cashOrderHideGuestInfo?: boolean;
  /** Cards at MPGS need no security code. */
  hideMpgsCreditCardCvvInput?: boolean;
  /** The kinds of payment that Adyen's form leaves out for the brand gvl. Only the brand can set it. */
  gvlsgH5FilterPaymentArray?: string[];
  /** Minutes for which a PayMe code holds, where PayMe names none. */
  paymeQrcodeDurationTime?: number;
  /** Guests of the Chinese Alipay are asked whether it may tell them of their order. */
  enableAlipayCnNotificationSubscribe?: boolean;

  // Prices
  /** How many decimals every amount has; -1 for those that the amount needs. */
  itemPricePrecision?: number;
  /** The taxes of a bill are folded at first. */
  taxCollapse?: boolean;
  /** Taxes on top of the prices are one sum. */
  showTotalExclusiveTaxOnly?: boolean;
  /** Offers no tips by itself: the policy of the menu names them. */
  enableTipping?: boolean;
  /** With `enableTipping`, guests who pay cash can give a tip, too. */
  cashPaymentAcceptTips?: boolean;

  // Placed orders
  /** Which blocks these screens show, in which order: "old" for the built-in ones. */
  customLayout?: {
    order_card?: LayoutSetting;
    /** The card of an order at the e-shop. */
    digital_coupon?: LayoutSetting;
    order_details_page?: LayoutSetting;
    order_save_page?: LayoutSetting;
    /** The lines of a bill that is still to be paid. */
    order_price_details?: LayoutSetting;
  };
  /** Orders that aren't paid yet can be paid again, or checked. */
  repayFeature?: boolean;
  /** How many days the lists of orders reach back. */
  orderHistoryInDays?: number;
  /** How many orders those lists hold at most. */
  orderHistoryInLimits?: number;
  /** The history has a button to load it again. */
  showReloadPageOrderHistory?: boolean;
  /** An order's page has a button to load it again. */
  showReloadPageOrderDetail?: boolean;
  /** Recent orders cannot be ordered again. */
  hideReorderButton?: boolean;
  /** An order's page has no way to order again. */
  hideOrderDetailReorder?: boolean;
  /** An order's progress is not shown. */
  defaultCollapseStatusLog?: boolean;
  /** Beside the number that is called out, guests see that of the order. */
  displayOrderNumberOrderDetail?: boolean;
  /** Guests see the order's number at the point of sale. */
  displayPosReceipt?: boolean;
  /** Orders say in which mode they were placed, in which store, by whom. */
  displayModeAndStoreInByodSummary?: boolean;
  /** The store cannot be called from an order. */
  hideContactUsBtn?: boolean;
  /** An order's code can be saved as a picture. */
  showDownloadQrcodeBtn?: boolean;
  /** An order's page has a button that copies its address. */
  showCopyLocationHrefBtn?: boolean;
  /** The services with which a desktop shares an order, such as "email" and "copy". */
  desktopShareOption?: string[];

  // The phone app
  app?: AppSettings;

  // Texts, pictures and records
  /** Per language, the brand's own wording, laid over the application's texts. */
  translations?: Record<string, KeyTable | undefined>;
  /** Addresses that replace packaged images and the icon sprite. */
  localAssetsOverwrite?: { images?: Record<string, string | undefined>; spritesSvg?: string };
  /** Newer events go to the analytics from the phone app alone. On unless it is false. */
  newGAEventsOnlyForApp?: boolean;
  /** Error messages that crash reporting drops. */
  senrty?: { excludeErrors?: string[] };
  /** The developers' block of facts about the page. */
  debugConfig?: Record<string, unknown>;
}

/** Settings of a store's menu, its charges and its rounding. */
export interface StoreMenuSettings {
  // The menu page
  /** How the categories are shown: "none", "sideMenu", "grid", "grid3" or "list". */
  catLayout?: string;
  /** How items are shown: "list", "grid" or "grid3". */
  itemLayout?: string;
  /** How sets are put together: "single-page" or "multi-steps". */
  setLayout?: string;
  /** Guests can search the menu. */
  enableSearch?: boolean;
  /** Members can mark their favourites. */
  showFav?: boolean;
  /** "ai" sorts the menu by each guest's taste. */
  sorting?: string;
  /** How many items are suggested at most; 6 when absent or 0. */
  aiRecommendCount?: number;
  /** An item without necessary choices goes into the cart at one tap. */
  quickAlacarte?: boolean;
  /** "server" asks the back end for the stock instead of following it live. */
  inventory?: string;

  // An item's choices
  /** The choices are shown before an item is added, also where none is necessary. */
  alwaysPromptModifier?: boolean;
  /** Each group of a set starts with its `defaultId`. */
  preselectItem?: boolean;
  /** Groups that leave no choice are filled in, and not shown. */
  autoPickup?: boolean;
  /** The groups of a set have no names. */
  hideIgName?: boolean;
  /** The groups of an item's modifiers have no names. */
  hideModIgName?: boolean;

  // Tables
  /** A dine-in order needs the number of a table. */
  userTable?: boolean;
  /** Guests at a table say how many they are. */
  inputSeats?: boolean;
  /** On a saved order's page, an "or" stands between the code for the staff and that of a table. */
  qrcodeScan?: boolean;

  // The checkout
  /** "checkout" lets guests change the cart there. */
  checkoutFlow?: string;
  /** For how many minutes a loaded menu can be ordered from. */
  forceRefreshInterval?: number;
  /** Guests can enter promo codes. */
  discountInput?: boolean;
  /** Until when an order can be picked up. No page shows it yet. */
  pickUpTimeLimit?: number | string;
  /** What the orders of a mode must come to at least, and at most. */
  minTakeawayTotal?: number;
  minDeliveryTotal?: number;
  minDineinTotal?: number;
  maxTakeawayTotal?: number;
  maxDeliveryTotal?: number;
  maxDineinTotal?: number;

  // Prices
  /** The lines of cart and checkout have no prices. */
  hidePrice?: boolean;
  /** What costs nothing has no price. */
  hideZeroItemPrice?: boolean;
  /** Cart and buttons have no totals. The breakdown at the checkout has. */
  hideTotal?: boolean;
  /** Receipts show no prices of items and no taxes. */
  hideOrderHistPrice?: boolean;
  /** What checkout and receipt say of the charges. Also per language, as in `chargeDesc_zh`. */
  chargeDesc?: string;
  [localText: `chargeDesc_${string}`]: string | undefined;
  /** Totals are rounded by the next two settings, not as the currency has it. */
  checkoutTrimDecimals?: boolean;
  /** "roundhalfup", "rounddown", "roundup" or "roundtonear5". */
  checkoutTrimDecimalsMode?: string;
  checkoutTrimDecimalsPlace?: number;
  /** How discounts are rounded: "rounddown" or "roundup", else to the nearest. */
  discountRoundMode?: string;
  /** "round2discount" rounds the discount, "round2net" what is left to pay. */
  discountRoundMethod?: string;
  /** To how many decimals discounts are rounded. */
  discountRoundingPrecision?: number;
  /** Taxes are due on the service charge. */
  serviceChargeTaxable?: boolean;
  /** Taxes are due on the handling charge. */
  handlingChargeTaxable?: boolean;
  /** Taxes are due on what is paid with points. */
  pointsAsPaymentAfterTax?: boolean;
  /** Taxes are due on what a discount takes off. */
  taxIgnoreDiscount?: boolean;
  /** The one mode in which service is charged; all modes when absent. */
  serviceChargeApplyOrderType?: string;
  /** The service charge is worked out after the discount. */
  serviceChargeApplyAfterDiscounted?: boolean;
  /** The back end's id of the container that is sold with food to take away. */
  packageCode?: string;

  // The contact fields at the checkout
  /** `guestInfoOverride` and the brand's own list of fields win over these. */
  hideNameField?: boolean;
  hideEmailField?: boolean;
  hidePhoneField?: boolean;
  nameRequired?: boolean;
  emailRequired?: boolean;
  phoneRequired?: boolean;
}

/** Switches of the loyalty programme and of its pages. */
export interface CrmSettings {
  // Signing in
  /** The tab that is open at first: "phone" or "email". Without it, the programme's usual one. */
  initLoginType?: 'phone' | 'email';
  /** Phone and e-mail have no tabs. */
  hideLoginTabbar?: boolean;
  /** The pages of signing in stand on the brand's colour. */
  inputPageUsePrimaryColorBackground?: boolean;
  /** Members of Pentavio can bind their card. */
  pentavioEnableBindCard?: boolean;
  /** Members choose month and year of a date, not the day. */
  datePickerSkipDay?: boolean;
  /** Has no effect: no page shows the hint that it hides. */
  hideCrmHomeRegHint?: boolean;

  // The membership
  /** The member card leaves out the member's number. */
  hideMemberId?: boolean;
  /** The member card leaves out until when the membership holds. */
  hideExpiryDate?: boolean;
  /** The member card says what else the brand knows of the member. */
  displayMemberDetailsInMembershipPage?: boolean;
  /** The member card says what the points are worth, not how many there are. */
  showPointCashOnly?: boolean;
  /** The member card says what has to be spent for a point. */
  pointEarnable?: boolean;
  /** There is no history of points and rewards. */
  hideActivityView?: boolean;
  /** The history of points and rewards is one list, without tabs. */
  useCombinedActivityView?: boolean;
  /** The history of points and rewards leaves out what points were spent on. */
  hideRedemption?: boolean;
  /** The history of payments says the year. */
  transactionHistoryShowYear?: boolean;

  // Coupons and stamps
  /** There are e-stamps. */
  enableEstamps?: boolean;
  /** E-stamps can be given to a friend. */
  enableShareEstamps?: boolean;
  /** Coupons come by the day on which they begin, the latest first. */
  lastestCouponOnTop?: boolean;
  /** The code of a coupon says its number. */
  showCouponId?: boolean;
  /** Coupons that were used or have ended in the last month are listed, and none leads to the menu. */
  showNotActiveRewards?: boolean;
  /** Coupons have no button to order with them. */
  hideUseInMobileBtn?: boolean;
  /** A coupon can be scanned at the counter. */
  showScanButton?: boolean;

  // Stores and home page
  /** How many stores the locator asks for at a time. */
  maxFetchStore?: number;
  /** The locator lists no stores before the guest searches. */
  hideStoresBeforeSelectFilter?: boolean;
  /** The locator asks at first where to search. */
  showStoreFilterPopup?: boolean;
  /** The locator asks for the mode on the page of each store, not above its list. */
  selectStoreFromHome?: boolean;
  /** The lunmere edition's home page has fewer and smaller buttons. */
  homePageSmallBtnMode?: boolean;

  // Customer service
  /** The settings have no way to the customer service. */
  hideContactUs?: boolean;
  /** The address of the customer service, in place of the form. */
  contactUsRedirectTarget?: string;
}

/** A brand's wish for something to show on a page. An absent or empty list means "all". */
export interface LayoutRule {
  page?: string;
  channels?: string[];
  modes?: OrderMode[];
  component?: string;
}

/** Switches of the phone app and of the host app's ordering browser. */
export interface AppSettings {
  /** Per native platform, the app's address in its store. */
  applinks?: Record<string, string | undefined>;
  /** The address of the crash reports. Without it the app sends none. */
  appSentryDsn?: string;
  /** The ordering tab asks for no mode. */
  skipOrderPage?: boolean;
  /** Guests are sent no notifications. */
  disabledGuestPush?: boolean;
  /** The rondivo-hk edition's home page has no icon of its campaign. */
  disappearCompaignIcon?: boolean;
  /** The side menu's scanner takes the brand's own codes alone. */
  enabledQrcodeHandleInSlideMenu?: boolean;
  /** The settings offer to empty the cache of the ordering browser. */
  showClearCache?: boolean;

  // Ordering in a browser of the app's own
  /** The app orders there, not on its own pages. */
  useSdkForOrderingInApp?: boolean;
  /** Handed back to the app when that browser closes. */
  sdkClosedData?: Record<string, unknown>;
  /** Further address schemes that this browser hands to other apps, such as those of wallets. */
  externalProtocols?: string[];
  /** Handed to the app's shell for this browser. */
  addPaddingProtocols?: string[];
  /** Further parts of addresses at which this browser closes. */
  exitUniversalLinks?: string[];
  /** Menus are fetched past every cache. */
  addClearCacheToUrl?: boolean;
  /** The chat opens on the page, not in that browser. */
  disabledLinkOpenInApp?: boolean;
  /** Links of the brand's domain open their page in the app. */
  enabledUniversalLinkFeature?: boolean;

  // Tracking
  /** The app reports to Facebook's analytics. */
  enabledFacebookAnalytics?: boolean;
  /** Facebook's analytics get the application's own events, too. */
  enabledFacebookAnalyticsTessalyEvents?: boolean;
}

/**
 * What holds where nobody has set a value. These are types, which cost the first load nothing: whoever
 * reads such a setting passes its default, and no other compiles.
 */
export interface Defaults {
  alacarteGridItemShowDetailedControl: true;
  couponType: 'itemVoucher';
  'crm.datePickerSkipDay': true;
  digitalStoreMode: 'takeaway';
  displayModeAndStoreInByodSummary: true;
  enabledAccessories: true;
  'form.addressFields': [];
  hideDetailedAddress: true;
  hideStoreBaseOnTerminated: true;
  inputSeatsMaxValue: 20;
  isCombinedMembershipTags: true;
  isSplashNotBgOpague: true;
  itemPricePrecision: -1;
  itemSubGroupCollapse: true;
  marketingDefault: true;
  'menu.forceRefreshInterval': 60;
  menuReloadInSeconds: 10;
  orderMarketingDefault: true;
  paymeQrcodeDurationTime: 10;
  receiptDefaultValue: true;
  shareEstampOptions: [1, 2, 5, 10, 20, 25];
  sharePointOptions: [5, 10, 25, 50, 100, 250];
  showLastVisitedStoreDirectory: true;
  showMemberMarketing: true;
  taxCollapse: true;
  timeCutoffMode: ['takeaway', 'delivery'];
}
