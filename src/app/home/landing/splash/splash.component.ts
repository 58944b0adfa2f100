/*
 * Shows the head of a landing page for a store, a food court or a brand, whichever layout the
 * inputs and the address lead to. The logo, the welcome picture, the hours and the set of hidden
 * details are worked out together, when the context's place becomes another object. The button
 * text and the phone are read anew at each check. The order button keeps the ready flag and the
 * session that come in as inputs, and takes each press that does not end in a reload. The order
 * history has a way of its own, through the ordering service.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  inject,
  Input,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderSession } from '../../../core/context/order/order-session';
import type { SwitchKey } from '../../../core/context/setting-key';
import type { Ad } from '../../../model/store/ad';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { cssUrl } from '../../../util/page/css-url';
import { maskPhoneNumber } from '../../../util/phone/mask-phone-number';
import { patchUrl } from '../../../util/picture-address';
import { LandingBaseComponent } from '../base/landing-base.component';
import { BannerComponent } from '../blocks/banner.component';
import { getOpeningHoursDescription, type HoursLine } from './opening-hours-lines';
import { OrderButton } from './order-button';
import { detailsFor, type SplashDetail, type SplashLayout } from './splash-details';
import { logoOf, themePicture } from './splash-pictures';

/** What a setting of the brand's can hide. */
const HIDING_SETTINGS: [SplashDetail, SwitchKey][] = [
  ['name', 'hideStoreName'],
  ['location', 'hideLocation'],
  ['logo', 'hideStoreLogo'],
  ['fullPhone', 'hideStorePhoneInfoInSplashPage'],
  ['openingHours', 'hideStoreHours'],
];

const WELCOME_WIDTH = 512;

