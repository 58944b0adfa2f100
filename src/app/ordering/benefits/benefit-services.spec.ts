/*
 * Tests two benefit services over the bistro's records. The card tests vary mode, country, setting
 * and discounts to see when cards are offered, then store cards and read back what follows from
 * them. The offer test passes its flags through to a registered pricing.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { OfferService } from './offer.service';
import { PhDiscountCardService } from './ph-discount-card.service';

/**
 * The role serves as id and as the one demo of the condition, so a card finds its discount by role
 * alone.
 */
const discount = (role: string, paxDiscountable: boolean) => ({
  id: role,
  conditions: [{ type: 'demo', demos: [role] }],
  benefits: [{ type: 'percent', percent: 20, paxDiscountable }],
});
const DISCOUNTS = [discount('elder', true), discount('disability', false)];
const card = (role: string) => ({ role, name: 'Ana', number: '7' });

function open({ mode = 'takeaway', country = 'PH', on = true, discounts = DISCOUNTS } = {}) {
  const settings = { openPhDiscountCardFeature: on };
  openBistro({ mode, menu: { discounts }, settings }).store.country = country;
  return TestBed.inject(PhDiscountCardService);
}

describe('PhDiscountCardService', () => {
  it.each([
    [{}, true],
    [{ mode: 'delivery' }, true],
    [{ mode: 'dinein' }, false],
    [{ country: 'HK' }, false],
    [{ on: false }, false],
    [{ discounts: [] }, false],
  ])('with %j offers the cards: %s', (changes, offered) => {
    expect(open(changes).hasPhDiscountFeature()).toBe(offered);
  });

  // The same two cards give opposite answers by their order: the first card decides, and only the
  // elder discount is paxDiscountable.
  it.each([
    [['elder', 'disability'], true],
    [['disability', 'elder'], false],
    [[], false],
  ])('with cards for %j asks for the size of the party: %s', (roles, asks) => {
    const service = open();
    service.setPhCards(roles.map(card));
    expect(service.isShowGroupSizeFlow()).toBe(asks);
  });

  it('takes out one card, by what it says', () => {
    const service = open();
    service.setPhCards(['elder', 'disability', 'elder'].map(card));
    // Neither undefined nor an unknown card removes anything. The last is a new object with equal
    // contents, and it takes out the first 'elder' only, so the second stays.
    for (const gone of [undefined, card('none'), card('elder')]) service.deletePhCards(gone);
    expect(service.getPhCards()).toEqual([card('disability'), card('elder')]);
  });
});

describe('OfferService', () => {
  it("waits for the checkout's pricing, once there is one", async () => {
    openBistro();
    const service = TestBed.inject(OfferService);
    // Without a registered pricing the call simply resolves. Later, the omitted first flag arrives
    // as false.
    await service.caculateOrder();

    const priced: boolean[][] = [];
    service.setCaculateOrderImplementation((...flags) =>
      Promise.resolve().then(() => priced.push(flags)),
    );
    await service.caculateOrder(undefined, true);
    expect(priced).toEqual([[false, true]]);
  });
});
