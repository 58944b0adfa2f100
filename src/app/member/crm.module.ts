import { inject, NgModule, type Type } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LazyLoadService } from '../platform/container/lazy-load.service';
import type { LazyModuleName } from '../platform/container/lazy.service';
import { globalTessaly } from '../util/tessaly';
import { StandardCrmModule } from './standard-crm.module';

/** The editions of the member area, by the `module` that the init document's `crm` names. */
const MEMBER_EDITIONS = new Map<string | undefined, LazyModuleName>([
  ['quilosg', 'quilo-sg-crm'],
  ['dantoro', 'dantoro-crm'],
  ['lunmere', 'lunmere'],
  ['olvane', 'olvane'],
]);

async function loadEdition(): Promise<Type<unknown>> {
  const edition = MEMBER_EDITIONS.get(globalTessaly().crm?.module);
  const loaded = edition && (await inject(LazyLoadService).import(edition));
  return loaded ?? StandardCrmModule;
}

/** The member router. It chooses the edition when its first address is opened, for the whole run. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', loadChildren: loadEdition }])] })
export class CrmModule {}
