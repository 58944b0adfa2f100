import { overStandIn } from '@test/over-stand-in';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { Subject } from 'rxjs';
import { PromoCodeInputComponent } from './promo-code-input.component';
import type { PricedCodes } from './reconcile-codes';

function open(options?: BistroOptions) {
  const { backend, provider } = overStandIn();
  const bistro = openBistro({ ...options, providers: [provider] });
  const results = new Subject<PricedCodes | null>();
  const block = render(PromoCodeInputComponent, { $calculateSubject: results });
  const submitted: string[] = [];
  block.component.promoCodeSubmit.subscribe((code) => {
    submitted.push(code);
    // Keeps the code in the order as a checkout would; the component looks there for held codes
    // when a price arrives.
    bistro.orders.setPromoCode(code);
  });
  const [field] = block.all<HTMLInputElement>('input');
  const type = async (text: string) => {
    // The form takes its field in only after a first turn.
    await Promise.resolve();
    field.value = text;
    field.dispatchEvent(new Event('input'));
    block.set();
  };
  const apply = async (text: string) => {
    await type(text);
    block.tap('Apply');
  };
  /** The code that the checkout finds in a pricing that applied the coupon set. */
  const price = () => {
    // The answer names discount 504 but echoes no code. The component writes the code into this
    // same object while next runs, so it can be read straight after. It appears only if the held
    // code's check saved a matching discount.
    const answer: PricedCodes = { promotions: [{ id: 504 }] };
    results.next(answer);
    return answer.promoCode;
  };
  return { ...bistro, backend, results, block, field, submitted, type, apply, price };
}

describe('the promo-code field', () => {
  it('hands over the text that was checked, and keeps it through every later pricing', async () => {
    const { block, field, submitted, type, apply, price } = open();
    await apply('SET-A');
    // The text changes while the check is still running, yet the code captured at the tap is the
    // one submitted.
    await type('SET-Ab');
    await vi.waitFor(() => expect(submitted).toEqual(['SET-A']));
    expect(price()).toBe('SET-A');

    // No change of codes awaits a price any more, so this pricing restores SET-A to the answer but
    // leaves the half-typed text in the field.
    await type('SET');
    expect(price()).toBe('SET-A');
    block.set();
    await Promise.resolve();
    expect(field.value).toBe('SET');

    await apply('SET-B');
    await vi.waitFor(() => expect(submitted).toHaveLength(2));
    expect(price()).toBe('SET-B');
  });

  it('asks nobody about a code that the order holds, in whatever letters', async () => {
    const { orders, backend, toast, apply } = open();
    orders.setPromoCodes('moon10');
    // Spaces and capitals are evened out before comparing, so this equals the held 'moon10' and
    // ends in a toast without a request.
    await apply(' MOON10 ');
    expect(toast.mock.calls).toEqual([['You have already applied this code', 2000, 'top']]);
    expect(backend.requestsTo('validity.json')).toEqual([]);
  });

  it('lets go of a code whose price does not come', async () => {
    const { block, submitted, apply, results } = open();
    const removed = vi.fn();
    block.component.promoCodeRemoveClicked.subscribe(removed);
    await apply('SET-A');
    await vi.waitFor(() => expect(submitted).toEqual(['SET-A']));
    // A null result stands for a failed pricing. The order still holds the code, so it must be
    // possible to remove it.
    results.next(null);
    block.set();
    block.tap('Clear');
    expect(removed).toHaveBeenCalledWith('SET-A');
  });

  it('leaves the code to the pricing where the loyalty back end has no check', async () => {
    const { submitted, apply } = open({ context: { crm: { type: 'tellam' } } });
    await apply('NOPE');
    // No waiting is needed here: without a check, the code is emitted within the tap itself.
    expect(submitted).toEqual(['NOPE']);
  });
});
