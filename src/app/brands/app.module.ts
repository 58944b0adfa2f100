import { NgModule, type Type } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { globalTessaly } from '../util/tessaly';

type EditionLoader = () => Promise<Type<unknown> | Routes>;

const standardEdition: EditionLoader = () =>
  import('./standard/standard-app.module').then((file) => file.StandardAppModule);

/** The editions of the application pages, by the `module` that the init document's `app` names. */
export const EDITIONS = new Map<string | undefined, EditionLoader>([
  ['standard', standardEdition],
  ['wenlaki', async () => (await import('./editions/wenlaki/wenlaki.module')).WenlakiModule],
  [
    'quorel-zero',
    async () => (await import('./editions/quorel/quorel-zero.module')).QuorelZeroModule,
  ],
  ['quilosg', async () => (await import('./editions/quilo/quilo-sg.module')).QuiloSgModule],
  ['quilohk', async () => (await import('./editions/quilo/quilo-hk.module')).QuiloHkModule],
  ['corvesh', async () => (await import('./editions/plain/corvesh.module')).CorveshModule],
  ['dantoro', async () => (await import('./editions/plain/dantoro.module')).DantoroModule],
  ['ph', async () => (await import('./editions/ph/ph.module')).PhModule],
  ['rondivo-hk', async () => (await import('./member-edition/rondivo-hk.module')).RondivoHkModule],
]);

function loadEdition(): ReturnType<EditionLoader> {
  return (EDITIONS.get(globalTessaly().app?.module) ?? standardEdition)();
}

/** The brand router. It chooses the edition when its first address is opened, for the whole run. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', loadChildren: loadEdition }])] })
export class AppModule {}
