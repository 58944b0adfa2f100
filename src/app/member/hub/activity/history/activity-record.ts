/** What a member has earned or spent at one moment, as the back end sends it. */
export interface ActivityRecord {
  /** "earn", "order", "points", "redeem", "rollback" … */
  type?: string;
  /** The loyalty programme's own code for the type. */
  billType?: string;
  /** In ms. */
  create?: number;
  referenceId?: string | number;
  store?: { name?: string };
  order?: { type?: string };
  reward?: { name?: string };
  /** Money. */
  amount?: number;
  points?: number;
  usedPoints?: number;
}
