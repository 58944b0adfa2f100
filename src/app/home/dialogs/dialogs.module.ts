/*
 * Declares the routes of dialogs and side menus and loads their components on demand. The
 * constants on top are functions that import a component when called, so its code is not fetched
 * before it is needed. `dialogRoute` wraps the texts, ads and popups, while the two menus share
 * one drawer page and differ in the component that is resolved into it.
 */
import { NgModule, type Type } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { dialogRoute } from '../../platform/navigation/dialogs/dialog-route';

const agreement = async () =>
  (await import('./reading/agreement-detail-page.component')).AgreementDetailPageComponent;
const article = async () =>
  (await import('./reading/article-detail-page.component')).ArticleDetailPageComponent;
const terms = async () => (await import('./reading/terms-page.component')).TermsPageComponent;
const warning = async () => (await import('./reading/warning-page.component')).WarningPageComponent;
const ad = async () => (await import('./ad/ad-detail-page.component')).AdDetailPageComponent;
const popup = async () => (await import('./popup/popup-page.component')).PopupPageComponent;
const completeProfile = async () =>
  (await import('./popup/membership-popup-page.component')).MembershipPopupPageComponent;
const green = async () =>
  (await import('./green/ecolune-details-page.component')).EcoluneDetailsPageComponent;

/**
 * The frame for both menus; the two loaders below give what goes inside it.
 */
const drawer = async () =>
  (await import('../../shared/side-menu/side-menu-page.component')).SideMenuPageComponent;
const sideMenu = async () =>
  (await import('../../shared/side-menu/side-menu.component')).SideMenuComponent;
const hotelMenu = async () =>
  (await import('../../shared/side-menu/menus/halcyra-menu.component')).HalcyraMenuComponent;

/** As large as what it shows, which draws its own card. */
const FLOATING = { background: 'transparent', ownSize: { width: 'auto', height: 'auto' } };

/** The drawer comes from the side, and no guard turns a visit away from it. */
function menuRoute(path: string, menu: () => Promise<Type<unknown>>): Route {
  const data = { reuse: false, auth: false, screen: 'SideMenu' };
  // The router calls `menu` as a resolver and waits for its promise, so the drawer finds the
  // menu's component class under `menu` in the route data when it is created.
  return { path, loadComponent: drawer, resolve: { menu }, data };
}

/**
 * `completeProfile` spreads `FLOATING` into an object of its own; adding `auth` and the container
 * class to the shared constant would give them to `popup` as well.
 */
const ROUTES: Routes = [
  menuRoute('menu', sideMenu),
  menuRoute('side-menu', hotelMenu),
  dialogRoute('agreement', 'Agreement', agreement),
  dialogRoute('article', 'Article', article),
  dialogRoute('terms', 'TC', terms),
  dialogRoute('warning', 'Warning', warning),
  dialogRoute('ad', 'AdDetail', ad, { ownSize: { width: '574px', height: 'auto' } }),
  dialogRoute('popup', 'PopupAd', popup, FLOATING),
  dialogRoute('completeProfile', 'membership-popup', completeProfile, {
    ...FLOATING,
    auth: true,
    containerClass: 'completeProfile-container',
  }),
  dialogRoute('ecolune-details', 'EcoluneDetails', green, {
    reuse: true,
    containerClass: 'ecolune-container',
  }),
];

/** The dialogs that any page opens under `directory/`: texts to read, ads and popups. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class HomeDialogsModule {}
