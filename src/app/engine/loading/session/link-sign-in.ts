import { inject, Injectable, Injector } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  filter,
  from,
  map,
  type Observable,
  of,
  switchMap,
  throwError,
} from 'rxjs';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MainContext } from '../../../core/context/main-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { PageQuery } from '../../../platform/navigation/page-query';
import { readFailure } from '../../../ui/failure';
import { LinkMember } from '../../login/link-member';
import { isSignIn } from '../../login/login-records';
import { OrderSessions } from './order-sessions';

/** Signs in whom a menu's link names, by a token or a member number, before a session is opened. */
@Injectable({ providedIn: 'root' })
export class LinkSignIn {
  private readonly injector = inject(Injector);
  private readonly bus = inject(SubscribeService);
  private readonly context = inject(MainContext);
  private readonly linkMember = inject(LinkMember);
  private readonly pageQuery = inject(PageQuery);
  private readonly sessions = inject(OrderSessions);

  /** A link that the back end refuses changes nobody: the guest goes on as who he is. */
  before(openSession: () => Observable<OrderSession>): Observable<OrderSession | null> {
    const token = this.bus.getQuery('sessionToken');
    if (token) {
      return this.linkMember
        .signIn(this.sessions.memberOf(token))
        .pipe(catchError(passRefusal), defaultIfEmpty(null), switchMap(openSession));
    }
    const memberId = this.bus.getQuery('memberId');
    return memberId ? this.openAsMember(memberId, openSession) : openSession();
  }

  /** A link is good for one sign-in. */
  forget(): void {
    const name = ['sessionToken', 'memberId'].find((name) => this.bus.getQuery(name));
    if (name) void this.pageQuery.remove(name);
  }

  /** Whatever fails here still leads to the menu, and leaves the guest who he is. */
  private openAsMember(memberId: string, openSession: () => Observable<OrderSession>) {
    // Few links carry one, so the login service stays out of the first load.
    return from(import('../../login/core-login.service')).pipe(
      map(({ CoreLoginService }) => this.injector.get(CoreLoginService)),
      switchMap((loginService) => {
        const answers = loginService.loginWithMemberId(memberId, this.context.brandId);
        return this.linkMember.signIn(answers.pipe(filter(isSignIn)), true);
      }),
      catchError(() => EMPTY),
      defaultIfEmpty(null),
      switchMap(openSession),
      catchError(() => of(null)),
    );
  }
}

/** Without an answer the load fails, and can be tried again. */
function passRefusal(error: unknown): Observable<null> {
  const { status = 0 } = readFailure(error);
  return status >= 400 && status < 500 ? of(null) : throwError(() => error);
}
