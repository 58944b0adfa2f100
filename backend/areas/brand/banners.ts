/*
 * Draws banners and logos on request. A banner's name is parsed and drawn by `drawingOf`, and the
 * drawing then leads to a ready WebP file, which is sent in its place if it is on disk. Logos are
 * drawn from the brand's name and colour.
 */
import { existsSync, readFileSync } from 'node:fs';
import type { Area } from '../../area.ts';
import { drawPicture, readyPicture } from '../../home/banners.ts';
import { drawLogo } from '../../home/logo.ts';
import { smallBrands } from '../../seeds/editions/brands.ts';
import { editionScenes } from '../../seeds/editions/scenes.ts';
import { scenes } from '../../seeds/scenes.ts';

/**
 * The language ends the name, so a file name with an extension does not match.
 */
const NAME = /^(\w+)\.(banner|still|ground)\.(\d+)\.(en|zh|zh-cn)$/;

/**
 * Where both have a scene of the same name, that of the editions wins.
 */
const allScenes = { ...scenes, ...editionScenes };
const headers = (type: string) => ({ 'Content-Type': type, 'Cache-Control': 'max-age=60' });
const drawn = headers('image/svg+xml');

/** The drawing that the last part of a banner's address names. */
export function drawingOf(file: string): string | undefined {
  // Without a match all parts are undefined, no scene is found, and the caller answers not found.
  const [, name, shape, percent, language] = NAME.exec(file) ?? [];
  const scene = allScenes[name];
  return scene && drawPicture(scene, shape as 'banner', Number(percent) / 100, language);
}

/** The brands' banners and logos, drawn when a page asks for them unless a ready picture exists. */
export const banners: Area = (app) => {
  app.get('/files/banners/:file', (c) => {
    const drawing = drawingOf(c.req.param('file'));
    if (!drawing) return c.notFound();
    // The path of the ready picture is derived from the drawing, so the drawing is needed even
    // when it is not sent.
    const ready = readyPicture(drawing);
    return existsSync(ready)
      ? c.body(readFileSync(ready), 200, headers('image/webp'))
      : c.body(drawing, 200, drawn);
  });

  app.get('/files/logos/:file', (c) => {
    const brand = smallBrands.find(({ host }) => `${host}.svg` === c.req.param('file'));
    return brand ? c.body(drawLogo(brand.name, brand.colour), 200, drawn) : c.notFound();
  });
};
