import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, from, map, type Observable, of, switchMap } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { OrderSession } from '../../../core/context/order/order-session';
import { PageQuery } from '../../../platform/navigation/page-query';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { OrderSessions } from './order-sessions';

/** Signs in whom a menu's link names, by a token or a member number, before a session is opened. */
@Injectable({ providedIn: 'root' })
export class LinkSignIn {
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);
  private readonly bus = inject(SubscribeService);
  private readonly configs = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(DialogService);
  private readonly pageQuery = inject(PageQuery);
  private readonly sessions = inject(OrderSessions);

  before(openSession: () => Observable<OrderSession>): Observable<OrderSession | null> {
    const token = this.bus.getQuery('sessionToken');
    if (token) return this.sessions.signIn(token).pipe(switchMap(openSession));
    const memberId = this.bus.getQuery('memberId');
    return memberId ? this.openAsMember(memberId, openSession) : openSession();
  }

  /** A link is good for one sign-in. */
  forget(): void {
    const name = ['sessionToken', 'memberId'].find((name) => this.bus.getQuery(name));
    if (name) void this.pageQuery.remove(name);
  }

  /** A member number that does not work still leads to the menu. */
  private openAsMember(memberId: string, openSession: () => Observable<OrderSession>) {
    // Few links carry one, so the login service stays out of the first load.
    return from(import('../../login/core-login.service')).pipe(
      map(({ CoreLoginService }) => this.injector.get(CoreLoginService)),
      switchMap((loginService) => loginService.loginWithMemberId(memberId, this.context.brandId)),
      switchMap((member) => {
        const greeting = this.translate.instant('byod.dialogs.loginSuccess');
        this.dialogService.showToast(greeting, DELAYS.toast, 'top');
        this.memberContextManager.setMemberData(member);
        return openSession();
      }),
      catchError(() => {
        this.configs.clearSessionId();
        return of(null);
      }),
    );
  }
}
