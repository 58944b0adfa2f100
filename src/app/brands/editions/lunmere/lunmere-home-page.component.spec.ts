import { TestBed } from '@angular/core/testing';
import { routerAtRest } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { MemberContext } from '../../../core/context/member/member-context';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { LunmereHomePageComponent } from './lunmere-home-page.component';

it('the next member sees no coupon of the former one, even while his own cannot be had', async () => {
  const id = BUILD_SETTINGS.editionBrands.lunmere;
  const { backend, all } = await openMemberPage(LunmereHomePageComponent, {
    member: members[0],
    context: { brandId: id, brand: { id } },
  });
  // Coupons have to be there first, or their absence at the end would prove nothing.
  await vi.waitUntil(() => all('app-offer-item').length);

  const manager = TestBed.inject(MemberContextManager);
  await manager.signOut();
  // Set before the next sign-in, because the change of member is what asks for offers again.
  backend.faults.fail('offer.json', { status: 500 });
  manager.setMemberData(backend.world.signIn(members[1]));
  await settle();
  await vi.waitUntil(() => all('.rewards .empty').length);
  expect(all('app-offer-item')).toEqual([]);
});

it('notes the store in the address once no dialog is open', async () => {
  const id = BUILD_SETTINGS.editionBrands.lunmere;
  history.replaceState({ storeId: 5 }, '');
  await openMemberPage(LunmereHomePageComponent, { context: { brandId: id, brand: { id } } });
  const routing = TestBed.inject(RoutingService);
  routing.navigateModal('auth/login/brand/50');
  await vi.waitUntil(() => TestBed.inject(MemberContext).store, 4_000);
  await routerAtRest();
  // The store is known by now, yet the dialog has to be still open.
  expect(routing.getAuxProfile().path).toBe('auth/login/brand/50');
  routing.navigateCloseAllModal();
  // The store goes in as the number 5 and is read from the address as text.
  await vi.waitUntil(() => routing.getQuery('storeId') === '5', 4_000);
});
