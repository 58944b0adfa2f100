import type { Provider } from '@angular/core';
import { CouponActions } from '../actions/links/coupon-actions';
import { LinkActions } from '../actions/links/link-actions';
import { MemberBinding } from '../actions/member/member-binding';
import { MemberWatcher } from '../actions/member/member-watcher';
import { ReorderActions } from '../actions/links/reorder-actions';
import { LoadFailure } from '../loading/load-failure';
import { MenuLoader } from '../loading/menu-loader';
import { MenuOpener } from '../loading/menu-opener';
import { ServicePrompts } from '../service/service-prompts';
import { CategoryNavigation } from '../categories/category-navigation';
import { MENU_PROVIDERS } from './menu-page-base';
import { MenuStarter } from '../loading/menu-starter';
import { MenuVisit } from '../loading/menu-visit';

/** The menu page's collaborators, which live and die with it. Each injects only those before it. */
export const ORDER_PAGE_PROVIDERS: Provider[] = [
  ...MENU_PROVIDERS,
  CategoryNavigation,
  // Who orders, and what links and other screens have left for the page
  MemberBinding,
  MemberWatcher,
  CouponActions,
  ReorderActions,
  LinkActions,
  // From the address to the open menu
  ServicePrompts,
  MenuOpener,
  LoadFailure,
  MenuLoader,
  MenuStarter,
  MenuVisit,
];
