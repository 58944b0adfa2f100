import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { LazyService } from '../../../platform/container/lazy.service';
import { ExpiredSignIn, isExpiry } from '../../../shared/member/refresh/expired-sign-in';
import { readFailure } from '../../../ui/failure';
import type { MenuAddress } from '../page/state/menu-address';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';
import { ServiceState } from '../service/service-state';

/** Says why a menu could not be loaded, and signs out a member whose session has expired. */
@Injectable()
export class LoadFailure {
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly lazyService = inject(LazyService);
  private readonly orderContext = inject(OrderContext);
  private readonly expiredSignIn = inject(ExpiredSignIn);
  private readonly state = inject(MenuState);
  private readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);

  /** Where an expired session was told. The panel tries again by itself, and says nothing new. */
  private toldAt?: MenuAddress;

  /** @param reload Serves whoever is here after an expiry: the member with a new session, or a guest. */
  tell(error: unknown, reload: () => void): void {
    const { status, text } = readFailure(error);
    if (status === undefined) console.warn('The menu could not be loaded', error);
    const fallback = this.orderContext.store?.menu
      ? 'byod.components.no-service.unable-process-menu'
      : 'byod.components.no-service.restaurant-not-have-menu';
    this.service.fail(text || fallback);
    if (!isExpiry(error) || this.toldAt === this.state.address) return;
    this.toldAt = this.state.address;
    this.prompts.add('notice', () => this.endSession(error, reload));
  }

  private async endSession(error: unknown, reload: () => void): Promise<void> {
    // It has waited for its turn, and the menu may have come.
    if (!this.service.hasFailed) return;
    const isSignedOut = await this.expiredSignIn.end(error);
    if (isSignedOut) this.configService.clearAll();
    else this.toldAt = undefined;
    if (isSignedOut && this.platformService.isSDK()) {
      await this.lazyService.getService('RoutingService')?.finish({ logout: true });
    } else if (this.service.hasFailed && this.prompts.isPageShown) reload();
  }
}
