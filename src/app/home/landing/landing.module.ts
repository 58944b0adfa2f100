/*
 * Maps the public addresses to their pages, whose code is fetched by a dynamic import when a route
 * first needs it. The pages are children of one root component, so its outlet stays in place while
 * they change. A group's address loads nothing and is redirected.
 */
import { inject, NgModule } from '@angular/core';
import {
  type RedirectFunction,
  Router,
  RouterModule,
  type Route,
  type Routes,
} from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { LandingRootComponent } from './landing-root.component';

const brand = async () => (await import('./brand/brand-page.component')).BrandPageComponent;
const chatBot = async () =>
  (await import('./chat-bot/chatbot-page.component')).ChatbotPageComponent;
const store = async () => (await import('./store/store-page.component')).StorePageComponent;
const court = async () => (await import('./court/court-page.component')).CourtPageComponent;

/**
 * Gives the pages the same guard and the same flags, so a change here reaches them all. Without a
 * third argument the screen is `Home`, as for a store; the chat names its own.
 */
function page(path: string, loadComponent: Route['loadComponent'], screen = 'Home'): Route {
  return {
    path,
    loadComponent,
    canActivate: [RouteGuardService],
    data: { reuse: true, auth: false, entry: true, checkpoint: true, home: true, screen },
  };
}

/** A group of brands has no page of its own here. */
const toMemberHome: RedirectFunction = ({ params, queryParams }) =>
  inject(Router).createUrlTree(['/crm/group', params['groupId'], 'home'], { queryParams });

const ROUTES: Routes = [
  {
    path: '',
    component: LandingRootComponent,
    children: [
      page('brand/:brandId', brand),
      page('brand/:brandId/chatbot', chatBot, 'Chatbot'),
      page('store/:storeId', store),
      page('court/:courtId', court),
      { path: 'group/:groupId', redirectTo: toMemberHome },
    ],
  },
];

/** The public pages of brands, stores and food courts. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class LandingModule {}
