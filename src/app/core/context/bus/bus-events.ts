import type { Ticket } from '../../../model/member/ticket';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup } from '../../../model/menu/menu';
import type { Order } from '../../../model/order/order';
import type { Store } from '../../../model/store/store';
import type {
  CheckoutPageHandleParams,
  PostedOrderResponse,
} from '../../../payment/framework/methods/payment-records';
import type { DeliveryAddress, DirectorySharedData } from '../directory/directory-state';
import type { InitJson } from '../init/init-document';
import type {
  GreenMembership,
  MemberRecord,
  MembershipRecord,
  SdkMemberRecord,
} from '../member/member-record';
import type { Behavior } from '../order/order-session';

/** Every stream of the event bus and what it carries. Each also carries null, as it does at first. */
export interface BusEvents {
  /** What the guest reads. To publish another is the one way to change it, everywhere. */
  language: string;
  member: MemberRecord;
  membership: MembershipRecord;
  sessionId: string;
  /** The current order, after each calculation. */
  order: Order;
  availableCategories: Category[];
  behavior: Behavior;
  menuLoaded: boolean;
  /** A store menu's settings were merged into the settings. */
  settingManagerDataChange: boolean;
  /** The answer to a posted order that still needs payment. */
  responsePostedOrderJson: PostedOrderResponse;
  /** What the checkout shows after payment. */
  checkoutPageHandleParams: CheckoutPageHandleParams;
  currenCatGroup: CategoryGroup;
  currentCategory: Category;
  sharedData: DirectorySharedData;
  expectedDeliveryTime: string | number;
  /** The result of the directory's store search. */
  stores: Store[];
  /** The member's saved addresses. */
  addrQ: DeliveryAddress[];
  lastVisitedStore: { store: Store; timestamp: number }[];
  /** Each init document that a splash page has loaded. */
  firstLoadEmbeddedContext: InitJson;
  sdkMemberContext: SdkMemberRecord;
  loginSuccess: boolean;
  shareSuccess: boolean;
  gm: GreenMembership;
  updateQueueTicket: { ticket?: Ticket; store?: Store; clear?: boolean };
}

export type BusEventName = keyof BusEvents;

export type BusValue<Name extends BusEventName> = BusEvents[Name] | null;
