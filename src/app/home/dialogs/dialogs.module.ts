import { NgModule } from '@angular/core';
import { RouterModule, type Route, type Routes } from '@angular/router';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';

const article = async () =>
  (await import('./reading/article-detail-page.component')).ArticleDetailPageComponent;
const agreement = async () =>
  (await import('./reading/agreement-detail-page.component')).AgreementDetailPageComponent;

function dialog(
  path: string,
  screen: string,
  loadComponent: Route['loadComponent'],
  data: object = {},
): Route {
  return {
    path,
    loadComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false, screen, ...data },
  };
}

const ROUTES: Routes = [
  dialog('agreement', 'Agreement', agreement),
  dialog('article', 'Article', article),
];

/** The dialogs that any page opens under `directory/`: texts to read, ads and popups. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class HomeDialogsModule {}
