import { TestBed } from '@angular/core/testing';
import { openCheckoutPage, pass } from '@test/pages/checkout-page';
import { MemberContext } from '../../../core/context/member/member-context';
import { PartnerCard } from './partner-card';

const CARD = '912340000012345';

async function linkAsMember() {
  const member = { id: 7, guest: false, sessionId: 'S7' };
  const page = await openCheckoutPage({ member });
  const card = page.get(PartnerCard);
  page.open('crm/member.json')[0].flush({ data: member });
  card.onKavriloChange(CARD);
  card.kavriloBind('card');
  page.open('crm/member.json')[0].flush({ data: { ...member, extra: { kavriloCardNo: CARD } } });
  await pass();
  expect(page.orders.order?.kavriloId).toBe(CARD);
  return { ...page, card };
}

describe("a member's partner card", () => {
  it('leaves form and order with the member', async () => {
    const { card, orders } = await linkAsMember();
    TestBed.inject(MemberContext).logout();
    await pass();
    expect([card.kavriloCardNo, orders.order?.kavriloId]).toEqual(['', '']);
  });

  it('does not stay on the cart after the checkout', async () => {
    const { fixture, orders } = await linkAsMember();
    fixture.destroy();
    expect(orders.order?.kavriloId).toBeUndefined();
  });
});

it.each([
  [true, [CARD]],
  [false, []],
])('takes the card of an address inside the app alone (%s)', async (isSDK, linked) => {
  vi.stubGlobal('isSDK', isSDK);
  const { open } = await openCheckoutPage({ query: `cardNo=${CARD}&kavriloToken=T` });
  expect(open('verify/code.json').map(({ request }) => request.params.get('code'))).toEqual(linked);
});
