import { Data } from '../data';

/** The settings of a store's point of sale. */
export class Pos extends Data {
  override class = 'Pos';
  payments: string[] = [];
  lockTable = false;
  manualSync = false;
  extra: Record<string, unknown> = {};
  requireSpot?: boolean;
  /** "passcode": an order at a table must bring the table's passcode. */
  tableLock?: string;
  /** Guests may type in their table number. */
  inputSpot?: boolean;
  /** The most characters of an order's remark; 0 for any number. */
  maxRemarkLength?: number;
  /** Minutes until an order can be picked up. */
  pickupDelay?: number;
  /** Minutes until an order can be delivered. */
  deliveryDelay?: number;
  /** Minutes of preparation; they grow by as much again for each `prepScale` of the bill. */
  basePrep?: number;
  prepScale?: number;

  hasPayment(payment: string): boolean {
    return this.payments.includes(payment);
  }
}
