import { NgModule, type Type } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { globalTessaly } from '../core/context/tessaly';

type EditionLoader = () => Promise<Type<unknown> | Routes>;

const standardEdition: EditionLoader = () =>
  import('./standard/standard-app.module').then((file) => file.StandardAppModule);

/** The editions of the application pages, by the `module` that the init document's `app` names. */
export const EDITIONS = new Map<string | undefined, EditionLoader>([['standard', standardEdition]]);

function loadEdition(): ReturnType<EditionLoader> {
  return (EDITIONS.get(globalTessaly().app?.module) ?? standardEdition)();
}

/** The brand router. It chooses the edition when its first address is opened, for the whole run. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', loadChildren: loadEdition }])] })
export class AppModule {}
