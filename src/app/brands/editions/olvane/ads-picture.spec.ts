/*
 * Checks which ad supplies the picture: its rank, its trigger and its banner each decide a case.
 */
import type { Ad } from '../../../model/store/ad';
import { adsPicture } from './ads-picture';

/**
 * The name doubles as the default picture's url, which is what adsPicture returns. A key in more
 * replaces the whole value, so new images drop the banner.
 */
const ad = (name: string, more: object = {}) =>
  ({
    trigger: ['home-banner'],
    images: { banner: { url: 'wide.png' }, default: { url: name } },
    ...more,
  }) as unknown as Ad;

it.each([
  ['the latest', [ad('old', { start: 1 }), ad('new', { start: 2 })], 'new'],
  ['a featured one', [ad('old', { start: 1, featured: true }), ad('new', { start: 2 })], 'old'],
  ['none that is for another place', [ad('popup', { trigger: ['home-popup'] })], undefined],
  ['none without a banner', [ad('plain', { images: { default: { url: 'plain' } } })], undefined],
])('behind the place stands %s', (_, ads, expected) => expect(adsPicture(ads)).toBe(expected));
