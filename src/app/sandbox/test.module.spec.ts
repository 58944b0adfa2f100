import { createNgModule, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Route, ROUTES } from '@angular/router';
import { API } from '@test/init-document';
import { setUpApp } from '@test/app';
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

const pathsOf = ({ path = '', children }: Route): string[] =>
  children ? children.flatMap(pathsOf).map((child) => path + child) : [path];

it.each([
  [{ production: true }, OPEN],
  [{ production: false }, [...OPEN, ...CLOSED]],
  [{}, [...OPEN, ...CLOSED]],
])('with the profile %j, the test area serves its own pages alone', (profile, paths) => {
  setUpApp({ document: { profile: { api: API, ...profile } } });
  const { injector } = createNgModule(TestModule, TestBed.inject(EnvironmentInjector));
  const routes = injector.get(ROUTES, [], { self: true }).flat();
  expect(routes.flatMap(pathsOf).sort()).toEqual([...paths].sort());
});
