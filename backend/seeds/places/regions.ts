/** The parts of the city between which the directory lets its guests choose. */
import { bilingual } from '../brand/writing.ts';

/**
 * The code follows from the id, so 11 becomes "HK-11", and a new id changes both.
 */
const part = (id: number, name: string, latitude: number, longitude: number) => ({
  id,
  code: `HK-${id}`,
  ...bilingual('name', name),
  latitude,
  longitude,
});

/**
 * Two levels deep: a region holds its districts in subs, and a district has none. The id of a
 * district starts with that of its region, as 21 to 24 do under 2, which keeps ids and codes
 * distinct across both levels.
 */
export const regions = [
  {
    ...part(1, 'Hong Kong Island|香港島', 22.2783, 114.1747),
    subs: [
      part(11, 'Central|中環', 22.2819, 114.1589),
      part(12, 'Wan Chai|灣仔', 22.277, 114.1732),
      part(13, 'Quarry Bay|鰂魚涌', 22.2878, 114.2128),
      part(14, 'Aberdeen and Stanley|香港仔及赤柱', 22.2385, 114.1745),
    ],
  },
  {
    ...part(2, 'Kowloon|九龍', 22.3167, 114.1833),
    subs: [
      part(21, 'Tsim Sha Tsui|尖沙咀', 22.2976, 114.1722),
      part(22, 'Mong Kok|旺角', 22.3193, 114.1694),
      part(23, 'Sham Shui Po|深水埗', 22.3302, 114.1595),
      part(24, 'Kwun Tong|觀塘', 22.3123, 114.2251),
    ],
  },
  {
    ...part(3, 'New Territories|新界', 22.3771, 114.1974),
    subs: [
      part(31, 'Sha Tin|沙田', 22.3816, 114.1886),
      part(32, 'Tsuen Wan|荃灣', 22.3714, 114.1139),
      part(33, 'Tuen Mun|屯門', 22.3916, 113.9771),
    ],
  },
];
