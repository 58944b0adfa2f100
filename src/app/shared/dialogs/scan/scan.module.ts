/*
 * Registers the route of the scanner page as a child route, behind the route guard.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';

const ROUTES: Routes = [
  {
    path: 'scan',
    // The dynamic import keeps the page out of the code that loads this module.
    loadComponent: () => import('./scan-dialog.component').then((file) => file.ScanDialogComponent),
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false, screen: 'ScanQR' },
  },
];

/** Gives the module that imports it the developers' page "scan". */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class ScanModule {}
