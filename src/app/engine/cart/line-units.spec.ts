/*
 * Checks LineUnits through the cart's summary, its totals and the messages shown to the guest. The
 * cases cover the limits and the stock that stop an extra unit, the choice between a larger
 * quantity and a new line, the switch between stores in a food court, and the minimum at which a
 * line goes as a whole.
 */
import { openBistro, type BistroOptions } from '@test/records/bistro';

describe('one more and one less of a line', () => {
  it.each<[string, BistroOptions, string]>([
    ['a full order', { mode: 'byod', menu: { maxItems: 2 } }, 'The limit for one order is 2.'],
    [
      'the maximum of the item',
      { settings: { checkItemMax: true }, items: { rice: { max: 2 } } },
      "That's the most you can order of this item.",
    ],
  ])('stops at %s', (_, options, message) => {
    const { units, add, summary, toast } = openBistro(options);
    const line = add('rice');
    units.addHandle(line);
    // The line already holds two, the limit in both rows, so this call must change nothing and
    // show the one message.
    units.addHandle(line);
    expect(summary()).toEqual(['2 rice']);
    expect(toast).toHaveBeenCalledExactlyOnceWith(message, expect.any(Number), 'top');
  });

  it('stops at the stock, and says how much there is', () => {
    const { units, add, summary, alert, setStock } = openBistro();
    setStock({ rice: 1 });
    // The first rice uses up the stock of 1, so the extra unit is refused.
    units.addHandle(add('rice'));
    expect(summary()).toEqual(['1 rice']);
    expect(alert).toHaveBeenCalledWith('', 'Sorry, we only have 1 of rice left.');
  });

  it.each<[string, BistroOptions, string[]]>([
    ['tart', {}, ['1 tart']],
    ['rice', { items: { rice: { type: 'coupon' } } }, ['1 rice', '1 rice']],
    ['lunch', {}, ['1 lunch', '1 lunch']],
    ['lunch', { settings: { groupCombo: true } }, ['2 lunch']],
  ])('one more %s with %j gives %j', (id, options, expected) => {
    const { units, add, summary } = openBistro(options);
    const line = add(id);
    // Marks lunch as a set: one more then makes a second line, unless `groupCombo` lets the
    // quantity rise to 2.
    line.combo = id === 'lunch';
    units.addHandle(line);
    expect(summary()).toEqual(expected);
  });

  it("in a food court, changes the line in its own store's order", () => {
    const { units, orders, add, joinCourt, summary } = openBistro();
    const rice = add('rice');
    joinCourt();
    add('noodles');

    units.addHandle(rice);
    // Two rice at 45 and one noodles at 60 make 150.
    expect(orders.order?.total).toBe(150);
    units.minusHandle(rice);
    // Rice goes from 2 to 1 and then out of the cart, which leaves the 60 of the noodles.
    units.minusHandle(rice);
    expect([summary(), orders.order?.total]).toEqual([['1 noodles'], 60]);
    // The second store was active before the changes and must be so again afterwards.
    expect(orders.getStoreFromActiveManager()?.id).toBe(6);
  });

  it('removes the whole line at the minimum of its item', () => {
    const { units, add, summary } = openBistro({
      settings: { checkItemMin: true },
      items: { rice: { min: 2 } },
    });
    const [line] = [add('rice'), add('rice'), add('rice')];
    units.minusHandle(line);
    expect(summary()).toEqual(['2 rice']);
    // The line is at its minimum of 2, and one less would break it, so both units go.
    units.minusHandle(line);
    expect(summary()).toEqual([]);
  });
});
