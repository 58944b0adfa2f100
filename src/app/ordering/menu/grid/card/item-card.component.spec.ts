/*
 * Checks what a single item card draws and which events it sends, for different items, members and
 * settings. The helper takes an item and its category from a sample bistro, adjusts the category
 * and the member, and creates the card with them as inputs. Most cases then read the words of the
 * drawn elements; the last ones click the buttons or report a change of visibility. Prices and
 * badges follow the functions in card-rules.
 */
import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { words } from '@test/render';
import { MainContext } from '../../../../core/context/main-context';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { ItemCardComponent } from './item-card.component';

/**
 * Has no guest field at all, which is what the favourite toggle requires below. The name is the
 * label expected in front of a member's price.
 */
const GOLD = { id: 1, membership: { memberTierPolicy: { tier: 'gold', name: 'Gold' } } };
const QUICK = { menu: { quickAlacarte: true } };

interface Options extends BistroOptions {
  inputs?: object;
  category?: object;
  member?: object;
}

/**
 * Returns the bistro's own item and not a copy, so a case can change its prices and draw the card
 * again.
 */
function show(id: string, options: Options = {}) {
  const { item, category } = openBistro(options).place(id);
  Object.assign(category, options.category);
  // Has to be in place before the card is created. A case that names no member runs with null.
  TestBed.inject(MainContext).member = (options.member ?? null) as MemberRecord | null;
  const fixture = TestBed.createComponent(ItemCardComponent);
  const set = (inputs: object) => {
    // Goes through setInput, so that Angular treats the values as bound inputs and runs the change
    // hooks.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set({ item, category, ...options.inputs });
  const all = (selector: string): HTMLElement[] => [
    ...fixture.nativeElement.querySelectorAll(selector),
  ];
  const text = (selector: string) => all(selector).map(words);
  return { card: fixture.componentInstance, item, set, all, text };
}

describe('ItemCardComponent', () => {
  const memberPrice = { member: GOLD, items: { rice: { originalPrice: 50, points: 120 } } };

  // The 85 expected for this set is its original price of 80 plus the 5 that its choices add to
  // the member's price, as in ordinaryPrice.
  const memberSet = { member: GOLD, items: { lunch: { originalPrice: 80, minPrice: 75 } } };

  // For tea, the lowest price gives 15, but a minimum of 18 from the menu takes precedence, as in
  // fromPrice.
  it.each<[string, string, Options, string]>([
    ['one price', 'rice', {}, '$ 45'],
    ['variations', 'tea', {}, '$ 15 up'],
    ['a hidden "from" price', 'tea', { settings: { hideMinPrice: true } }, ''],
    ["the menu's own minimum", 'tea', { items: { tea: { minPrice: 18 } } }, '$ 18 up'],
    ['choices that cost', 'lunch', { items: { lunch: { minPrice: 75 } } }, '$ 75 up'],
    ["a member's price for a set", 'lunch', memberSet, 'Gold $ 85 $ 75 up'],
    [
      'a lone variation',
      'rice',
      { items: { rice: { parentId: 'rice' } }, settings: { singleChildShowVariation: true } },
      '$ 45 up',
    ],
    ["a member's price", 'rice', memberPrice, 'Gold $ 50$ 45'],
    ['points', 'rice', { ...memberPrice, category: { type: 'points' } }, 'Gold 120 points'],
    ['another kind of category', 'rice', { category: { type: 'unlock' } }, ''],
  ])('prices an item with %s', (_, id, options, price) => {
    // Expects exactly one price element. The rows with an empty string want that element to be
    // there without words.
    expect(show(id, options).text('.price')).toEqual([price]);
  });

  it('works the "from" price out from the prices in force, and leaves the item alone', () => {
    const { item, set, text } = show('tea');
    // The card has been drawn by now, so this shows that it did not write the price it worked out
    // back to the menu's item.
    expect(item.minPrice).toBeUndefined();

    // The prices change in place and set({}) passes no input, so the card has to work the price
    // out again on a plain check: the lowest of 18, 12 and any others is 12.
    item.price = 18;
    item.variations![0].price = 12;
    set({});
    expect(text('.price')).toEqual(['$ 12 up']);
  });

  it('shows the title of a parent only', () => {
    const items = { tea: { title: 'Teas' }, rice: { title: 'Rices' } };
    // Tea has variations and shows its title; rice has none and keeps its name.
    expect(show('tea', { items }).text('h3')).toEqual(['Teas']);
    expect(show('rice', { items }).text('h3')).toEqual(['rice']);
  });

  it('colours tags by their badges, and falls back to a label where there is no image', () => {
    // The badge "hot" has a label and a colour, "new" has an image, and the tag "plain" has no
    // badge, so it falls back to its own name on black.
    const badges = [
      { tag: 'hot', name: 'hot', name_en: 'Spicy', bgColor: 'red' },
      { tag: 'new', name: 'new', images: { default: { url: '/new.png' } } },
    ];
    const { all, text } = show('rice', {
      menu: { badges },
      items: { rice: { tags: ['hot', 'new', 'plain'] } },
      settings: { isItemTagImage: true },
    });
    expect(text('.tag')).toEqual(['Spicy', 'plain']);
    expect(all('.tag').map(({ style }) => style.backgroundColor)).toEqual(['red', 'rgb(0, 0, 0)']);
    expect(all('.tags img')).toHaveLength(1);
  });

  // With both tiers combined, the badge that names them all stands alone. Uncombined, "both" fits
  // neither tier by itself, which leaves "gold". The last row guards against comparing text: "rose
  // gold" contains "gold" but is a different tier.
  it.each([
    [['gold', 'silver'], true, ['both']],
    [['gold', 'silver'], false, ['gold']],
    [['rose gold'], true, []],
  ])(
    'picks badges for the tiers %j (combined: %s)',
    (memberTier, isCombinedMembershipTags, ids) => {
      const badges = [
        { id: 'gold', type: 'item', memberTier: ['gold'] },
        { id: 'both', type: 'item', memberTier: ['gold', 'silver'] },
      ];
      const settings = { isCombinedMembershipTags };
      const { card } = show('rice', { menu: { badges }, category: { memberTier }, settings });
      expect(card.membershipBadge.map(({ id }) => id)).toEqual(ids);
    },
  );

  // A guest field of null hides the toggle just as true does; the member in the first row lacks
  // the field.
  it.each([
    [GOLD, 1],
    [{ id: 1, guest: true }, 0],
    [{ id: 1, guest: null }, 0],
    [undefined, 0],
  ])('offers the favourite toggle to %j %d times', (member, count) => {
    const { all } = show('rice', { member, settings: { menu: { showFav: true } } });
    expect(all('.heart')).toHaveLength(count);
  });

  it('keeps minus apart from the tile, and the focus on the tile when minus goes', () => {
    const { card, all, text, set } = show('rice', { settings: QUICK, inputs: { quantity: 1 } });
    const taps: string[] = [];
    card.itemClicked.subscribe(({ name }) => taps.push(name));
    card.removeClicked.subscribe(() => taps.push('less'));
    expect(text('.count')).toEqual(['1']);

    // Minus comes before the tile's button in the document.
    const [minus, plus] = all('button');
    minus.click();
    // At 0 minus disappears. The one button left must hold the focus, or a keyboard user would
    // lose their place.
    set({ quantity: 0 });
    expect(all('button')).toEqual([document.activeElement]);
    // Clicks the element found earlier, so the tile's button must have survived the redraw. The
    // list also shows that the tap on minus did not count as a tap on the tile.
    plus.click();
    expect(taps).toEqual(['less', 'rice']);
  });

  it.each(['steak', 'lunch', 'tea'])('has no minus for %s, which needs a choice', (id) => {
    // Even with a quantity of 2, the one button is the tile itself.
    expect(show(id, { settings: QUICK, inputs: { quantity: 2 } }).all('button')).toHaveLength(1);
  });

  it.each([
    [false, []],
    [true, ['rice']],
  ])('far from the window, with lazy drawing switched off: %s, shows %j', (off, names) => {
    const { card, set, text } = show('rice', { settings: { disableItemCradLazyLoadFeature: off } });
    // Called directly, in place of a real scroll away from the window. The card then drops its
    // content unless the setting turns lazy drawing off.
    card.onVisibilityChange(false);
    set({});
    expect(text('h3')).toEqual(names);
  });
});
