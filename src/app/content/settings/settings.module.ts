/*
 * Declares the settings pages as lazily loaded routes and puts the same guard before each of them
 * when the routes are registered.
 */
import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { MemberRouteGuard } from '../../shared/member/member-route-guard';

/**
 * Shared by four routes, which all open the same page component; its type and trigger come from
 * the navigation parameters.
 */
const loadInfoPage = async () =>
  (await import('./info/settings-info.component')).SettingsInfoComponent;

const PAGES: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: async () =>
      (await import('./home/settings-home.component')).SettingsHomeComponent,
  },
  { path: 'about-us', loadComponent: loadInfoPage },
  { path: 'terms-of-use', loadComponent: loadInfoPage },
  { path: 'privacy-policy', loadComponent: loadInfoPage },
  {
    path: 'contact-us',
    loadComponent: async () =>
      (await import('../contact/settings-contact-form.component')).SettingsContactFormComponent,
  },
  { path: 'info/:type/:trigger', loadComponent: loadInfoPage },
];

/**
 * Applied to the whole list, so a page added to PAGES is guarded without further work. It returns
 * a copy and replaces a canActivate that the route brings itself.
 */
const guarded = (route: Route): Route => ({ ...route, canActivate: [MemberRouteGuard] });

/** The settings, the brand's texts to read, and the form to customer service. */
@NgModule({ imports: [RouterModule.forChild(PAGES.map(guarded))] })
export class SettingsModule {}
