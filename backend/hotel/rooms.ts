import type { Json } from '../records.ts';

export interface Bill extends Json {
  /** What is still due. */
  chargeAmount: number;
}

/** An occupied room, as the hotel's property management system keeps it. */
export interface Room {
  roomNo: string;
  guest: { id: number; lastName: string; email?: string };
  bills: Bill[];
  /** Nothing may be put on its bill. */
  barred?: boolean;
}

const DAY = 24 * 60 * 60_000;

/** The guest as the hotel tells of them. Every stay began two days ago and ends today. */
export function roomMember({ guest, roomNo }: Room, now: number): Json {
  return { ...guest, extra: { room: { roomNo, start: now - 2 * DAY, end: now } } };
}
