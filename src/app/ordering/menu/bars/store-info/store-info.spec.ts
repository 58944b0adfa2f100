/*
 * Checks the store card and the restaurant information: the opening hours, the switch between menu
 * and information, and the article on show.
 */
import { bistroStore, openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { OrderStoreInfoComponent } from './order-store-info.component';
import { StoreInfoComponent } from './store-info.component';

const day = { startTime: '11:00', endTime: '22:00', type: 'open' };

// `void` drops the result, so that the hook returns nothing the test runner could take for a
// teardown.
beforeEach(() => void openBistro());

it.each([
  [day, ['Operation hours | Everyday 11:00 - 22:00']],
  [{ ...day, endTime: '21:00' }, []],
  [{ ...day, type: 'close' }, []],
])('names the hours of a store that arrives later, if all days are alike: %j', (sunday, lines) => {
  // Rendered without a store at first; `set` hands it in afterwards, so the hours must be worked
  // out from the new input.
  const header = render(OrderStoreInfoComponent);
  // Six equal days follow the varied one. An earlier closing time or another type on that one day
  // is enough to hide the line.
  const openings = { weekdays: [sunday, ...Array(6).fill(day)] };
  header.set({ store: Object.assign(bistroStore(), { openings, modes: undefined }) });
  expect(header.texts('p')).toEqual(lines);
});

it('switches between menu and information', () => {
  const header = render(OrderStoreInfoComponent, { store: bistroStore(), restaurantInfo: [] });
  const modes: boolean[] = [];
  header.component.mode.subscribe((mode) => modes.push(mode));
  // Four taps give two events, because a tap on the side already open sends none: the first "Menu"
  // and the second "About" are silent.
  for (const label of ['Menu', 'About', 'About', 'Menu']) header.tap(label);
  expect(modes).toEqual([true, false]);
});

it('shows the first article without its scripts, or says that there is none', () => {
  const restaurantInfo = [
    { title: 'Us', body: '<b onclick="steal()">Since 1980</b>' },
    { body: 'More' },
  ];
  const info = render(StoreInfoComponent, { restaurantInfo });
  // The `onclick` is gone while the bold tag stays, and the second article does not appear.
  expect(info.all('article div').map(({ innerHTML }) => innerHTML)).toEqual([
    'Us',
    '<b>Since 1980</b>',
  ]);
  expect(render(StoreInfoComponent).texts('h3')).toEqual(['No Restaurant Information Available']);
});
