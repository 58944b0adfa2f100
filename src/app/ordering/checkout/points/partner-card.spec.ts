/*
 * Checks whose order a partner card may end up on, and when a card in the address is accepted. The
 * tests open the checkout page with faked requests, act on PartnerCard, and answer the pending
 * requests by hand with flush. That makes it possible to leave the checkout between a request and
 * its answer. linkAsMember gives the first group its common start, a member whose card is linked;
 * the last two tests begin as a guest.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { openCheckoutPage, pass } from '@test/pages/checkout-page';
import { MemberContext } from '../../../core/context/member/member-context';
import { PartnerCard } from './partner-card';

const CARD = '912340000012345';

type Where = Partial<Record<'isSDK' | 'isNative' | 'awaited', boolean>>;

/**
 * Two requests to the same address are answered in turn: the first loads the member without a
 * card, the second answers the link. The second answer must carry the card in extra, since
 * PartnerCard clears the cart on leaving only when the order's number equals the member's.
 */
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

  it('goes into the record alone when the checkout was left before it was linked', async () => {
    const { card, fixture, open, orders } = await linkAsMember();
    // This second link stays unanswered until the page is gone. The late answer still updates the
    // member, but linked stops at the destroyed check, so the cart stays without a number.
    card.kavriloBind('card');
    fixture.destroy();
    const member = { id: 7, guest: false, extra: { kavriloCardNo: CARD } };
    open('crm/member.json')[0].flush({ data: member });
    await pass();
    expect([card.memberCardNo, orders.order?.kavriloId]).toEqual([CARD, undefined]);
  });
});

it('the partner’s sign-in does not open for a guest who has left the checkout', async () => {
  const signInWindow = { close: vi.fn(), location: { assign: vi.fn() } };
  vi.spyOn(window, 'open').mockReturnValue(signInWindow as unknown as Window);
  const { fixture, get, open } = await openCheckoutPage();
  // The window opens at once, before its address is known, so leaving the page must close it when
  // the address arrives.
  get(PartnerCard).kavriloLogin();
  fixture.destroy();
  open('loginurl.json')[0].flush({ data: 'https://partner.example/' });
  await pass();
  expect(signInWindow.location.assign).not.toHaveBeenCalled();
  expect(signInWindow.close).toHaveBeenCalled();
});

it.each([
  ['the container', { isSDK: true }, [CARD]],
  ['the phone app, after a sign-in that began there', { isNative: true, awaited: true }, [CARD]],
  ['the phone app, by a link', { isNative: true }, []],
  ['a browser', {}, []],
])(
  'in %s, the card in the address counts: %j',
  async (_, { isSDK, isNative, awaited }: Where, linked) => {
    vi.stubGlobal('isSDK', isSDK);
    // Has to be set before the page opens, because start reads the mark once and then resets it.
    if (awaited) sessionStorage.setItem('awaitsPartner', 'true');
    const providers = isNative ? [new FakePhone('ios').provider] : [];
    const query = `cardNo=${CARD}&kavriloToken=T`;
    const { open } = await openCheckoutPage({ query, providers, keepStorage: true });
    // An accepted card shows as one verify request with its number as the code; a card that is
    // passed over leaves the list empty.
    expect(open('verify/code.json').map(({ request }) => request.params.get('code'))).toEqual(
      linked,
    );
  },
);