/** The top of a landing page: where the guest is, and the way to the menu. */
@Component({
  selector: 'app-splash',
  imports: [BannerComponent, IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './splash.component.html',
  styleUrl: './splash.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SplashComponent extends LandingBaseComponent implements OnChanges, DoCheck {
  private readonly ordering = inject(OrderNowService);
  readonly orderButton = new OrderButton(this);

  @Input() storeMode = false;
  @Input() courtMode = false;
  /** The page could not load what it needs. The order button then loads it again. */
  @Input() session?: boolean;
  @Input() showPayNow?: boolean;
  @Input() banners: Ad[] = [];
  /** Turned to true, it presses the order button. */
  @Input() triggerOrderNow?: boolean;
  /** The page is scrolled, and the place shows in short. */
  @Input() changeScrollLogo = false;
  /** The page has loaded what it needs, or has failed to. */
  @Input()
  get ready(): boolean {
    // The flag lives in the order button alone, so the template and the button cannot disagree.
    // The button is a field initializer, so it exists before Angular sets the first input.
    return this.orderButton.ready;
  }
  set ready(ready: boolean) {
    this.orderButton.ready = ready;
  }
  /** The table's ordering session. */
  @Input()
  get sessionData(): OrderSession | null | undefined {
    return this.orderButton.session;
  }
  set sessionData(session: OrderSession | null | undefined) {
    this.orderButton.session = session;
  }

  /**
   * The address is read once, when the block is created. The layout and both taps rest on these
   * values.
   */
  readonly spot = this.navParams.get('spot');
  readonly mode = this.navParams.get('mode');
  private readonly key = this.navParams.get('key');
  private readonly storeId = this.navParams.get('storeId');
  private readonly brandId = this.navParams.get('brandId');

  logoUrl?: string;
  openingHoursDesc: HoursLine[] = [];
  /** Whose table it is: the last digits of a phone number. */
  massedPhone: string | null = null;
  protected welcomeUrl?: string;
  protected hasBacking = false;
  private hidden = new Set<SplashDetail>();
  /**
   * The place that was last drawn. It starts undefined, so while the place is undefined too
   * nothing is drawn: no detail is hidden by a setting yet, and there is no backing.
   */
  private drawn?: object | null;

  get isDesktop(): boolean {
    return !this.platformService.isMobile();
  }

  /**
   * A store shows its details on each device, a food court or a brand only off the desktop.
   */
  get isShowContentDetails(): boolean {
    return this.layout === 'store' || !this.isDesktop;
  }

  /** The store, food court or brand that the page is about. */
  protected get place() {
    // The layout names double as keys of the context, so a new layout needs a context entry of the
    // same name.
    return this.context[this.layout];
  }

  protected get phone(): string | undefined {
    return this.layout === 'store' ? this.context.store?.fullPhone : undefined;
  }

  protected get buttonText(): string {
    // The order matters: a page that is still loading says so even when the session flag is set,
    // and the offer to retry comes only once loading has ended.
    if (!this.ready) return 'loading-menu';
    if (this.session) return 'retry-loading';
    return this.mode === 'view' ? 'view-menu' : 'order-now';
  }

  private get layout(): SplashLayout {
    // Food court mode wins over a store in the address: with courtMode true and a storeId present,
    // the layout is still 'court'. Without either, a storeId alone is enough for 'store'.
    if (this.courtMode) return 'court';
    return this.storeMode || this.storeId ? 'store' : 'brand';
  }

  /**
   * Angular sets the inputs before it calls this, so the getters already give the new values, and
   * the destructured names only tell which input changed. A new session without a phone leaves the
   * former digits standing. The button is pressed on the change to true, so a second press needs
   * the input to go back to false first.
   */
  ngOnChanges({ sessionData, triggerOrderNow }: SimpleChanges): void {
    const phone = sessionData && this.sessionData?.extra?.bindMember?.phone;
    if (phone) this.massedPhone = maskPhoneNumber(phone);
    if (triggerOrderNow && this.triggerOrderNow) this.orderClicked();
  }

  /** The page may be loading the place while the block shows already. */
  ngDoCheck(): void {
    // Places are compared by identity, so a record that is altered in place is not drawn again.
    // The hook runs before the block's own template is checked, which lets the new values show in
    // the same pass.
    const { place } = this;
    if (this.drawn === place) return;
    this.drawn = place;
    this.draw();
  }

  override canLogin(): boolean {
    return !this.settingManager.get('hideLoginBtn') && super.canLogin();
  }

  orderClicked(): void {
    // After a failed load the tap reloads the whole page and never reaches the order button.
    if (this.ready && this.session) return location.reload();
    const { storeMode, courtMode, mode, brandId, key, spot } = this;
    // A storeId in the address is passed on only in the store layout. A food court page that
    // carries one sends undefined, so the order is not tied to that store.
    const storeId = this.layout === 'store' ? this.storeId : undefined;
    void this.orderButton.press({ storeMode, courtMode, mode, brandId, storeId, key, spot });
  }

  orderHistoryClicked(): void {
    const { storeId, mode, spot, key } = this;
    // The brand in the address comes first, and the context's brand fills in when the address
    // names none.
    const brandId = this.brandId ?? this.context.brandId;
    this.ordering.orderHistoryClicked({ storeId, brandId, mode, spot, key });
  }

  protected shows(detail: SplashDetail): boolean {
    // Settings can only take details away, never add them. On a desktop, a food court has just
    // 'orderNow' and 'orderHistory', so 'logo' gives false whatever the settings say.
    return !this.hidden.has(detail) && detailsFor(this.layout, this.isDesktop).has(detail);
  }

  private draw(): void {
    const { brand, court, store } = this.context;
    const { settingManager } = this;
    // Keeps the pairs whose setting is on. With 'hideStoreName' and 'hideStoreHours' set, the
    // hidden details are 'name' and 'openingHours'.
    const hiding = HIDING_SETTINGS.filter(([, setting]) => settingManager.get(setting));
    this.hidden = new Set(hiding.map(([detail]) => detail));
    this.hasBacking = !this.courtMode && !settingManager.get('isSplashNotBgOpague', true);

    // The context may hold a store while the page is about a brand. Leaving it out here keeps that
    // store's pictures off the brand's page.
    const own = this.layout === 'store' ? store : undefined;
    // A food court uses only its own logo. Otherwise the search goes through the store's theme,
    // the store's pictures, the brand's theme and the brand's pictures, and stops at the first
    // address found.
    this.logoUrl = this.courtMode ? court?.images?.['logo']?.url : logoOf(own, brand);
    // The brand stands in only when there is no store at all. A store whose theme has no welcome
    // picture gets none, unlike the logo, which falls back to the brand's.
    const welcome = this.courtMode
      ? patchUrl(themePicture(court, 'welcome'), 0)
      : patchUrl(themePicture(own ?? brand, 'welcome'), WELCOME_WIDTH);
    this.welcomeUrl = welcome ? cssUrl(welcome) : undefined;
    // The brand layout reads the store's hours here as well, but its list of details has no
    // 'openingHours', so shows() answers false for them.
    this.openingHoursDesc = getOpeningHoursDescription((this.courtMode ? court : store)?.openings);
  }
}
