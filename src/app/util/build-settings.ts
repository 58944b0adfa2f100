/**
 * What the operator of a deployment supplies. Everything here reaches every browser, so nothing
 * here is secret. An empty host means the page's own origin; an empty script address switches the
 * service off.
 */
export const BUILD_SETTINGS = {
  // Back end
  /** Where the init document comes from. */
  initHosts: { production: '', test: '' },
  /** The API host until an init document names one. */
  defaultApiHosts: { production: '', test: '' },
  /** Picture hosts that resize on request: that of users' own pictures, and the content service's. */
  userContentImageHost: 'googleusercontent.com',
  contentImageHosts: ['images.tessaly.example', 'images-cn.tessaly.example', 'cdn.tessaly.example'],
  /** Hosts that take a size suffix such as "=w500". A path stands for the page's own origin. */
  resizingImageHosts: ['googleusercontent.com', '/pictures/'],
  /** The origin of the content store, whose pictures are drawn from their source files. */
  contentHost: 'https://content.tessaly.example',
  // Brands and phone apps
  /** The app's pages in the stores, for a brand that names none. */
  appStoreLinks: { ios: '', android: '' },
  /** The brand whose guests accept a whole list of agreements with one press. */
  singleButtonAgreementBrandId: '',
  /** The brands whose checkout names no preparation time for dining in. */
  brandsWithoutDineinDelay: [] as string[],
  /** The brands whose own app has a picture behind the directory's notch strip. */
  notchBrandIds: [] as string[],
  /** The brand of the gvl edition. Empty, it is no brand's. */
  gvlBrandId: '',
  /** The brand of a member's history where nothing else names one. */
  historyBrandId: '',
  /** The menu group that sells top-ups of the e-wallet, for a store that names none. */
  ewalletGroupId: 'ecredit',
  /** The store that the developers' scan page opens. */
  scanTestLink: { host: '', storeId: '5' },
  /** The brand of each region. That of Hong Kong is also the app id where no shell names one. */
  regionBrandIds: { HK: '1', MO: '2' },
  /** The only phone app whose console stays on. */
  sdkTestAppId: 'example.tessaly.sdktest',
  /** The group whose guests live in its hotels. Empty, it is that of the init document. */
  hotelGroupId: '',
  /** The ordering pages that the member area shows in a frame. Empty, there is no frame. */
  embeddedOrderingPage: '/order/store/5/mode/dinein',
  // Links and containers
  /** Scanned codes of these domains, and of hosts below them, may be given the member's session. */
  orderingDomains: ['tessaly.example'],
  /** The PayMe wallet app: its URL scheme on iOS, its package name on Android. */
  payMeApp: { ios: 'hsbcpaymepay://', android: 'hk.com.hsbc.paymefromhsbc' },
  /**
   * Google Maps' browser script, without a query: the page asks for the service's present release. What
   * a brand's key (`gmapKey`) needs is in the README.
   */
  mapsScript: '/stand-ins/maps.js',
  /** The JSON endpoint of Google's Geocoding. It refuses keys that are limited to websites. */
  geocodingUrl: '/stand-ins/geocode.json',
  // Sign-in
  /** The invisible captcha: its browser script and its keys, of 40 characters each. */
  captchaScript: '/stand-ins/recaptcha.js',
  captchaSiteKeys: {
    production: 'stand-in-captcha-key-for-production-0001',
    test: 'stand-in-captcha-key-for-test-sites-0001',
  },
  /** The browser scripts with which Google and Facebook sign their users in. */
  googleSignInScript: '/stand-ins/gsi.js',
  facebookScript: '/stand-ins/fb.js',
  // Payment
  /** The other wallet apps, named in the way of `payMeApp`. */
  walletApps: {
    alipayCN: { ios: 'alipay://', android: 'com.eg.android.AlipayGphone' },
    alipayHK: { ios: 'alipayhk://', android: 'hk.alipay.wallet' },
    mPay: { ios: 'mpay://', android: 'com.macaupass.rechargeEasy' },
    octopus: { ios: 'octopus://', android: 'com.octopuscards.nfc_reader' },
    weChat: { ios: 'weixin://', android: 'com.tencent.mm' },
  },
  /** Where the form of an eNETS payment is posted. */
  enetsHosts: { production: '/stand-ins/enets', test: '/stand-ins/enets' },
  /**
   * Stripe's browser script in the release "dahlia", https://js.stripe.com/dahlia/stripe.js: later ones
   * draw no buttons for a phone's wallet. Without an address, Stripe's library fetches this one.
   */
  stripeScript: '/stand-ins/cards/stripe.js',
  /** The browser scripts of other card providers, and of Google Pay. */
  omiseScript: '/stand-ins/cards/omise.js',
  xenditScript: '/stand-ins/cards/xendit.js',
  googlePayScript: '/stand-ins/cards/google-pay.js',
  /** Serves the Mastercard gateway's session script, for a configuration without an `APIHost`. */
  mpgsHost: '/stand-ins/cards',
  /**
   * Serves Adyen's script and style sheet, below "/checkoutshopper/sdk/", in the version that a payment
   * configuration names. Versions 3 to 5 are served, later ones are not.
   */
  adyenHost: '/stand-ins/wallets',
  /** WeChat's JS-SDK, version 1.6.0. */
  wechatScript: '/stand-ins/wallets/wechat.js',
  /** Where a guest gets the app that a GoPay address needs. */
  gojekStorePages: {
    ios: 'https://apps.example/gojek',
    android: 'https://play.example/gojek',
  },
  // Checkout
  /** The public ordering site, for a brand without a domain of its own. */
  orderingSites: { production: '', test: '' },
  /** Brings a page the bridge to the wallet whose mini program shows it. Only wallets know it. */
  walletBridgeScript: 'https://appx/web-view.min.js',
  /** The script of Google Pay's mini-app container. */
  gpayMiniScript: '/stand-ins/wallets/google-pay-mini.js',
  /** The China wallet's message templates, for when it names none itself. */
  walletMessageTemplates: [
    '20220317111511880610000400188576',
    '20220317111511880610000800186916',
    '20220317111511880610003100185034',
    '20220317111511880610008800183417',
  ],
  // Tracking
  /** Where events go while the analytics service is `raw`. Without a host they go nowhere. */
  measurement: { host: '', id: '', apiSecret: '' },
  /** The store named in a purchase when neither the order nor the context has one. */
  fallbackStoreId: '0',
  /** The affiliate service's browser script, and the tracking domain of the partner programme. */
  affiliateScript: '',
  affiliateDomain: '',
  /** Loaded only for brands that have a pixel id. */
  facebookPixelScript: 'https://connect.facebook.net/en_US/fbevents.js',
  /** The operator's own app API, ending in "/api/". Its failures are not reported as ours. */
  operatorAppApi: '',
  // Brand editions
  /** The brands that have their own look within an edition. */
  editionBrands: { lunmere: '50', talvero: '47', cosmira: '52', pembrockSg: '53' },
  // Chat and footer
  customerServiceEmail: 'hello@rondivo.example',
  /** The chat widget. A `sessionUrl` ends in "/pusher_webhook/session_begin". */
  chat: {
    script: '/stand-ins/chat.js',
    avatar: '',
    pageId: '',
    production: { botId: '', sessionUrl: '', apiKey: '' },
    test: { botId: '', sessionUrl: '', apiKey: '' },
  },
  /** The built-in footer directory: the brand of its help pages, its corporate and social pages. */
  footerDirectory: {
    brandId: '7',
    links: {
      worldwideStory: 'https://www.rondivo.example/story',
      localStory: 'https://www.rondivo.example/hong-kong-and-macau',
      joinUs: 'https://www.rondivo.example/careers',
      party: 'https://www.rondivo.example/party',
      workshop: 'https://www.rondivo.example/workshop',
      happyParty: 'https://www.rondivo.example/happy-party',
      membership: 'https://www.rondivo.example/rewards/join',
      privileges: 'https://www.rondivo.example/rewards/privileges',
      points: 'https://www.rondivo.example/rewards/points',
      youtube: 'https://video.example/rondivo',
      facebook: 'https://social.example/rondivo',
      instagram: 'https://photos.example/rondivo',
    },
  },
};
