import { Data } from '../data';
import type { Id } from '../id';

/** A place at a store where orders are collected. */
export interface PickupPoint {
  id: Id;
  name?: string;
}

/** Where a store is, or where an order goes. */
export class Location extends Data {
  override class = 'Location';
  id?: Id;
  name?: string;
  address?: string;
  /** The whole address in one line. */
  full?: string;
  /** The opening hours in words. */
  hours?: string;
  district?: string;
  region?: string;
  city?: string;
  country?: string;
  postal?: string;
  phone?: string;
  latitude?: number;
  longitude?: number;
  /** The codes of the ways in which a takeaway order is handed over. */
  pickupMethod?: string[];
  pickupPoints?: PickupPoint[];
}
