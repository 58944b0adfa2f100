/*
 * Follows the benefits held for a guest through signing in and signing out, reading them from the
 * live services after each change of member.
 */
import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { settle } from '@test/pages/app';
import { openBistro, voucher } from '@test/records/bistro';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { OfferService } from './offer.service';
import { PhDiscountCardService } from './ph-discount-card.service';

it('cards, member code and offers stay with a guest who signs in, and go with the member', async () => {
  const { context } = openBistro({ providers: [overStandIn().provider] });
  const cards = TestBed.inject(PhDiscountCardService);
  const offers = TestBed.inject(OfferService).availableOffersSubject;
  // A function and not a stored array, so each expectation reads the present values.
  const held = () => [
    cards.getPhCardsAmount(),
    cards.groupSize,
    context.memberCode,
    offers.value.length,
  ];
  // Waits after the change, so that whatever reacts to a new member has run before the values are
  // read.
  const become = async (id: number, guest: boolean) => {
    TestBed.inject(MemberContext).setMember({ id, guest });
    await settle();
  };

  await become(9000, true);
  cards.setPhCards([{ role: 'elder', name: 'Lola', number: '555' }]);
  cards.groupSize = 4;
  context.memberCode = '912340000012345';
  offers.next([voucher(71, 501)]);
  await become(101, false);
  // The same member is set a second time on purpose: a repeated sign-in must not clear anything
  // either.
  await become(101, false);
  expect(held()).toEqual([1, 4, '912340000012345', 1]);

  await TestBed.inject(MemberContextManager).signOut();
  await settle();
  expect(held()).toEqual([0, 0, null, 0]);
});
