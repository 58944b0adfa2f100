/*
 * Tests the cart panel against a made-up store: which lines and totals it lists, how sets are
 * copied and removed, and what keeps the guest from the checkout. Each test fills the order
 * through the bistro's helpers, renders the panel with show(), and then looks at the texts, the
 * alerts or the checkout event. Dialogs are answered by stubs.
 */
import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro, voucher } from '@test/records/bistro';
import { render } from '@test/render';
import { of } from 'rxjs';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { CartComponent } from './cart.component';

/**
 * Rendering waits for show(), so that a test can set up order, stock and mode before the panel
 * first reads them. The checkout mock counts how often the panel lets the guest go on.
 */
function openCart(options?: BistroOptions) {
  const bistro = openBistro(options);
  const show = () => {
    const view = render(CartComponent);
    const checkout = vi.fn();
    view.component.checkout.subscribe(checkout);
    return { ...view, checkout };
  };
  return { ...bistro, show };
}

/**
 * Must be called before the tap that raises the question, since it replaces showConfirm with a
 * ready answer.
 */
const answerQuestions = (answer: 'confirm' | 'cancel') =>
  vi.spyOn(TestBed.inject(DialogService), 'showConfirm').mockReturnValue(of(answer));

describe('the cart panel', () => {
  it('lists a food court by stalls, without what a discount unlocked', () => {
    const items = { rice: { price: 10 }, noodles: { price: 4 }, tart: { price: 6 } };
    const { show, add, orders, joinCourt } = openCart({ items });
    joinCourt();
    ['noodles', 'tart'].forEach((id) => add(id));
    orders.switchManager(5);
    ['rice', 'rice'].forEach((id) => add(id));

    const { all, texts } = show();
    expect(texts('app-order-line')).toEqual(['rice $ 20', 'noodles $ 4']);
    // The total is 2 × 10 + 4 = 24 and leaves out the tart's 6, while the count of 4 matches the
    // two rice, the noodles and the tart.
    expect(texts('.total .money, .next .count')).toEqual(['$ 24', '4']);

    // Taking away the only noodles removes their stall's heading too, which leaves one heading and
    // 2 × 10 = 20.
    all('[aria-label="One less: noodles"]')[0].click();
    expect([all('.head').length, texts('.total .money')]).toEqual([1, ['$ 20']]);
  });

  describe('with a set', () => {
    // Moves the fake clock past the delay of a set change; the async variant also lets pending
    // promises run in between.
    const settle = () => vi.advanceTimersByTimeAsync(DELAYS.setLineChange);
    beforeEach(() => void vi.useFakeTimers());

    it('puts its copy right below it, as long as the stock lasts', async () => {
      const { show, add, summary, setStock, alert } = openCart();
      add('lunch').combo = true;
      add('rice');
      // One lunch is in the order and two are in stock: the first tap on Duplicate makes two, the
      // second would make three and brings the alert instead.
      setStock({ lunch: 2 });
      const { tap } = show();
      tap('Duplicate');
      tap('Duplicate');
      await settle();
      expect(summary()).toEqual(['1 lunch', '1 lunch', '1 rice']);
      expect(alert).toHaveBeenCalledExactlyOnceWith('', expect.stringContaining('2 of lunch'));
    });

    it.each([
      ['cancel', ['1 lunch'], 1],
      ['confirm', [], 0],
    ] as const)('asks before it goes, with its reward: %s', async (answer, lines, offers) => {
      const { show, add, summary, orders } = openCart();
      // The numbers tie the line to the voucher below: 7 and 9 recur in offerId 7 and discountId
      // 9#7. Confirming must remove both line and offer, cancelling must keep both.
      const reward = { unlockDiscountConditionType: 'reward', discountId: '9#7', offerId: 7 };
      Object.assign(add('lunch'), { combo: true }, reward);
      orders.selectedOffers = [voucher(7, 9)];
      answerQuestions(answer);
      show().tap('Remove');
      await settle();
      expect([summary(), orders.selectedOffers.length]).toEqual([lines, offers]);
    });
  });

  // The cases also pin the order of the checks. With 1 in stock the first order is short of stock
  // too, yet the minimum is told; the second is also above 80, as the third shows, yet the stock
  // is told.
  it.each([
    [{ minTakeawayTotal: 100 }, 1, '$ 100'],
    [{ maxTakeawayTotal: 80 }, 1, 'only have 1 of rice'],
    [{ maxTakeawayTotal: 80 }, 2, '$ 80'],
  ])('with %j and %i in stock, stops two rice and says "%s"', async (settings, rice, text) => {
    const { show, add, setStock, alert } = openCart({ menu: { settings } });
    ['rice', 'rice'].forEach((id) => add(id));
    setStock({ rice });
    const { component, checkout } = show();
    await component.checkoutClicked();
    expect(alert).toHaveBeenCalledExactlyOnceWith('', expect.stringContaining(text));
    expect(checkout).not.toHaveBeenCalled();
  });

  it('offers the dining preference, and no checkout, while catering lacks its place', () => {
    const { show, add } = openCart({ mode: 'catering' });
    add('rice');
    expect(show().texts('.next')).toEqual(['Choose how to dine']);
  });

  it('can keep its suggestions for a dialog, whose answer leads on', async () => {
    const menu = { recommendation: { id: 'more', groupIds: ['drinks-items'] } };
    const { show, add, opened, answer } = openCart({
      menu,
      settings: { upSellItemPopup: true },
    });
    add('rice');
    const { component, checkout, all } = show();
    // The panel works out its suggestions when this event arrives; while they are undefined, the
    // checks open no dialog.
    TestBed.inject(SubscribeService).next('availableCategories', []);
    await component.checkoutClicked();
    expect(all('app-cart-suggestions')).toEqual([]);
    expect(opened).toMatchObject([{ input: { items: [{ id: 'cola' }] } }]);
    expect(checkout).not.toHaveBeenCalled();
    // Runs the callback given to the dialog, and only that emits checkout.
    answer();
    expect(checkout).toHaveBeenCalledOnce();
  });
});
