/*
 * Checks which paths the test module serves, and which may become a checkpoint, in production and
 * outside it. Each case sets up the app with a profile, creates the module and flattens its route
 * tree into paths to compare.
 */
import { createNgModule, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Route, ROUTES } from '@angular/router';
import { setUpApp } from '@test/pages/app';
import { API } from '@test/records/init-document';
import { TestModule } from './test.module';

const OPEN = [
  'access/store/:storeId',
  'adhoc/store/:storeId',
  'adhoc2/store/:storeId/test',
  'animation-tabbar/store/:storeId',
  'app/store/:storeId',
  'blank',
  'context/store/:storeId',
  'dialog/aux1',
  'dialog/aux2',
  'fingerprint/store/:storeId',
  'font/store/:storeId',
  'image',
  'kiosk/store/:storeId',
  'layout',
  'pwa/brand/:brandId',
  'swiper',
  'tokens/store/:storeId',
];
const CLOSED = [
  'abtest/store/:storeId',
  'deeplink/store/:storeId',
  'dialog-a',
  'dialog-b',
  'dialog-c',
  'dialogs',
  'embed/store/:storeId',
  'miniapp/store/:storeId',
  'module/store/:storeId',
  'setting/store/:storeId',
  'shared',
  'theme/store/:storeId',
];

/**
 * Joins without a slash, which works because either the parent or the child has an empty path: ''
 * + 'swiper' gives 'swiper'. Routes behind loadChildren are not followed, so 'shared' counts as
 * one path.
 */
const pathsOf = ({ path = '', children }: Route): string[] =>
  children ? children.flatMap(pathsOf).map((child) => path + child) : [path];

const checkpointsOf = ({ path, data, children }: Route): unknown[] =>
  children ? children.flatMap(checkpointsOf) : data?.['checkpoint'] ? [path] : [];

/**
 * The app must be set up first, as the module's route factory reads the profile when the routes
 * are asked for. "self" keeps out routes of the parent injector.
 */
function routesWith(profile: { production?: boolean }, referer?: string): Route[] {
  setUpApp({ document: { profile: { api: API, ...profile }, referer } });
  const { injector } = createNgModule(TestModule, TestBed.inject(EnvironmentInjector));
  return injector.get(ROUTES, [], { self: true }).flat();
}

// A profile that does not mention production counts as not being production.
it.each([
  [{ production: true }, undefined, OPEN],
  [{ production: true }, 'https://demo.example/test/shared?x=console', OPEN],
  [{ production: false }, undefined, [...OPEN, ...CLOSED]],
  [{}, undefined, [...OPEN, ...CLOSED]],
])('with the profile %j, opened from %s, it serves its own pages alone', (profile, from, paths) => {
  expect(routesWith(profile, from).flatMap(pathsOf).sort()).toEqual([...paths].sort());
});

it('is where a later visit may begin, but never in production', () => {
  expect(routesWith({ production: false }).flatMap(checkpointsOf)).toContain('swiper');
  // A test bed that has already injected something cannot be configured again.
  TestBed.resetTestingModule();
  expect(routesWith({ production: true }).flatMap(checkpointsOf)).toEqual([]);
});
