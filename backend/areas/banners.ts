/*
 * Parses a banner's file name into scene, shape, percentage and language, and answers with the SVG
 * drawn from them.
 */
import type { Area } from '../area.ts';
import { drawPicture } from '../home/banners.ts';
import { scenes } from '../seeds/scenes.ts';

const ADDRESS = /^(\w+)\.(banner|still|ground)\.(\d+)\.(en|zh)\.svg$/;

/** The brand's banners, drawn when a page asks for them. */
export const banners: Area = (app) => {
  app.get('/files/banners/:file', (c) => {
    // A name that does not match leaves `name` undefined, which finds no scene and ends as not
    // found. A percentage of 150 is drawn at 1.5.
    const [, name, shape, percent, language] = ADDRESS.exec(c.req.param('file')) ?? [];
    if (!scenes[name]) return c.notFound();
    const picture = drawPicture(scenes[name], shape as 'banner', Number(percent) / 100, language);
    return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=60' });
  });
};
