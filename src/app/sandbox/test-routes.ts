import type { Route, Routes } from '@angular/router';
import { RouteGuardService } from '../platform/navigation/route-guard.service';
import { SAMPLE_DIALOGS } from './gallery/sample-dialogs';
import { type PageRow, PAGES, SECOND_ROOT_PAGE } from './pages';
import { TestRootComponent } from './test-root.component';

const sampleDialog = async () =>
  (await import('./gallery/sample-dialog.component')).SampleDialogComponent;

/** What journeys and a benchmark stand on. These need no root. */
const TOOLS: Routes = [
  { path: 'shared', loadChildren: () => import('./gallery/gallery.routes') },
  { path: 'dialogs', loadChildren: () => import('./playground/playground.routes') },
  ...SAMPLE_DIALOGS.map(({ name, path }) => ({
    path,
    loadComponent: sampleDialog,
    data: { name },
  })),
];

/** A page that production does not serve is left out: no address leads to its code. */
export function testRoutes(isProduction: boolean): Routes {
  const isServed = ({ open }: PageRow) => open || !isProduction;
  // A link into production must not decide where a guest's later visits begin.
  const common = { reuse: false, auth: false, entry: true, checkpoint: !isProduction };
  const route = ({ path, load, data }: PageRow): Route => ({
    path,
    loadComponent: load,
    canActivate: [RouteGuardService],
    data: { ...common, ...data },
  });
  return [
    { path: '', component: TestRootComponent, children: PAGES.filter(isServed).map(route) },
    // One path, as a parent alone would also serve the address without its last part.
    {
      path: SECOND_ROOT_PAGE.path,
      component: TestRootComponent,
      children: [route({ ...SECOND_ROOT_PAGE, path: '' })],
    },
    ...(isProduction ? [] : TOOLS),
  ];
}
