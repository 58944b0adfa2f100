import type { MemberRecord } from './member-record';

export interface MemberListener {
  onMemberChange(member: MemberRecord | null): void;
}

const FIRST_ID = 100;

/** Listeners that are known by a number. */
export class MemberListeners {
  private readonly byId = new Map<number, MemberListener>();

  add(listener: MemberListener): number {
    const id = Math.max(FIRST_ID - 1, ...this.byId.keys()) + 1;
    this.byId.set(id, listener);
    return id;
  }

  remove(id: number): void {
    if (!this.byId.delete(id)) console.warn('not include listenerId');
  }

  fire(member: MemberRecord | null): void {
    this.byId.forEach((listener) => listener.onMemberChange(member));
  }
}
