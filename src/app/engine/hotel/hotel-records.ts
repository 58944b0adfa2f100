import { type Id, sameId } from '../../model/id';
import { MathUtil } from '../../model/math-util';

/** A guest of a room, as the hotel's property management system (PMS) knows them. */
export interface RoomMember {
  id?: Id;
  lastName?: string;
  email?: string;
  extra?: { room?: { roomNo?: string | number; start?: string | number; end?: string | number } };
  [member: string]: unknown;
}

/** The room that a guest has proved to be theirs, with the hotel system that vouched for it. */
export interface HotelRoom extends RoomMember {
  room?: string | number;
  pmsId?: Id;
}

/** Who has proved a room on this device, and when the hotel expects them to leave. */
export interface HotelGuest {
  id?: Id;
  pmsId?: Id;
  end?: string | number;
}

export interface HotelBill {
  /** The bill's label. */
  backendId?: Id;
  total?: number;
  grandTotal?: number;
  /** What is still due. Below 0 the hotel owes it. */
  chargeAmount?: number;
  tax?: number;
  orderitems?: { items?: { name?: string; price?: number }[] }[];
  payments?: { amount?: number }[];
}

export interface StayTotals {
  /** Over all bills, credits included. */
  outstandingAmount: number;
  /** This and `chargeAmount` count only the bills with items on which something is due. */
  grandTotal: number;
  chargeAmount: number;
  totalPayment: number;
}

/** The bills of a stay. */
export interface HotelCheckoutData extends Partial<StayTotals> {
  bills?: HotelBill[];
  /** The first is the room's member. */
  members?: RoomMember[];
  roomNumber?: string | number;
  /** Set once the guest has checked out. */
  checkoutTime?: string | number;
}

export function guestOf({ id, pmsId, extra }: HotelRoom): HotelGuest {
  return { id, pmsId, end: extra?.room?.end };
}

export function isSameGuest(former: HotelGuest, now: HotelGuest): boolean {
  return sameId(former.id, now.id) && former.pmsId === now.pmsId;
}

/**
 * Whether a cart for `room` is nothing for the guest who has proved his own after `former`. In the same
 * room it may be that of somebody who travels with him, but not that of an earlier stay.
 */
export function isForeignCart(room: string, former: HotelGuest, proved: HotelRoom): boolean {
  const { start } = proved.extra?.room ?? {};
  const hadLeft = !!start && !!former.end && new Date(former.end) <= new Date(start);
  return hadLeft || room !== String(proved.room);
}

/** Rounded, because bills that cancel out must not leave a trace that counts as a debt. */
function sum(amounts: (number | undefined)[]): number {
  const total = amounts.reduce<number>((soFar, amount) => soFar + Number(amount ?? 0), 0);
  return MathUtil.round(total, 3) || 0;
}

export function outstandingAmount(bills: HotelBill[]): number {
  return sum(bills.map((bill) => bill.chargeAmount));
}

export function billTotals(bills: HotelBill[]): Omit<StayTotals, 'outstandingAmount'> {
  const open = bills.filter((bill) => (bill.chargeAmount ?? 0) > 0 && bill.orderitems?.length);
  return {
    grandTotal: sum(open.map((bill) => bill.grandTotal)),
    chargeAmount: outstandingAmount(open),
    totalPayment: sum(bills.flatMap((bill) => bill.payments ?? []).map(({ amount }) => amount)),
  };
}
