/*
 * Maps the addresses of the member area to pages that are imported only when they are visited, and
 * puts the same guard on each of them. The router takes the first entry that matches, so order
 * matters: exact paths come first, and the two entries with an empty path and lazy children stand
 * last, to be tried with whatever is left. Some entries carry an `ownSize` in their data, and
 * `guarded` adds the guard in one place at the end.
 */
import { inject, type Type } from '@angular/core';
import type { Route, Routes, UrlMatcher } from '@angular/router';
import { loadReorderPage } from '../../ordering';
import { LazyLoadService } from '../../platform/container/lazy-load.service';
import { loadMembershipHub } from '../../shared/member/hub/load-membership-hub';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';
import { staysWhilePosting } from '../buying/stays-while-posting';

/** Also serves the addresses that only begin like the hub's. */
const membershipHubPageProvide: UrlMatcher = (segments) =>
  segments.length === 1 && segments[0]?.path.startsWith('membershipHub')
    ? { consumed: segments }
    : null;

/**
 * Used by two entries, because the router compares paths with regard to case: 'membershiphub'
 * matches the plain path, while 'membershipHub' and 'membershipHub2' match through the matcher
 * above.
 */
const loadHubPage = async () =>
  (await import('./promotion/membership-hub-page.component')).MembershipHubPageComponent;
/**
 * One page under two addresses, 'delete' and 'dialogs/verify-delete'.
 */
const loadDeletionPage = async () =>
  (await import('./security/delete-account-page.component')).DeleteAccountPageComponent;

/**
 * The same object serves four routes as their data, so a change to it reaches all four.
 */
const GIFT_SIZE = { ownSize: { width: '480px', height: '760px' } };

/** Tried in this order. */
const PAGES: Routes = [
  {
    path: '',
    pathMatch: 'full',
    // With `full`, the empty path matches only when nothing is left of the address.
    loadComponent: async () =>
      (await import('./activity/membership-page.component')).MembershipPageComponent,
  },
  {
    path: 'transaction',
    loadComponent: async () =>
      (await import('./activity/transaction-page.component')).TransactionPageComponent,
  },
  {
    path: 'transaction-history',
    // Not caught by 'transaction' above, since the router compares whole segments and not the
    // beginnings of words.
    loadComponent: async () =>
      (await import('./activity/transaction-history.component')).TransactionHistoryComponent,
  },
  {
    path: 'profile',
    loadComponent: async () =>
      (await import('./profile/preview/preview-profile-page.component'))
        .PreviewProfilePageComponent,
  },
  {
    path: 'edit',
    loadComponent: async () =>
      (await import('./profile/edit/edit-profile-page.component')).EditProfilePageComponent,
  },
  {
    path: 'address',
    // Not imported above: its index brings the whole directory.
    loadComponent: async () => (await import('../../directory')).loadAddressBook(),
  },
  { path: 'membershiphub', loadComponent: loadHubPage },
  { matcher: membershipHubPageProvide, loadComponent: loadHubPage },
  {
    path: 'privilege',
    loadComponent: async () =>
      (await import('./promotion/privilege-page.component')).PrivilegePageComponent,
  },
  {
    path: 'onboarding',
    loadComponent: async () =>
      (await import('./promotion/onboarding-page.component')).OnboardingPageComponent,
  },
  {
    path: 'referral',
    loadComponent: async () =>
      (await import('./promotion/referral-page.component')).ReferralPageComponent,
    data: { ownSize: { width: '700px', height: '600px' } },
  },
  {
    path: 'share-coupon',
    loadComponent: async () =>
      (await import('../rewards/sharing/coupon/share-coupon.component')).ShareCouponComponent,
    data: { ownSize: { width: '700px', height: '580px' } },
  },
  {
    path: 'share-points',
    loadComponent: async () =>
      (await import('../rewards/sharing/transfer/point-share.component')).PointShareComponent,
    data: GIFT_SIZE,
  },
  {
    path: 'share-point-detail',
    loadComponent: async () =>
      (await import('../rewards/sharing/transfer/point-share-detail.component'))
        .PointShareDetailComponent,
    data: GIFT_SIZE,
  },
  {
    path: 'share-estamp',
    loadComponent: async () =>
      (await import('../rewards/sharing/transfer/share-estamp.component')).ShareEstampComponent,
    data: GIFT_SIZE,
  },
  {
    path: 'share-estamp-detail',
    loadComponent: async () =>
      (await import('../rewards/sharing/transfer/share-estamp-detail.component'))
        .ShareEstampDetailComponent,
    data: GIFT_SIZE,
  },
  {
    path: 'paymentMethods',
    loadComponent: async () =>
      (await import('../ewallet/cards/payment-methods.component')).PaymentMethodsComponent,
  },
  {
    path: 'purchase',
    pathMatch: 'full',
    // Without `full`, 'purchase' would also match as the first segment of 'purchase/checkout/5'.
    // With it, such an address is left to the next entry.
    loadComponent: async () =>
      (await import('./purchase/purchase-membership-page.component'))
        .PurchaseMembershipPageComponent,
  },
  {
    path: 'purchase/checkout/:tierId',
    // The last segment reaches the page as the parameter `tierId`: 'purchase/checkout/5' gives
    // '5'. `canDeactivate` lets the function asked there hold back a navigation away from the
    // page.
    loadComponent: async () =>
      (await import('./purchase/purchase-membership-payment-page.component'))
        .PurchaseMembershipPaymentPageComponent,
    canDeactivate: [staysWhilePosting],
  },
  {
    path: 'reset',
    loadComponent: async () => (await import('./security/reset-page.component')).ResetPageComponent,
  },
  {
    path: 'reorder',
    loadComponent: loadReorderPage,
    data: { variant: 'member-area' },
    resolve: { sideNav: loadMembershipHub },
  },
  {
    path: 'help',
    // `inject` works here because the router calls the loader in an injection context. It has to
    // run before any await, as that context is gone afterwards.
    loadComponent: () => inject(LazyLoadService).import('memberHelpPage') as Promise<Type<unknown>>,
  },
  { path: 'delete', loadComponent: loadDeletionPage },
  { path: 'dialogs/verify-delete', loadComponent: loadDeletionPage },
  // Their pages are children of the member area as well.
  {
    path: '',
    // An empty path without `full` uses up no segment, so the children are matched against the
    // full rest of the address. If none of them fits, the router goes on to the next entry.
    loadChildren: () => inject(LazyLoadService).import('payment') as Promise<Type<unknown>>,
  },
  { path: '', loadChildren: async () => (await import('../auth.module')).AuthModule },
];

/**
 * Copies the route and sets `canActivate`, which would replace a list already there. None of the
 * entries above has one; a further guard for a single page has to be added here. For the entries
 * with lazy children it is checked before their pages are activated, but does not keep their code
 * from being loaded.
 */
const guarded = (route: Route): Route => ({ ...route, canActivate: [MemberRouteGuard] });

/**
 * Mapping the whole table means that a page added to it is guarded without further work.
 */
export const MEMBERSHIP_ROUTES = PAGES.map(guarded);
