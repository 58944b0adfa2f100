/*
 * Picks the agreements that belong at the foot of the page and decides whether the cookie bar
 * shows. On start, the context's agreements pass through the same filter twice, once for the home
 * list and once for the cookie consent, and the home list also takes the order mode from the
 * route. The state of the cookie bar is kept in local storage under one key, so it outlasts the
 * component. The service that opens an agreement arrives later, through a lazily loaded module,
 * and until then a click on an agreement does nothing.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { PlatformService } from '../../core/shell/platform.service';
import type { Agreement } from '../../model/member/agreement';
import type { OrderMode } from '../../model/order/order-mode';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { LazyService } from '../../platform/container/lazy.service';
import { NavParams } from '../../platform/navigation/nav-params';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { BUILD_SETTINGS } from '../../util/build-settings';
import type { AgreementService } from '../agreements/agreement.service';
import { IconComponent } from '../pictures/icon.component';
import { AcceptedPaymentsComponent } from './accepted-payments.component';
import { isValidInFooter } from './footer-rules';
import { PoweredByComponent } from './powered-by.component';

const COOKIE_MARK = 'showCookieConsent';

/** The foot of a web page: cookie bar, accepted payments, agreements and small print. */
@Component({
  selector: 'app-footer',
  imports: [
    AcceptedPaymentsComponent,
    IconComponent,
    LocaleStringPipe,
    PoweredByComponent,
    TranslatePipe,
  ],
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FooterComponent implements OnInit {
  readonly lazyService = inject(LazyService);
  readonly lazyLoadService = inject(LazyLoadService);
  readonly platformService = inject(PlatformService);
  readonly route = inject(ActivatedRoute);
  readonly context = inject(SubscribeService);

  @Input({ transform: booleanAttribute }) showPaymentIcons = false;

  /**
   * Field initialisers run from top to bottom, so `route` has to stay declared above this.
   */
  readonly navParams = Object.assign(new NavParams(), { route: this.route });
  /** The cookie bar shows while this is not "false". */
  showCookie = LocalStorageService.getText(COOKIE_MARK);
  agreements: Agreement[] = [];
  cookieConsent?: Agreement;
  /** There once the ordering module has loaded. */
  agreementService?: AgreementService;

  ngOnInit(): void {
    this.agreements = this.agreementSorting('home', 'all', this.navParams.get('mode'));

    // Undefined when no agreement passes the filter, hence the optional access below.
    this.cookieConsent = this.agreementSorting('cookie-consent').at(0);
    // With nothing stored and a frequency of "once", the field becomes "true" and the bar shows
    // now, while storage already says "false", so the next start reads "false" and keeps it
    // hidden.
    if (!this.showCookie && this.cookieConsent?.frequency === 'once') {
      this.showCookie = 'true';
      LocalStorageService.setText(COOKIE_MARK, 'false');
    }

    this.lazyLoadService.lazyLoad('byod', () => {
      this.agreementService = this.lazyService.getService('AgreementService');
    });
  }

  /** The brand's agreements for a trigger and a mode, of whatever kind. */
  agreementSorting(trigger: string, _kind = 'all', mode?: OrderMode): Agreement[] {
    // A context without agreements counts as an empty list.
    const agreements = this.context.agreements ?? [];
    return agreements.filter((agreement) => this.isAgreementValid(agreement, trigger, mode));
  }

  isAgreementValid(agreement: Agreement, trigger: string, mode?: OrderMode): boolean {
    const channel = this.platformService.getMenuChannel();
    return isValidInFooter(agreement, { trigger, channel, mode });
  }

  agreementClicked(list: Agreement[]): void {
    this.agreementService?.showAgreement(list, 'home');
  }

  hideCookie(): void {
    // The field hides the bar at once; the stored copy keeps it hidden the next time the footer is
    // created.
    this.showCookie = 'false';
    LocalStorageService.setText(COOKIE_MARK, this.showCookie);
  }

  contactUs(): void {
    location.assign(`mailto:${BUILD_SETTINGS.customerServiceEmail}`);
  }
}
