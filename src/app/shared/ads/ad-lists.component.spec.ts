/*
 * Renders the two lists with promotions only and then with news only, and checks the headings and
 * which event each tap raises.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { Data } from '../../model/data';
import { Ad } from '../../model/store/ad';
import { AdListsComponent } from './ad-lists.component';

const ad = (name: string, more: object = {}) => Data.toData(Ad, { id: name, name, ...more });

it('lists promotions and news, and has a way to order what is promoted', () => {
  setUpApp();
  const tea = ad('Tea', { name_zh: '茶', promotionId: 'tea', promotionType: 'Item' });
  // Both have a promotion id but only Tea has a type, and only Tea can be ordered.
  const lists = render(AdListsComponent, { promoData: [tea, ad('Half', { promotionId: 'half' })] });
  const taps: string[] = [];
  lists.component.opened.subscribe(({ name }) => taps.push(`open ${name}`));
  lists.component.ordered.subscribe(({ name }) => taps.push(`order ${name}`));

  expect(lists.texts('h2, h3')).toEqual(['Offers', 'Tea', 'Half', 'No news right now']);
  // Clicks every order button there is, so a second one would show up in the taps, as would a card
  // opening along with its order.
  lists.all('[aria-label="Order this"]').forEach((button) => button.click());
  lists.tap('Half');
  expect(taps).toEqual(['order Tea', 'open Half']);

  lists.set({ promoData: [], newsData: [tea], language: 'zh' });
  expect(lists.texts('h2, h3')).toEqual(['News', '茶']);
});
