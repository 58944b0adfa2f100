/*
 * Decides where a press leads: to a sign-in dialog, to a question about the table, or to the
 * shared order flow. `press` lets one press through at a time and tries the sign-in offer first;
 * without it, `settleTable` may question the guest and bind the table before `order` runs.
 * `session` carries what is known about the table from one press to the next, and `bind` replaces
 * it.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, map } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MemberContext } from '../../../core/context/member/member-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { sameId } from '../../../model/id';
import { isAtTable } from '../../../model/order/order-mode';
import { HomeService } from '../../../platform/container/home.service';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import type { OrderNowRequest } from '../../../platform/navigation/targets/order-now';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Who taps. */
interface Visitor {
  /**
   * Methods and not values, so that a press sees the state of that moment.
   */
  isLoggedIn(): boolean;
  canLogin(): boolean;
}

/**
 * The steps between a table's code and its menu: the offer to sign in, and the question whose table
 * it is.
 */
export class OrderButton {
  /**
   * The fields call `inject`, so the object has to be created in an injection context, such as a
   * component's field initializer.
   */
  private readonly t = inject(TranslateService);
  private readonly context = inject(SubscribeService);
  private readonly memberContext = inject(MemberContext);
  private readonly settingManager = inject(SettingManager);
  private readonly configService = inject(ConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly ordering = inject(OrderNowService);
  private readonly orderContextManager = inject(OrderContextManager);

  /** False while there is nothing to order from yet. */
  ready = true;
  /** The table's ordering session. */
  session?: OrderSession | null;

  /** A second tap must not answer the question of the first. */
  private isAsking = false;

  constructor(private readonly visitor: Visitor) {}

  async press(request: OrderNowRequest): Promise<void> {
    // Such a press is dropped, not kept for later.
    if (!this.ready || this.isAsking) return;
    this.isAsking = true;
    // Taken before the first wait and asked after it, so that a late answer does not start an
    // order for a guest who has gone on.
    const isHere = stillHere(this.routingService);
    try {
      if (this.shouldOfferSignIn(request)) this.offerSignIn(request);
      else if ((await this.settleTable(request)) && isHere()) this.order(request);
    } finally {
      // In `finally`, because an error would otherwise leave the button blocked.
      this.isAsking = false;
    }
    // The menu page need not ask again.
    HomeService.displayedBindMember = true;
  }

  private order(request: OrderNowRequest): void {
    this.ordering.orderNowHandle(request);
  }

  private shouldOfferSignIn({ mode }: OrderNowRequest): boolean {
    // At a table the offer needs no setting. Elsewhere the setting must amount to 1, and `Number`
    // lets the text "1" count as well.
    const isAsked =
      isAtTable(mode) || Number(this.settingManager.get('loginReminderBeforeOrder')) === 1;
    const isTaken = !!this.session?.extra?.showBindMemberWarning;
    const isSettled = this.visitor.isLoggedIn() || this.memberContext.continueAsGuest;
    // A guest at a table who is not signed in gets the offer if members can sign in here, but not
    // while `continueAsGuest` is set or the session carries the warning.
    return isAsked && !isTaken && !isSettled && this.visitor.canLogin();
  }

  private offerSignIn(request: OrderNowRequest): void {
    // Any other answer orders nothing. `settleTable` can be skipped, since without the warning it
    // answers true for somebody who is not signed in.
    const callback = (answer?: { continueAsGuest?: boolean }) => {
      if (answer?.continueAsGuest) this.order(request);
    };
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { guestLogin: true, callback },
      { autoClose: false, queryParams: { disableClose: true } },
    );
  }

  /** Whether the guest goes on to the menu. */
  private async settleTable(request: OrderNowRequest): Promise<boolean> {
    const isMember = this.visitor.isLoggedIn();
    const sid = this.bindingSession(request);
    const heldBy = this.session?.member?.sessionId;
    // Another session holds the table. If this one is `a` and the holder is `b`, the member is
    // asked: a no goes on to the menu without binding, a yes binds, and a failed binding stops the
    // order.
    if (isMember && sid && heldBy && heldBy !== sid) {
      if (!(await this.isTableWanted())) return true;
      if (!(await this.bind(request, sid))) return false;
    }

    const isTable = isAtTable(request.mode);
    // Read only now, because the binding above may have replaced the session.
    const { bindMember, bindMemberId, showBindMemberWarning } = this.session?.extra ?? {};
    const isSomebodyElses = !!bindMemberId && !sameId(bindMemberId, this.context.member?.id);
    // A table without a `bindMemberId`, or with the member's own, is not somebody else's. For one
    // that is, the warning decides and no binding is tried.
    if (isTable && showBindMemberWarning && isSomebodyElses) return this.isWarningTaken();

    // The question stands last, so it is put only to a signed-in member at a table that is not
    // bound yet. A no still leads to the menu.
    if (bindMember || !isTable || !isMember || !(await this.isTableWanted())) return true;
    // The next tap orders: until then the member can see that the table is theirs.
    await this.bind(request, sid);
    return false;
  }

  /** The session of whoever the table is to be tied to, when the address is that of a table. */
  private bindingSession({ mode }: OrderNowRequest): string | null {
    const isTable = ['spot', 'key'].every((name) => this.routingService.getQuery(name));
    // Needs a table's mode and both `spot` and `key` in the address. Otherwise it gives null,
    // which skips the check of who holds the table.
    return isAtTable(mode) && isTable ? this.configService.getSessionId() : null;
  }

  /** False when the back end has not taken it; the guest has been told why. */
  private async bind({ storeId, mode }: OrderNowRequest, sid: string | null): Promise<boolean> {
    // Blocks the button during the request; `finally` opens it again whether the binding worked or
    // not.
    this.ready = false;
    this.dialogService.superloading(true);
    try {
      // Assigned only when an answer has come, so a failure leaves the earlier session in place.
      this.session = await firstValueFrom(
        this.orderContextManager.getOrderSessionByod(storeId ?? '', mode ?? '', sid),
      );
      return true;
    } catch (error) {
      this.dialogService.showError(error);
      return false;
    } finally {
      this.dialogService.superloading(false);
      this.ready = true;
    }
  }

  private isTableWanted(): Promise<boolean> {
    return this.ask('home.store-page.binded-table-confirm-msg', {
      okText: this.t.instant('home.store-page.binded-table-yes-btn'),
      cancelText: this.t.instant('home.store-page.binded-table-reject-btn'),
    });
  }

  private isWarningTaken(): Promise<boolean> {
    const okText = this.t.instant('home.store-page.binded-table-confirm-btn');
    // Without a cancel button the guest can only accept the warning or leave the dialog
    // unconfirmed.
    return this.ask('home.store-page.binded-table-err', { okText, hideCancel: true });
  }

  private ask(title: string, buttons: object): Promise<boolean> {
    // Only `confirm` counts as a yes; any other answer gives false.
    return firstValueFrom(
      this.dialogService
        .showConfirm(this.t.instant(title), '', buttons)
        .pipe(map((answer) => answer === 'confirm')),
    );
  }
}
