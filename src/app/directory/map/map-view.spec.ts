/*
 * Checks which part of the map `viewOf` picks for each focus, as sides in the order south, west,
 * north, east. Undefined means that the map stays put.
 */
import type { MapMarker } from './map-marker';
import { type MapFocus, viewOf } from './map-view';

const at = (lat: number, lng: number): MapMarker => ({ position: { lat, lng }, title: '' });
/**
 * The neighbours lie 0.01 degrees from the first; with the margin of 0.004, the view reaches 0.014
 * to each side, from 22.286 to 22.314.
 */
const town = [
  at(22.3, 114.2),
  at(22.31, 114.2),
  at(22.3, 114.21),
  at(22.29, 114.2),
  at(22.3, 114.19),
];
/**
 * About 10 degrees from the town, well past the reach of 1.5.
 */
const farAway = at(14.6, 121);

describe('the view of a map', () => {
  it.each<[string, MapMarker[], MapFocus, number[] | undefined]>([
    ['stays where it is', town, 'none', undefined],
    ['stays without markers', [], 'all', undefined],
    [
      'holds all markers but those of another country',
      [at(22.3, 114.2), at(22.2, 113.5), farAway],
      'all',
      [22.196, 113.496, 22.304, 114.204],
    ],
    ['shows streets around a single one', [farAway], 'first', [14.596, 120.996, 14.604, 121.004]],
    [
      'has the first in the middle, and its neighbours',
      [...town, farAway],
      'first',
      [22.286, 114.186, 22.314, 114.214],
    ],
  ])('%s', (_case, markers, focus, expected) => {
    const view = viewOf(markers, focus);
    const sides = view && [view.south, view.west, view.north, view.east];
    // Rounding takes away the small errors of floating-point sums.
    expect(sides?.map((side) => Math.round(side * 1000) / 1000)).toEqual(expected);
  });
});
