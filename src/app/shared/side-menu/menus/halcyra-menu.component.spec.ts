import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ANY_ROUTE } from '@test/fakes/browser-history';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { HalcyraMenuComponent } from './halcyra-menu.component';

it.each([
  ['Sign in', 'modal:auth/login/group/1'],
  ['Home', '/crm/brand/1/home'],
  ['My orders', '/order/group/1/order-history?back=true'],
  ['Terms', 'modal:directory/terms'],
])("'%s' of the hotel group's menu leads to %s", async (entry, end) => {
  setUpApp({ routes: ANY_ROUTE });
  render(HalcyraMenuComponent).tap(entry);
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain(end));
});
