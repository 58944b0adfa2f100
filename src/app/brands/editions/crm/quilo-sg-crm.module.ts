import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { CrmRootComponent, MEMBER_ROUTES } from '../../../member';

/** The bare address stops here, and shows no page. */
const ROUTES: Routes = [{ path: 'brand/:brandId', component: CrmRootComponent, children: [] }];

/** The member area of Quilo in Singapore. */
@NgModule({ imports: [RouterModule.forChild([...ROUTES, ...MEMBER_ROUTES])] })
export class QuiloSgCrmModule {}
