/*
 * Prepares the pictures, texts and opening hours of the splash and handles its buttons. ngOnInit
 * reads the context once, so the brand, store and ads must be in place before the component is
 * created; later changes there do not reach the logo, the pictures or the list of hours. The
 * values taken from the page's parameters travel unchanged into the order calls, while signing in
 * or out depends on the member's state at the click.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { getOpeningHoursDescription, type HoursLine, logoOf, themePicture } from '../../../home';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BaseComponent } from '../../../ui/base.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { cssUrl } from '../../../util/page/css-url';
import { patchUrl } from '../../../util/picture-address';
import { adsPicture } from './ads-picture';

/**
 * The width given to patchUrl for both background pictures.
 */
const PICTURE_WIDTH = 512;

/** Where the visitor is, and three ways on: ordering, signing in or out, and the orders so far. */
@Component({
  selector: 'app-splash',
  imports: [IconComponent, ImgComponent, LocaleStringPipe, NgTemplateOutlet, TranslatePipe],
  templateUrl: './olvane-splash.component.html',
  styleUrl: './olvane-splash.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OlvaneSplashComponent extends BaseComponent implements OnInit {
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly ordering = inject(OrderNowService);

  @Input({ transform: booleanAttribute }) changeScrollLogo = false;
  @Input({ transform: booleanAttribute }) storeMode = false;
  @Input({ transform: booleanAttribute }) displayDesktopBtn = false;

  readonly spot = this.navParams.get<string>('spot');
  readonly mode = this.navParams.get('mode');
  private readonly key = this.navParams.get<string>('key');
  private readonly storeId = this.navParams.get<string>('storeId');
  private readonly brandId = this.navParams.get<string>('brandId');

  logoUrl?: string;
  openingHoursDesc: HoursLine[] = [];
  readonly hideStoreHours = !!this.settingManager.get('hideStoreHours');
  protected adsUrl?: string;
  protected welcomeUrl?: string;

  protected get orderText(): string {
    return this.mode === 'view' ? 'home.brand-page.view-menu' : 'home.brand-page.order-now';
  }

  /**
   * The text follows the same test as olvanePassportClicked, so the button says what a click will
   * do.
   */
  protected get passportText(): string {
    return this.isLoggedIn() ? 'crm.home.side-menu.logout' : 'crm.login.olvane-passport';
  }

  /** A brand with a single store tells when that opens. */
  protected get firstHours(): { startTime?: string; endTime?: string } | undefined {
    // Just the first weekday entry is read. Without a store, openings or entries the result is
    // undefined.
    return this.context.store?.openings?.weekdays?.[0];
  }

  ngOnInit(): void {
    const { ads, brand, store } = this.context;
    // Outside store mode the store is left out here, so that the logo and the welcome picture are
    // those of the brand even if the context holds a store.
    const own = this.storeMode ? store : undefined;
    // A missing or empty address gives undefined instead of a CSS value that points nowhere.
    const background = (url?: string | null) => {
      const patched = url && patchUrl(url, PICTURE_WIDTH);
      return patched ? cssUrl(patched) : undefined;
    };
    this.logoUrl = logoOf(own, brand);
    this.adsUrl = background(adsPicture(ads));
    // A store without a welcome picture of its own falls back to that of the brand.
    this.welcomeUrl = background(themePicture(own, 'welcome') ?? themePicture(brand, 'welcome'));
    // This takes the store of the context, not own, so the hours are also filled in for a brand
    // whose context has a store.
    this.openingHoursDesc = getOpeningHoursDescription(store?.openings);
  }

  orderClicked(): void {
    const { storeMode, storeId, mode, brandId, key, spot } = this;
    this.ordering.orderNowHandle({ storeMode, storeId, mode, brandId, key, spot });
  }

  olvanePassportClicked(): void {
    if (this.isLoggedIn()) this.logoutClicked();
    else {
      // The current query parameters go along to the sign-in, so that store, mode and spot are not
      // lost on the way.
      const { queryParams } = this.route.snapshot;
      this.routingService.navigateModal(groupSignIn(this.context), {}, { queryParams });
    }
  }

  logoutClicked(): void {
    const question = this.t.instant('crm.home.side-menu.msg.logout-confirm');
    // Any answer other than 'confirm' leaves the member signed in.
    this.dialogService.showConfirm('', question).subscribe((answer) => {
      if (answer === 'confirm') void this.memberContextManager.signOut();
    });
  }

  orderHistoryClicked(): void {
    const { storeId, mode, spot, key } = this;
    // The brand in the address goes first, and the context fills the gap. orderClicked has no such
    // fallback and passes on the address's value alone.
    const brandId = this.brandId ?? this.context.brandId;
    this.ordering.orderHistoryClicked({ storeId, brandId, mode, spot, key });
  }
}
