/*
 * Opens two stamp pages with the same card and compares the picture that each draws for a reached
 * stamp. The card has a stamp picture of its own but none for reached rewards, and on that the two
 * pages differ.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { members } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { StampPageComponent } from '../../../member/rewards/stamps/stamp-page.component';
import { StampCardPageComponent } from './stamp-card-page.component';

it.each<[string, Type<unknown>, picture: string]>([
  ['Rondivo shows plain marks', StampCardPageComponent, 'assets/images/got-stamp.png'],
  ['the other brands show its own stamp', StampPageComponent, '/own-stamp.png'],
])('on a card without a picture for reached rewards, %s', async (_, page, picture) => {
  const images = { stamp: { source: '/own-stamp.png' } };
  // One of two stamps is reached, and exactly one picture is expected, so the open place must draw
  // none.
  const card = { enabled: true, stamps: 1, template: { max: 2, images } };
  const { all } = await openMemberPage(page, { member: members[0] });
  // The membership is set only after the page has opened, hence the wait for the first picture.
  TestBed.inject(MemberContext).membership = { stampCards: [card] };
  await vi.waitUntil(() => all('li img').length);
  expect(all('li img').map((image) => image.getAttribute('src'))).toEqual([picture]);
});
