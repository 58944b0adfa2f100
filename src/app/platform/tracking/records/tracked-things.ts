/** What analytics reads of menus and orders. Models and the back end's plain records both fit. */
import type { Id } from '../../../model/id';

type Maybe<T> = { [Key in keyof T]?: T[Key] | null };

/** An argument that a screen may not have at hand. */
export type Given<T> = T | null | undefined;

export type Named = Maybe<{ id: Id; backendId: Id; name: string; name_zh: string }>;

export type TrackedGroup = Named & Maybe<{ items: readonly TrackedItem[] }>;

export interface TrackedItem extends Named {
  sku?: Id | null;
  price?: number | null;
  quantity?: number | null;
  /** The item's position in its group. */
  igPos?: number | null;
  groups?: readonly unknown[] | null;
  mgroups?: readonly TrackedGroup[] | null;
}

export type TrackedOrderItem = Maybe<{
  category: Named;
  categoryId: Id;
  categoryName: string;
  groups: readonly TrackedGroup[];
  quantity: number;
  total: number;
}>;

export type TrackedOrder = Maybe<{
  total: number;
  shipping: number;
  orderitems: readonly TrackedOrderItem[];
}>;

/** The Chinese name first: reports then show one name for an item, whatever the guest's language. */
export function getName(thing?: Named | null): string {
  return thing?.name_zh || thing?.name || '';
}

export function getEnName(thing?: Named | null): string {
  return thing?.name || thing?.name_zh || '';
}

export function idOf(thing?: Named | null): Id | null | undefined {
  return thing?.backendId || thing?.id;
}

/** The record without its empty members. */
export function withoutEmpty<T extends object>(record: T): Record<string, unknown> {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value));
}
