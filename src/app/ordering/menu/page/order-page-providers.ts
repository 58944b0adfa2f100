import type { Provider } from '@angular/core';
import { CouponActions } from '../actions/links/coupon-actions';
import { LinkActions } from '../actions/links/link-actions';
import { MemberBinding } from '../actions/member/member-binding';
import { MemberWatcher } from '../actions/member/member-watcher';
import { CategoryNavigation } from '../categories/category-navigation';
import { LoadFailure } from '../loading/load-failure';
import { MenuLoader } from '../loading/menu-loader';
import { MenuOpener } from '../loading/menu-opener';
import { MenuStarter } from '../loading/menu-starter';
import { MenuVisit } from '../loading/menu-visit';
import { ServicePrompts } from '../service/service-prompts';
import { MENU_PROVIDERS } from './menu-page-base';

/** The menu page's collaborators, which live and die with it. Each injects only those before it. */
export const ORDER_PAGE_PROVIDERS: Provider[] = [
  ...MENU_PROVIDERS,
  CategoryNavigation,
  // Who orders, and what links and other screens have left for the page
  MemberBinding,
  MemberWatcher,
  CouponActions,
  LinkActions,
  // From the address to the open menu
  ServicePrompts,
  MenuOpener,
  LoadFailure,
  MenuLoader,
  MenuStarter,
  MenuVisit,
];
