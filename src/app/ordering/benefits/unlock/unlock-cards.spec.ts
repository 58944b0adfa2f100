/*
 * Checks which card rules pick an unlocked line, and what the category and item cards do with such
 * lines. The first test asks the rules directly, without rendering. The others fill an order,
 * render a card and then look at its texts, at the order's summary or at a mock that stands where
 * pricing would be called.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { makeLine } from '@test/records/order';
import { render } from '@test/render';
import { OfferService } from '../offer.service';
import { BenefitsUnlockCategoryCardComponent } from './benefits-unlock-category-card.component';
import { BenefitsUnlockItemCardComponent } from './benefits-unlock-item-card.component';
import { CARD_RULES, standsOn } from './card-rules';

/**
 * Lines made from this share the discount id 12, so in a food court only the store tells them
 * apart.
 */
const unlocked = (kind: string, source: string | null) => ({
  categoryType: kind,
  category: { type: kind },
  unlockDiscountConditionType: source,
  discountId: 12,
});

describe('the cards of unlocked lines', () => {
  // A line can stand on two cards: an 'unlockItem' reached by a promo code is picked by both
  // 'code' and 'item'. A 'normal' line stands on none.
  it.each([
    ['unlock', 'promoCode', ['code']],
    ['unlock', 'reward', ['reward']],
    ['unlock', 'others', ['category']],
    ['unlockItem', 'promoCode', ['code', 'item']],
    ['unlockItem', 'reward', ['reward']],
    ['unlockItem', 'others', ['item']],
    ['normal', 'others', []],
  ])('a line of the kind %s, reached by %s, stands on %j', (kind, source, cards) => {
    const line = makeLine(unlocked(kind, source));
    const found = Object.entries(CARD_RULES).filter(([, rule]) => standsOn(rule, line));
    expect(found.map(([name]) => name)).toEqual(cards);
  });

  /** A food court whose two stores each hold an unlocked line; the second store is the active one. */
  function atCourt(kind: string) {
    const bistro = openBistro();
    const { orders, add } = bistro;
    bistro.joinCourt();
    // The active store is switched before each `add`, so that the rice lands in store 5 and the
    // noodles in store 6.
    orders.switchManager(5);
    Object.assign(add('rice'), unlocked(kind, 'others'));
    orders.switchManager(6);
    Object.assign(add('noodles'), unlocked(kind, 'others'), { quantity: 2 });
    return bistro;
  }

  it('the bin takes a unit of each pick, in its own store, and has the order priced', () => {
    const { summary } = atCourt('unlock');
    const price = vi.fn();
    TestBed.inject(OfferService).setCaculateOrderImplementation(price);
    render(BenefitsUnlockCategoryCardComponent).all('.icon-button')[0].click();
    // The noodles start with a quantity of 2, so one unit less leaves 1.
    expect(summary()).toEqual(['1 noodles']);
    // A single entry means that one press prices once, although it concerns two lines.
    expect(price.mock.calls).toEqual([[false, true]]);
  });

  it('a dish whose modifiers have been changed is priced anew', () => {
    const { add, answer, cart } = openBistro();
    Object.assign(add('steak'), unlocked('unlockItem', 'others'));
    // Stands in for the checkout's pricing callback, which has to stay silent while the dialog is
    // open and run once it is answered.
    const priceAgain = (cart.calculateOrder_checkoutPageCallback = vi.fn());
    render(BenefitsUnlockItemCardComponent).all('.icon-button')[0].click();
    expect(priceAgain).not.toHaveBeenCalled();
    answer();
    expect(priceAgain).toHaveBeenCalledOnce();
  });

  it("lists a food court's items under their stores", () => {
    const { orders } = atCourt('unlockItem');
    for (const { store } of orders.getManagers()) store.name = `Stall ${store.id}`;
    // The selector collects headings and bold texts in page order, which shows the line under its
    // store. The noodles count 2, so $ 120 is the whole line's price.
    expect(render(BenefitsUnlockItemCardComponent).texts('h4, b')).toEqual([
      ...['Stall 5', 'rice', '$ 45'],
      ...['Stall 6', 'noodles', '$ 120'],
    ]);
  });
});
