/** What the checkout adds to an order's record. Pricing and placing send the same. */
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { OrderSession } from '../../../core/context/order/order-session';
import { type Id, sameId } from '../../../model/id';
import { Member } from '../../../model/member/member';
import type { Offer } from '../../../model/order/offer';
import { Order } from '../../../model/order/order';
import type { OrderData } from '../../../model/order/order-record';
import { pickSet } from '../../../model/pick';
import type { GuestContactInfo } from '../../../payment';
import type { PickupChoice } from '../page/checkout-state';
import { orderTime, type TimeFacts } from './order-time';

/** A record on its way to the back end. Members that are undefined are left out; null is sent. */
export interface OrderRecord extends Partial<
  Pick<OrderData, 'storeId' | 'type' | 'sourceUrl' | 'email' | 'eqvEcreditAmt'>
> {
  phone?: string;
  [member: string]: unknown;
}

export interface PlatformFacts {
  onpremise: boolean;
  referral: string | null;
  qrId: string | null;
  version: string;
}

export interface GuestFacts {
  /** A device guest has a record too. */
  member: MemberRecord | null;
  /** The hotel guest whose room is charged. */
  pmsMember?: MemberRecord;
  contact?: GuestContactInfo;
  /** The guest has allowed messages in the wallet. */
  alipayCnNotify?: boolean;
  /** Set for a table order, which belongs to whoever is tied to the table. */
  table?: { extra?: OrderSession['extra'] };
  marketing?: boolean;
  memberCode?: string | null;
  /** The verification groups that were passed, and all that the brand has. */
  verified?: Id[];
  verificationGroups?: { id: Id; type?: string }[];
}

export interface VisitFacts {
  language: string;
  device: string;
  deviceId: string;
  fingerprint: string;
  sessionId: string | null;
  /** The key of the table's link. */
  key?: string;
  trackerSource: string;
}

export interface ChoiceFacts {
  cutlery: boolean;
  contactless: boolean;
  deliveryAddressId?: Id;
  pickupMethod: PickupChoice;
  pickupPointId?: Id;
  tips: number;
  seats?: number | null;
  programs: Id[];
  offers: Offer[];
  /** Each of these is set only where the guest is offered the choice. */
  redeemPoints?: number;
  codes?: { promoCode: string | null; promoCodes: string[] | null };
  discountCards?: { identifications: unknown[]; groupSize: number };
  codCash?: number | null;
}

export interface OrderFacts {
  guest: GuestFacts;
  visit: VisitFacts;
  choices: ChoiceFacts;
  time: TimeFacts;
}

export function makeCleanOrder(order: Order, { onpremise, ...rest }: PlatformFacts): OrderRecord {
  return { ...Order.toOrderData(order, true), ...(onpremise && { onpremise }), ...rest };
}

export function insertAdditionalDetails(record: OrderRecord, facts: OrderFacts): OrderRecord {
  const { guest, visit, choices, time } = facts;
  return {
    ...record,
    ...identity(guest),
    ...contact(guest),
    ...origin(record, visit, !!guest.table),
    ...chosen(choices),
    ...(time.mode === 'delivery' && { addressId: choices.deliveryAddressId }),
    ...orderTime(time),
    submit: time.now,
  };
}

/** The partner card goes along when its tab is chosen, or always where the brand says so. */
export function partnerCardOf(
  member: MemberRecord | null,
  order: Pick<Order, 'kavriloId'>,
  isWanted: boolean,
): string | undefined {
  return (isWanted && (member?.extra?.kavriloCardNo || order.kavriloId)) || undefined;
}

function identity(guest: GuestFacts): OrderRecord {
  const { member, pmsMember, table, marketing, verified = [], verificationGroups = [] } = guest;
  const boundMember = table?.extra?.bindMemberId ? table.extra.bindMember : null;
  const isOfAge = verificationGroups.some(
    ({ id, type }) => type === 'age' && verified.some((passed) => sameId(passed, id)),
  );
  return {
    member: table
      ? boundMember
      : (pmsMember ?? (member ? Member.toOrderMemberData(member) : undefined)),
    ...(member && !member.guest && { memberId: member.id }),
    ...(marketing !== undefined && { marketing }),
    ...pickSet(guest, ['memberCode']),
    ...(isOfAge && { ageVerified: true }),
  };
}

function contact({ contact: info = {}, alipayCnNotify }: GuestFacts): OrderRecord {
  const { countryCode, phone, email, name, roomNo } = info;
  return {
    ...(phone && { countryCode, phone, phoneNotify: !!info.phoneNotify }),
    ...(alipayCnNotify && { phoneNotify: true }),
    ...(email && { email, emailReceipt: !!info.receipt }),
    ...(name && { username: name.trim() }),
    ...(roomNo && { roomNo }),
  };
}

function origin({ storeId }: OrderRecord, visit: VisitFacts, isTable: boolean): OrderRecord {
  const { language, device, deviceId, fingerprint, key } = visit;
  const store = storeId ? `store/${storeId}/` : '';
  return {
    language,
    locale: language,
    device,
    deviceId,
    fingerprint,
    session: key || visit.sessionId,
    spotSession: (isTable && key) || null,
    // The back end puts the order's id in place of "@orderId".
    trackerUrl: `${visit.trackerSource}/order/${store}order/@orderId?locale=${language}`,
  };
}

function chosen(choices: ChoiceFacts): OrderRecord {
  const { cutlery, contactless, pickupMethod, seats, programs, offers, discountCards } = choices;
  const { redeemPoints, codCash } = choices;
  return {
    cutlery,
    contactless,
    ...(discountCards && {
      identifications: discountCards.identifications,
      ...pickSet(discountCards, ['groupSize']),
    }),
    ...(!!codCash && codCash > 0 && { codIntendedPayAmount: codCash }),
    ...(offers.length > 0 && { offers }),
    ...(redeemPoints !== undefined && { usedPoints: redeemPoints }),
    ...choices.codes,
    ...(pickupMethod.method && { pickupMethod: pickupMethod.method.code }),
    ...(pickupMethod.info && { pickupInfo: pickupMethod.info }),
    ...pickSet(choices, ['pickupPointId', 'tips']),
    ...(seats != null && { seats }),
    ...(programs.length > 0 && { programs }),
  };
}
