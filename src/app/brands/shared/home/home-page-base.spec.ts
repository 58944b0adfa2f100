/*
 * Draws four home pages from the same two ads and compares two lists with one expectation: the
 * pictures in the carousels and the preload links in the document. An early fetch of another size,
 * language or order than the drawn picture therefore fails.
 */
import { visit } from '@test/fakes/browser-history';
import { render } from '@test/render';
import type { Ad } from '../../../model/store/ad';
import { QuiloSgHomePageComponent } from '../../editions/quilo/quilo-sg-home-page.component';
import { QuorelHomePageComponent } from '../../editions/quorel/quorel-home-page.component';
import { RondivoHkHomePageComponent } from '../../member-edition/home/rondivo-hk-home-page.component';
import { StandardHomePageComponent } from '../../standard/home/standard-home-page.component';

/**
 * Only the English banner carries the id, so an expected "wide-1" also shows that the picture was
 * chosen by language.
 */
const ad = (id: number, trigger: string) =>
  ({
    id,
    trigger: [trigger],
    images: {
      banner: { url: '/pictures/wide', url_en: `/pictures/wide-${id}` },
      default: { url: `/pictures/still-${id}` },
    },
  }) as Partial<Ad> as Ad;

// The Rondivo row expects the default picture, "still", where the others expect the banner.
it.each([
  ['standard', StandardHomePageComponent, ['/pictures/wide-1=w800', '/pictures/wide-2=w800']],
  ['Quilo', QuiloSgHomePageComponent, ['/pictures/wide-2=w800']],
  ['Quorel', QuorelHomePageComponent, ['/pictures/wide-1=w1000', '/pictures/wide-2=w1000']],
  ['Rondivo', RondivoHkHomePageComponent, ['/pictures/still-1=w900']],
])('the %s home fetches early what its carousels draw first', async (_, page, addresses) => {
  const ads = [ad(1, 'app-home-banner'), ad(2, 'app-home-slider')];
  // The ads must be in the context before the page is rendered.
  await visit('/app/home/brand/1', { context: { ads } });
  const pictures = render<object>(page).all('app-ad-carousel img');
  expect(pictures.map((picture) => picture.getAttribute('src'))).toEqual(addresses);
  const preloads = Array.from(document.querySelectorAll('link[rel=preload]'));
  expect(preloads.map((link) => link.getAttribute('href'))).toEqual(addresses);
});
