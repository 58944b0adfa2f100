/**
 * Every fixed delay of the application, in milliseconds. They stand together because many of them
 * meet: a dialog answers after it has closed, a list scrolls after its tabs have settled.
 */
export const DELAYS = {
  // Start-up and root
  /** From the first page until the main features are fetched. */
  preload: 2_000,
  /** So long they wait for that page. */
  firstPage: 10_000,
  /** The longest that a new init document waits for the page to come to rest before it is stored. */
  saveInitDocument: 3_000,
  /** So long the start waits for the bridge of the wallet around the page. */
  walletBridge: 3_000,
  /** From closing the dialogs of a signed-out member to the home page. */
  homeAfterLogout: 800,
  /** From closing the dialogs to the page that the container's finish record names. */
  finishAfterDialogs: 1_000,
  finishToHome: 100,
  /** A link of the app's own scheme waits this long before the ordinary waits begin. */
  specialLink: 1_000,
  /** From a link to its action when no dialog is open. */
  linkAction: 1_500,
  /** With a dialog open: from a link to the closing of the dialogs, and from there to the action. */
  linkClosesDialogs: 2_000,
  linkAfterDialogs: 500,
  /** From a download-app link to the home page, on which its action then takes place. */
  downloadLinkHome: 800,
  /** Inside the phone app, from the home page's start until it takes the start-up picture away. */
  homePreloader: 1_000,
  /** The same for the fuller home page of the group in the Philippines. */
  phHomePreloader: 2_000,
  rondivoHomePreloader: 1_500,
  /** From the return to the home page until the step goes on for which a member had to sign in. */
  pendingSignInStep: 1_000,
  /** From the closing of the side menu to the member's profile. */
  profileAfterMenu: 100,
  // Back end and storage
  requestTimeout: 55_000,
  /** How long JSON work may wait for a free worker. */
  jsonTaskTimeout: 120_000,
  /** Between two fetches of an order where live documents are not used. */
  orderPoll: 10_000,
  /** From a refused stream of live documents to the next try. */
  liveReconnect: 3_000,
  /** Between two looks at whether the guest has stayed on the page after all. */
  leaving: 500,
  /** So long the guest waits to hear whether a script that was missing can be had now. */
  missingScript: 10_000,
  /** From a page's reload until it must have gone. */
  stayed: 3_000,
  // Dialogs and history
  /** From a tap until the guest is shown that the next page's code is on its way. */
  pageWait: 300,
  /** From a history step to the page that is opened from there, at the least. */
  navigateAfterHistoryStep: 300,
  /** From the closing of a dialog to its forwarding and its follow-up action, at the least. */
  afterClose: 50,
  /** The longest that anything waits for a history step. */
  historyStepLimit: 1_000,
  /** A history event counts as "going back" for at least this long. */
  backwardWindow: 10,
  /** A page's refresh timer runs only with a longer period. */
  shortestUiRefresh: 500,
  /** The tick or cross of a payment's result begins to draw itself. */
  resultStroke: 10,
  auxDialogAnswer: 20,
  toast: 2_000,
  /** A toast with a button stays longer. */
  snack: 5_000,
  // Caches
  memoLifetime: 500,
  imageMemoLifetime: 5_000,
  fallbackPictureMemoLifetime: 3_000,
  hoursMemoLifetime: 1_000,
  memoSweep: 3_000,
  memoSweepGrace: 5,
  cacheFlush: 900_000,
  debounce: 500,
  // Device, containers and tracking
  /** From the shell's app-link event to the listeners. */
  appLink: 1_000,
  gpsTimeout: 10_000,
  /** Between two camera pictures that are searched for a QR code. */
  scanFrame: 500,
  /** The wait before a push topic is subscribed to, for each language of the brand. */
  pushTopic: 1000,
  /** A call to the mini program has a time-out only when that is longer than this. */
  shortestMiniProgramTimeout: 2000,
  /** How long the toast of a typed error stays. */
  errorToast: 1000,
  /** From the first page to the debug service, which nothing on the screen waits for. */
  debugSetup: 5000,
  /** From the loading of the debug console until its panel can be dragged. */
  debugPanelReady: 500,
  /** From the loading of the debug console until its trigger shows and it is written to. */
  debugConsoleReady: 2000,
  // Ordering engine
  /** The checkout prices the order again once the dialog that changed it has closed. */
  checkoutHook: 500,
  /** From the tap, or the answer to the question, until a set is copied or removed. */
  setLineChange: 300,
  /** Taps on add-ons within this time lead to one pricing. */
  addOnPricing: 1_000,
  /** From the linking of a partner card to the price that counts it in. */
  partnerBindPricing: 500,
  /** Between two looks at the window in which the guest signs in at the partner's. */
  partnerWindowPoll: 1_000,
  ruleLineMemoLifetime: 5_000,
  /** Pictures are preloaded only after the menu has been drawn. */
  imagePreloadStart: 500,
  imagePreloadPause: 10,
  imagePreloadTimeout: 30_000,
  // Shared components
  layoutMeasuring: 1_000,
  /** The language button waits for the start-up to settle on a language. */
  languageShortcut: 500,
  /** The longest pause between two clicks that count towards showing the version. */
  versionClicks: 1_000,
  /** After a throttled click, further ones are dropped for this long. */
  clickThrottle: 300,
  /** A finger's taps on one spot belong together when they follow each other within this time. */
  sameTaps: 800,
  /** So long a button must have lain under the finger before it can be meant. */
  unseenButton: 400,
  /** Tiles are measured when the observer has been quiet for this long. */
  visibilityCheck: 50,
  /** A picture that arrives sooner came from the cache and shows without a fade. */
  imageFadeThreshold: 500,
  // Landing pages and popups
  /** From the drawing of a landing page to the ads that pop up over it. */
  landingAds: 1_500,
  /** Without an answer by then, a food court's page offers to try again. */
  courtAnswer: 5_000,
  /** Before the chat page starts the widget itself, and between its looks for the close control. */
  chatStart: 3_000,
  chatCloseSearch: 1_500,
  // Menu page
  /** After a scroll that it was asked for, the grid does not report the sections that pass by. */
  gridSilence: 1_000,
  /** Between two widenings of the range of sections that the grid keeps. */
  gridBufferGrowth: 1_000,
  /** Between two redraws of the grid without any event: dishes come and go with the time. */
  gridStockLifetime: 10_000,
  /** The screen must have been free this long before the menu page opens something by itself. */
  promptTurn: 100,
  /** From the choice of a category to the scroll that leads there. */
  categoryScroll: 300,
  /** After that scroll has begun, the tabs do not follow the grid for this long. */
  tabsIgnoreGrid: 500,
  /** Before the menu loads for a guest who is back from the partner programme's sign-in. */
  partnerReturn: 1_000,
  /** Before a whole order is offered again; the stock has arrived by then. */
  reorder: 1_000,
  /** From the choice of coupons to the dialog in which their items are picked. */
  unlockStep: 100,
  /** How long the guest reads that a link's item cannot be had. */
  linkItemToast: 3_000,
  /** One step of a countdown in seconds. */
  countdownTick: 1_000,
  /** From the choice of a category group until the first of its new tabs is centred. */
  centerFirstTab: 20,
  /** After a choice in the category overview, the two bars of tabs move one after the other. */
  centerGroupTab: 200,
  centerGroupCategoryTab: 500,
  /** The longest that a carousel waits for the page to come to rest before it fetches its library. */
  carouselStart: 500,
  /** How long a banner of a carousel stays. */
  bannerTurn: 2_500,
  /** The same for the news on the member home of an edition. */
  newsTurn: 5_000,
  // Payment
  /** After a form was posted to a provider, no further order is posted for this long. */
  formPostLock: 15_000,
  /** From the return to the phone app until the page can be used again: a provider's link has come by then. */
  backInApp: 2_000,
  /** From a session that the back end has opened until the card gateway is given it. */
  hostedSessionStart: 1_000,
  /** The card gateway's fields count as missing when they have not reported by then. */
  hostedFieldsLimit: 15_000,
  /** The total must stand still for so long before Stripe's payment element is made for it. */
  intentAmount: 500,
  /** After the phone app was asked for an Apple Pay sheet, a press is ignored for this long. */
  applePaySheet: 1_500,
  /** From the choice of WeChat Pay to the set-up of its script. */
  wechatSetUp: 200,
  /** From a wallet's refusal to its alert; its own sheet has gone by then. */
  walletFailure: 1_000,
  /** The longest that the drop-in's dialog waits for its script. */
  dropInScript: 15_000,
  /** A payment made elsewhere: until the guest is asked, between two checks, and for all of them. */
  verificationQuestion: 5_000,
  verificationPoll: 5_000,
  verificationLimit: 60_000,
  verificationLimitLocally: 10_000,
  // Item dialogs
  partnerMemoLifetime: 1_000,
  /** From the start of the scroll to a modifier group until its header shakes. */
  modifierGroupShake: 875,
  /** The list of an unlock dialog shakes when too little is chosen. */
  unlockListShake: 400,
  /** The search waits this long for the next letter. */
  searchTyping: 500,
  // Benefits
  /** How long the field says that a promo code was refused. */
  refusedCode: 2_500,
  // Directory
  /** A list looks at most this often whether its end has come near. */
  nextPage: 150,
  /** From a scanned code until the page is told that had asked for it: the guest is back there. */
  scannedCode: 800,
  /** How long store names lose their colour, so that the phone app on iOS draws them anew. */
  storeNameRepaint: 100,
  /** A list of stores has been drawn by then. */
  storeNamesSettled: 500,
  /** A search for an address waits this long for the next letter or digit. */
  addressTyping: 500,
  /** From closing the address pages to the directory with the stores that deliver there. */
  storeChoiceAfterAddress: 100,
  /** From the showing of a map until its script is loaded: the page comes first. */
  mapScript: 500,
  /** From the showing of the directory's page until its lists begin to load. */
  directoryContent: 500,
  /** A list that scrolls has its names painted again at most so often. */
  scrolledNames: 100,
  // Placed orders
  /** From the showing of a paid order until the cart is cleared a second time. */
  clearCartAgain: 1_500,
  /** How long the guest reads that something was copied. */
  copied: 1_000,
  /** The recent orders are asked for once the member has not changed for this long. */
  memberSettled: 1_000,
  // Rewards
  /** From the showing of the stamp cards’ page until it takes them from the member’s record. */
  stampCards: 500,
  /** From the showing of the e-stamps until they are loaded with a fresh member. */
  estampMember: 100,
  // Sign-in
  /** The longest that a tap waits for the captcha's script. */
  captchaScript: 5_000,
  /** From the choice of a field until the page moves it above the keyboard, which stands by then. */
  fieldScroll: 1_000,
  /** How long a member reads that the password is changed before the page leads on. */
  signInAfterReset: 2_000,
  /** From the new address to the step that takes its code; the keyboard has gone by then. */
  codeAfterEmail: 1_000,
  /** From the end of editing a profile to the sheet that changes its e-mail address. */
  changeEmailSheet: 300,
  // Rewards
  /** From the opening of the rewards to the lists with the member’s new points. */
  rewardMember: 100,
  /** From the closing of a detail in which a reward was redeemed to the new lists. */
  rewardReload: 500,
  // Checkout
  /** From the payment entries to the chosen one's component; its place is drawn by then. */
  paymentComponent: 300,
  /** From a sign-in at the checkout to the member's price. */
  priceAfterSignIn: 300,
  /** After an answered post, the next is refused for this long. */
  afterPost: 3_000,
  /** After the answer to a post was lost, the longest that the guest waits to hear whether the order stands. */
  lostAnswer: 10_000,
  /** How long the guest reads that the address lacks its details. */
  addressToast: 3_000,
  /** So long a wallet's mini program may take to tell who uses it. */
  walletAnswer: 10_000,
} as const;
