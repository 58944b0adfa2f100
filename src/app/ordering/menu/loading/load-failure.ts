import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { LazyService } from '../../../platform/container/lazy.service';
import { readFailure } from '../../../ui/failure';
import { Questions } from '../actions/questions';
import { MenuPrompts } from '../page/state/menu-prompts';
import { ServiceState } from '../service/service-state';

const SESSION_EXPIRED = 406;

/** Says why a menu could not be loaded, and signs out a member whose session has expired. */
@Injectable()
export class LoadFailure {
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly lazyService = inject(LazyService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly orderContext = inject(OrderContext);
  private readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);
  private readonly questions = new Questions();

  private hasPopupSessionExpiredDialog = false;

  tell(error: unknown): void {
    const { status, text } = readFailure(error);
    if (status === undefined) console.warn('The menu could not be loaded', error);
    const fallback = this.orderContext.store?.menu
      ? 'byod.components.no-service.unable-process-menu'
      : 'byod.components.no-service.restaurant-not-have-menu';
    this.service.fail(text || fallback);
    if (status !== SESSION_EXPIRED || this.hasPopupSessionExpiredDialog) return;
    this.hasPopupSessionExpiredDialog = true;
    this.prompts.add('notice', () => this.handleSessionExpiredError(text));
  }

  private async handleSessionExpiredError(message: string): Promise<void> {
    await this.questions.tell('', message);
    await this.memberContextManager.signOut({ hasExpired: true });
    this.configService.clearAll();
    if (!this.platformService.isSDK()) return;
    await this.lazyService.getService('RoutingService')?.finish({ logout: true });
  }
}
