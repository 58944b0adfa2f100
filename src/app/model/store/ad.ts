import { Data } from '../data';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';
import type { OpeningHoursRecord } from '../time/opening-hours';

/** Members for a language are `url_zh` and `buttonText_zh`. */
export interface AdLink {
  url?: string;
  buttonText?: string;
  title?: string;
}

export interface AdLinks {
  /** An address of the web. */
  default?: AdLink;
  /** An address or hash target inside the app. */
  app?: AdLink;
  ios?: AdLink;
  android?: AdLink;
  /** A video that takes the picture's place. */
  embed?: AdLink;
  /** The terms of an invitation. */
  adTc?: AdLink;
}

/** A banner, popup or news item of a brand. */
export class Ad extends Data {
  override class = 'Ad';
  id!: Id;
  name?: string;
  title?: string;
  subtitle?: string;
  /** Markup. */
  desc?: string;
  type?: string;
  url?: string;
  links?: AdLinks;
  /** The default link's address answers with the one to open. */
  isServerRedirectUrl?: boolean;
  /** "Item" or "Category". */
  promotionType?: string;
  promotionId?: Id;
  priority?: number;
  users?: string[];
  modes?: OrderMode[];
  /** Where the member area shows it, such as "app", and to whom. */
  channels?: string[];
  stages?: string[];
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
