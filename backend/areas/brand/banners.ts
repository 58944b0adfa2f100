import type { Area } from '../../area.ts';
import { drawPicture } from '../../home/banners.ts';
import { drawLogo } from '../../home/logo.ts';
import { smallBrands } from '../../seeds/editions/brands.ts';
import { editionScenes } from '../../seeds/editions/scenes.ts';
import { scenes } from '../../seeds/scenes.ts';

const ADDRESS = /^(\w+)\.(banner|still|ground)\.(\d+)\.(en|zh|zh-cn)\.svg$/;

const allScenes = { ...scenes, ...editionScenes };
const drawn = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=60' };

/** The brands' banners and logos, drawn when a page asks for them. */
export const banners: Area = (app) => {
  app.get('/files/banners/:file', (c) => {
    const [, name, shape, percent, language] = ADDRESS.exec(c.req.param('file')) ?? [];
    if (!allScenes[name]) return c.notFound();
    const picture = drawPicture(
      allScenes[name],
      shape as 'banner',
      Number(percent) / 100,
      language,
    );
    return c.body(picture, 200, drawn);
  });

  app.get('/files/logos/:file', (c) => {
    const brand = smallBrands.find(({ host }) => `${host}.svg` === c.req.param('file'));
    return brand ? c.body(drawLogo(brand.name, brand.colour), 200, drawn) : c.notFound();
  });
};
