import { Data } from '../data';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';

/** Terms that a guest is asked to accept. */
export class Agreement extends Data {
  override class = 'Agreement';
  id?: Id;
  name?: string;
  type?: string;
  content?: string;
  url?: string;
  title?: string;
  body?: string;
  /** "application/pdf" shows `url`; "BodyText" and "text/html" show `body`. */
  mime?: string;
  enabled?: boolean;
  /** The moments at which it applies. */
  trigger?: string[];
  channels?: string[];
  modes?: OrderMode[];
  /** "session" or "once": how long an acceptance is remembered. */
  frequency?: string;
  /** A passive agreement with this flag has a tick box. */
  activeAccept?: boolean;
  /** Only linked for reading, not run through acceptance. */
  passive = false;
}
