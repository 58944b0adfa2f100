import { visit } from '@test/fakes/browser-history';
import { render } from '@test/render';
import type { Ad } from '../../../model/store/ad';
import { QuiloSgHomePageComponent } from '../../editions/quilo/quilo-sg-home-page.component';
import { QuorelHomePageComponent } from '../../editions/quorel/quorel-home-page.component';
import { RondivoHkHomePageComponent } from '../../member-edition/home/rondivo-hk-home-page.component';
import { StandardHomePageComponent } from '../../standard/home/standard-home-page.component';

const ad = (id: number) =>
  ({
    id,
    trigger: ['app-home-banner', 'app-home-slider'],
    images: {
      banner: { url: '/pictures/wide', url_en: `/pictures/wide-${id}` },
      default: { url: `/pictures/still-${id}` },
    },
  }) as Partial<Ad> as Ad;

const preloads = () => Array.from(document.querySelectorAll('link[rel=preload]'));

it.each([
  ['standard', StandardHomePageComponent, '/pictures/wide-1=w800'],
  ['Quilo', QuiloSgHomePageComponent, '/pictures/wide-1=w800'],
  ['Quorel', QuorelHomePageComponent, '/pictures/wide-1=w1000'],
  ['Rondivo', RondivoHkHomePageComponent, '/pictures/still-1=w900'],
])('the %s home fetches early the picture that it draws first', async (_, page, address) => {
  preloads().forEach((link) => link.remove());
  await visit('/app/home/brand/1', { context: { ads: [ad(1), ad(2)] } });
  const home = render<object>(page);
  expect(home.all('app-ad-carousel img')[0].getAttribute('src')).toBe(address);
  expect(new Set(preloads().map((link) => link.getAttribute('href')))).toEqual(new Set([address]));
});
