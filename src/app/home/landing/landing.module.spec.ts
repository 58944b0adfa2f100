/*
 * Mounts the landing module under `home` and follows a group's address through the router: the 3
 * must reach the new path, and `storeId=5` must stay in the query.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { setUpApp } from '@test/pages/app';
import { LandingModule } from './landing.module';

it('sends a group of brands on to its member home, with the query', async () => {
  setUpApp({ routes: [{ path: 'home', loadChildren: () => LandingModule }, ...ANY_ROUTE] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/home/group/3?storeId=5');
  expect(router.url).toBe('/crm/group/3/home?storeId=5');
});
