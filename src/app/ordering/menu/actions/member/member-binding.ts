/*
 * Ties a signed-in member to the table of the current session, or tells that the table already has
 * one. The page hands in each session through `handelBindMemberEvent`, which queues a question or
 * a notice, or binds at once when forced; a later sign-in comes through `bindNewMember`, which
 * relies on the session remembered before. Both ways end in `bind`, whose `ready` flag keeps the
 * member from being asked or tied twice.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MemberContext } from '../../../../core/context/member/member-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import type { OrderSession } from '../../../../core/context/order/order-session';
import { PlatformService } from '../../../../core/shell/platform.service';
import { OrderContextManager } from '../../../../engine/loading/order-context-manager';
import { HomeService } from '../../../../platform/container/home.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { maskPhoneNumber } from '../../../../util/phone/mask-phone-number';
import { MenuPrompts } from '../../page/state/menu-prompts';
import { Questions } from '../questions';

/** Inside the app container, ties the member to the table, so that its orders earn their points. */
@Injectable()
export class MemberBinding {
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly prompts = inject(MenuPrompts);
  private readonly questions = new Questions();

  /**
   * The session last handed in or answered by the back end. While it is null, a sign-in ties
   * nobody.
   */
  private session: OrderSession | null = null;
  /** The member has been tied to the table, or is being tied. */
  private ready = false;

  /** Starts afresh, for another table. */
  reset(): void {
    this.session = null;
    this.ready = false;
  }

  /** Offers to tie the member to the session's table; with `force` it does so unasked. */
  handelBindMemberEvent(session: OrderSession | null, force = false): void {
    // Kept even when nothing is shown below, because a later sign-in looks here for the table's
    // state.
    this.session = session;
    const { platformService, orderContext, prompts } = this;
    const applies = platformService.isSDK() && orderContext.isAtTable;
    if (!applies || HomeService.displayedBindMember) return;

    const { showBindMemberWarning, bindMember } = session?.extra ?? {};
    if (showBindMemberWarning || bindMember) {
      const phone = bindMember?.phone;
      // A table that has a member gets no offer at all; without a phone number to show, there is
      // no notice either.
      if (phone) prompts.add('member', () => this.showBindMemberWarning(phone));
    } else if (!this.ready) {
      if (force) this.bindUnasked();
      else prompts.add('member', () => this.offerBinding());
    }
  }

  /** Somebody has signed in at a table that has no member yet. */
  bindNewMember(): void {
    const { session } = this;
    // No session, a binding done or under way, or a member already at the table each rule this
    // out.
    const isFree = session && !this.ready && !session.extra?.bindMember;
    if (isFree && this.shouldBindMemberToSpot()) this.handelBindMemberEvent(session, true);
  }

  private shouldBindMemberToSpot(): boolean {
    // Both must be in the address: `byod?spot=12&key=K1` passes, `byod?spot=12` alone does not.
    return ['spot', 'key'].every((name) => this.routingService.getQuery(name));
  }

  private bindUnasked(): void {
    // A question still waiting would ask for what is now being done anyway.
    this.prompts.drop('member');
    void this.bind();
  }

  private async offerBinding(): Promise<void> {
    const { t } = this;
    const agreed = await this.questions.confirm(
      '',
      t.instant('home.store-page.binded-table-confirm-msg'),
      {
        okText: t.instant('home.store-page.binded-table-yes-btn'),
        cancelText: t.instant('home.store-page.binded-table-reject-btn'),
      },
    );
    if (!agreed) return;
    // `ready` is still false here, so after the login `bindNewMember` can finish what the guest
    // agreed to.
    if (this.memberContext.isGuest()) return this.routingService.goLogin();
    // After a failure no success is announced.
    if (!(await this.bind())) return;
    const success = t.instant('home.store-page.binded-table-confirm-success-msg');
    await this.questions.tell('', success);
  }

  private showBindMemberWarning(phone: string): Promise<unknown> {
    const { t } = this;
    // The message never carries the full number: 13800138000 appears as xxxxxxx8000.
    const member = maskPhoneNumber(phone);
    const ok = t.instant('home.store-page.binded-table-confirm-btn');
    const message = t.instant('home.store-page.binded-table-err-new', { member });
    return this.questions.tell('', message, { ok, plainText: true });
  }

  /** False when the back end has not taken it. */
  private async bind(): Promise<boolean> {
    const { orderContextManager, orderContext, configService } = this;
    // Without the table's query parameters the request goes out with no session id.
    const sessionId = this.shouldBindMemberToSpot() ? configService.getSessionId() : undefined;
    // Set ahead: the answer announces the member once more, which would ask a second time.
    this.ready = true;
    const session = await firstValueFrom(
      orderContextManager
        .getOrderSessionByod(orderContext.storeId ?? '', 'byod', sessionId)
        .pipe(catchError(() => of(null))),
    );
    // A failed request arrives as null: the former session stays, and `ready` falls back to false
    // so that a later attempt is possible.
    this.session = session ?? this.session;
    this.ready = !!session;
    return this.ready;
  }
}
