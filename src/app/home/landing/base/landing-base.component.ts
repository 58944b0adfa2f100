import { Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AdService } from '../../../core/ads/ad.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { memberOf } from '../../../core/context/member/member-record';
import { isProgrammeOpen } from '../../../core/context/member/programme-rules';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { HomeService } from '../../../platform/container/home.service';
import { NavParams } from '../../../platform/navigation/nav-params';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** What the landing pages and their blocks have in common. A block reads its page's address. */
@Directive()
export abstract class LandingBaseComponent {
  readonly settingManager = inject(SettingManager);
  readonly t = inject(TranslateService);
  readonly context = inject(SubscribeService);
  readonly router = inject(Router);
  readonly route = inject(ActivatedRoute);
  readonly routingService = inject(RoutingService);
  readonly homeService = inject(HomeService);
  readonly adService = inject(AdService);
  readonly platformService = inject(PlatformService);
  readonly navParams = Object.assign(new NavParams(), { route: this.route });

  /** Whether a member is signed in; a device guest is none. */
  isLoggedIn(): boolean {
    return !!memberOf(this.context.member);
  }

  /** Whether members can sign in here, for the way of ordering that the address names. */
  canLogin(): boolean {
    return isProgrammeOpen(this.context, this.navParams.get('mode'));
  }
}
