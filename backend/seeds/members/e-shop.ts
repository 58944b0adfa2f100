/** The brand's shop for what keeps. No list of stores shows it; members find it among their rewards. */
import { about, item, menu, picture, section, store } from '../brand/writing.ts';

export const eShop = store(
  30,
  'Half Moon Pantry|半月小賣部',
  menu([
    section(
      'pantry',
      'Take home|帶回家',
      [
        item(
          'tea-tin',
          'Jasmine tea in a tin|茉莉花茶罐裝',
          88,
          { backendId: 'tea-tin' },
          about('120 g, picked in spring|120克，春季採摘'),
          picture('🍵'),
        ),
        item(
          'noodle-box',
          'Dried noodles for four|四人份乾麵',
          46,
          { backendId: 'noodle-box' },
          about('With our sesame sauce|附自家麻醬'),
          picture('🍜'),
        ),
      ],
      picture('🍵'),
    ),
  ]),
  picture('🛍️'),
  { unlisted: true },
);
