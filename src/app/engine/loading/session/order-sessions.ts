import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, of, switchMap } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import { Member } from '../../../model/member/member';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';

/** What a mode wants to know, besides the membership and the taste profile. */
const FIELDS_BY_MODE: Partial<Record<string, string[]>> = {
  delivery: ['addresses'],
  takeaway: ['addresses'],
  dinein: ['passes'],
  byod: ['passes', 'order'],
};

interface Table {
  spot?: string | null;
  /** The key of the table's link. */
  session?: string;
}

/** Opens the order session of a store and mode, and knows when the one in hand will do. */
@Injectable({ providedIn: 'root' })
export class OrderSessions {
  private readonly dataService = inject(DataService);
  private readonly bus = inject(SubscribeService);
  private readonly configs = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);

  /** For which table, and for whom, each session was opened. */
  private readonly openedFor = new WeakMap<OrderSession, Table & { sessionId: string | null }>();

  /** The session in the order context, if it is the one that a request would bring. */
  reusable(storeId: Id, mode: OrderMode, sid?: string | null): OrderSession | undefined {
    const { session } = this.orderContext;
    if (!session || !sameId(session.storeId, storeId) || session.mode !== mode) return undefined;
    if (session.expire && Date.now() > session.expire) return undefined;

    const then = this.openedFor.get(session);
    if (!then) return session;
    const table = this.table(mode);
    const sameTable = table.spot === then.spot && table.session === then.session;
    const sameCustomer =
      this.configs.getSessionId() === then.sessionId && (!sid || sid === then.sessionId);
    return sameTable && sameCustomer ? session : undefined;
  }

  /** Asks for a session and stores it. With `bind`, the member of `sid` is tied to the table. */
  open(storeId: Id, mode: OrderMode, sid?: string | null, bind = false): Observable<OrderSession> {
    return defer(() => {
      const askedAs = this.configs.getSessionId();
      const table = this.table(mode);
      const isBindSpot = bind && isAtTable(mode) && sid && table.spot && this.bus.getQuery('key');
      const form = {
        storeId,
        mode,
        'ngsw-bypass': 'true',
        ...table,
        ...(!isAtTable(mode) && { deviceId: this.configs.getDeviceId(), guestLogin: true }),
        ...(isBindSpot && { isBindSpot: true }),
        fields: ['membership', 'behavior', ...(FIELDS_BY_MODE[mode] ?? [])].join(','),
        needForm: 'false',
      };
      return this.dataService
        .postWithParams<OrderSession>('/api/v1/menu/session.json', form, sid ? { sid } : {})
        .pipe(
          switchMap((session) => {
            // Storing the answer would sign in again somebody who has left meanwhile.
            if (this.hasCustomerChanged(askedAs, session)) return this.open(storeId, mode);
            this.store(storeId, mode, session);
            this.openedFor.set(session, { ...table, sessionId: this.configs.getSessionId() });
            return of(session);
          }),
        );
    });
  }

  /** Puts the session into the order context and signs its member in. */
  store(storeId: Id, mode: OrderMode, session: OrderSession): OrderSession {
    this.orderContext.session = Object.assign(session, { storeId, mode });
    const { behavior, member, membership } = session;
    const sessionId = session.sessionId || this.configs.getSessionId();
    if (member && sessionId) {
      if (membership) member.membership = membership;
      member.sessionId = sessionId;
      this.memberContextManager.setMemberData(member);
    }
    // After the member: when one makes way for another, the order context forgets the former taste.
    if (behavior) this.orderContext.next('behavior', behavior);
    return session;
  }

  /** The member whom a session token belongs to; without one, the present member. */
  memberOf(token?: string | null): Observable<MemberRecord> {
    const query = { brandId: this.context.brandId };
    return this.dataService
      .getRawWithHeaders('/api/v1/store/member/me.json', query, !token, token ? { sid: token } : {})
      .pipe(
        map((body) => {
          const member = Data.toData(Member, body);
          member.sessionId = token || this.configs.getSessionId() || undefined;
          return member;
        }),
      );
  }

  private table(mode: OrderMode): Table {
    if (!isAtTable(mode)) return { spot: this.orderContext.spot || undefined };
    return {
      spot: this.bus.getQuery('spot') || undefined,
      session: this.orderContext.key || this.bus.getQuery('key') || this.configs.getDeviceId(),
    };
  }

  /** The first sign-in of a device as a guest is no change. */
  private hasCustomerChanged(askedAs: string | null, answer: OrderSession): boolean {
    const now = this.configs.getSessionId();
    if (now === askedAs || (now && now === answer.sessionId)) return false;
    return !!askedAs || this.memberContext.isMember();
  }
}
