/*
 * Carries the outcome of a closed container session over into the app. `take` deals with the
 * member first, then stores the contact, and last opens at most one page. It does not wait for the
 * member part, so a sign-out may still be going on while the rest is done. Navigation runs on
 * timers, which give open dialogs time to close.
 */
import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { injectLater } from '../../core/inject-later';
import { NativeAppListenerService } from '../../platform/container/native/native-app-listener.service';
import type { ClosedData } from '../../platform/container/native/sdk-records';
import { RoutingService } from '../../platform/navigation/routing.service';
import { MemberRefresh } from '../../shared/member/refresh/member-refresh.service';
import { DELAYS } from '../../util/delays';
import { isObject } from '../../util/is-object';
import { parseJson } from '../../util/parse-json';

/** Takes over what happened in the container browser, once that has closed. */
@Injectable({ providedIn: 'root' })
export class FinishRecord {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly routingService = inject(RoutingService);
  private readonly appListeners = inject(NativeAppListenerService);
  private readonly members = injectLater(MemberContextManager);
  private readonly memberRefresh = injectLater(MemberRefresh);

  take(record: ClosedData): void {
    // First: a member who leaves takes his contact along.
    void this.takeMember(record);
    // A record without an email or number overwrites the stored one instead of keeping it.
    this.configService.setLocal('tessaly-guest-email', record.guestEmail ?? '');
    this.configService.setLocal('tessaly-guest-phone', record.guestPhone ?? '');
    this.configService.removeLocal('tessaly-guest-countryCode');

    const { toAppDetailPage, orderId, storeId, toHomePage } = record;
    // An order goes before the home page when the record asks for both; with an id missing, the
    // home page is still tried.
    if (toAppDetailPage && orderId && storeId) {
      const path = `/order/store/${storeId}/order/${orderId}`;
      this.afterDialogs(() => this.routingService.navigate(path, { queryParams: { back: false } }));
    } else if (toHomePage === 'true') {
      this.afterDialogs(() => setTimeout(() => this.showHome(), DELAYS.finishToHome));
    }
  }

  /**
   * Without `logout` nothing is awaited, so all of this is done before `take` stores the contact.
   * With it, the new member is set only after `take` has returned.
   */
  private async takeMember({ logout, byodMemberStr }: ClosedData): Promise<void> {
    // Awaited, or its last events would sign the new member out again.
    if (logout) await this.members().signOut({ keepQueueTicket: true });
    const member = parseJson<MemberRecord | null>(byodMemberStr ?? '');
    if (isObject(member)) this.members().setMemberData(member);
    // Whoever has ordered there may have other points now, also if the app had handed him over.
    if (!this.memberContext.isMember()) return;
    this.memberRefresh().refreshInBackground({ brandId: this.context.brand?.id });
  }

  /**
   * Whether a dialog is open must be read before the call that closes it. Even without one, the
   * action runs only after `take` has returned.
   */
  private afterDialogs(action: () => void): void {
    const hasDialog = this.routingService.isAux();
    if (hasDialog) this.routingService.navigateCloseAllModal();
    setTimeout(action, hasDialog ? DELAYS.finishAfterDialogs : 0);
  }

  /**
   * The brand is read when the timers have ended, not when the record arrives.
   */
  private showHome(): void {
    this.routingService.navigate(`app/home/brand/${this.context.brandId}`, { replaceUrl: true });
    this.appListeners.fireAppHomePage();
  }
}
