import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { SubscribeService } from '../bus/subscribe.service';
import type { MemberRecord } from './member-record';

export interface MemberListener {
  onMemberChange(member: MemberRecord | null): void;
}

const FIRST_ID = 100;

/** Tells registered objects of each sign-in, sign-out and change of the member. */
@Injectable({ providedIn: 'root' })
export class MemberListeners {
  private readonly listeners = new Map<number, MemberListener>();

  constructor() {
    inject(SubscribeService)
      .getObservable('member')
      // The member as of now is no change.
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((member) => this.fireMemberChange(member));
  }

  /** Answers the number by which the listener is removed. */
  setMemberListener(listener: MemberListener): number {
    const id = Math.max(FIRST_ID - 1, ...this.listeners.keys()) + 1;
    this.listeners.set(id, listener);
    return id;
  }

  unsubscribeMemberListener(id: number): void {
    if (!this.listeners.delete(id)) console.warn('not include listenerId');
  }

  fireMemberChange(member: MemberRecord | null): void {
    this.listeners.forEach((listener) => listener.onMemberChange(member));
  }
}
