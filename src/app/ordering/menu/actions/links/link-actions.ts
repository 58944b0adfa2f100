import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { OrderManager } from '../../../../engine/order/order-manager';
import { DeepLinkService } from '../../../../platform/container/deep-link.service';
import type { OrderAction } from '../../../../platform/container/links/order-action';
import { fetchOnTap } from '../../../../ui/dialogs/fetch-on-tap';
import { MenuPrompts } from '../../page/state/menu-prompts';

/** Takes to the guest what links and other screens have left for the menu page. */
@Injectable()
export class LinkActions {
  private readonly injector = inject(Injector);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly orderManager = inject(OrderManager);
  private readonly prompts = inject(MenuPrompts);

  /** Takes the whole queue when its turn has come; then each action waits for the one before. */
  runProcessPendingActions(): void {
    const { prompts, orderManager, deepLinkService } = this;
    if (!deepLinkService.orderActions.length) return;
    prompts.add('link', () =>
      orderManager.processActions(deepLinkService.popOrderActions(), (action) =>
        prompts.add('link', () => this.processPendingAction(action)),
      ),
    );
  }

  /** Few visits bring an action, so the menu comes without the code for it. */
  private async processPendingAction(action: OrderAction): Promise<void> {
    const file = await fetchOnTap(this.injector, () => import('./pending-actions'));
    if (!file) return;
    // The guest may have left the menu meanwhile, and finds this when he is back.
    if (!this.prompts.isPageShown) {
      return this.prompts.add('link', () => this.processPendingAction(action));
    }
    await runInInjectionContext(this.injector, () => new file.PendingActions()).process(action);
  }
}
