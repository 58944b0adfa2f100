/** One entry of the tab bar, a side menu or the footer directory, as a brand configures it. */
import type { OrderMode } from '../../../model/order/order-mode';

export interface NavItem {
  /** The translation key of the label. */
  title?: string;
  /** A path, a hash target or "modal:" and a dialog; may hold @brandId, @groupId and @courtId. */
  route?: string;
  /** The name of one of the brand's links; inside a footer group, an address. */
  link?: string;
  icon?: { name?: string; src?: string };
  activeIcon?: { name?: string };
  /** A picture drawn instead of the icon. */
  image?: string;
  /** Comma-separated parts of the addresses on which the item is the active one. */
  match?: string | RegExp;
  /** Takes the place of `match` inside the container. */
  sdkMatch?: string | RegExp;
  /** Absent or empty: every channel. */
  channels?: string[];
  /** Each "brand:" or "crm:" and a feature that must be on. */
  features?: string[];
  /** The member area must be available. */
  crmEnabled?: boolean;
  /** The address must name a mode. */
  requireMode?: boolean;
  /** When the address names a mode, it must be one of these. */
  modes?: OrderMode[];
  /** "guest", "member"; absent or empty: everybody. */
  displayUserGroups?: string[];
  /** A guest is sent to sign-in instead. */
  member?: boolean;
  isHome?: boolean;
  children?: NavItem[];
  /** Sent as the query parameter `back`. */
  back?: boolean;
  /** Sent as the query parameter `state`. */
  state?: unknown;
  /** "row" for a footer group in one row, "bigBtn" for a tab drawn as a big button. */
  displayType?: string;
}

export type NavRole = 'tabbar' | 'side-menu' | 'side-menu-sticky' | 'footer-directory';

/** The lists under `nav` of the brand's configuration. */
export type NavConfig = Partial<Record<NavRole, NavItem[]>>;
