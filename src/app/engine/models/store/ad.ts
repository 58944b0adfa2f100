import { Data } from '../data';
import type { Id } from '../id';
import type { OpeningHoursRecord } from '../time/opening-hours';

/** A banner or pop-up of a brand. */
export class Ad extends Data {
  override class = 'Ad';
  id!: Id;
  name?: string;
  title?: string;
  desc?: string;
  type?: string;
  url?: string;
  priority?: number;
  users?: string[];
  modes?: string[];
  /** The placements at which it shows. */
  trigger?: string[];
  /** "always", "session" or "once". */
  frequency?: string;
  featured?: boolean;
  brandOnly?: boolean;
  storeIds?: Id[];
  devices?: string[];
  start?: number | string;
  end?: number;
  periods?: string[];
  openings?: OpeningHoursRecord;
}
