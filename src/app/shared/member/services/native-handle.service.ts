import { inject, Injectable, NgZone } from '@angular/core';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { openWindow } from '../../../core/shell/outside-links';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { CrmBaseService } from '../../../ui/crm-base.service';

/** Opens ordering in the browser of a native container that hosts the member area. */
@Injectable({ providedIn: 'root' })
export class NativeHandleService extends CrmBaseService {
  private readonly routingService = inject(CrmRoutingService);
  private readonly zone = inject(NgZone);

  isNative(): boolean {
    return !!this.context.app?.externalService?.isNative?.();
  }

  /** A new window stands in for a browser that is missing or fails. */
  openByod(url: string, member: MemberRecord): void {
    const browser = this.context.app?.platewiseService;
    if (!browser) return openWindow(url);
    try {
      browser.openUrl(url, member, (result) => {
        if (result?.toAppHistoryPage) this.zone.run(() => this.routingService.goByodHistoryPage());
      });
    } catch {
      openWindow(url);
    }
  }
}
