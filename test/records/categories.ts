import { openBistro } from './bistro';

export const FALLBACK_PICTURE = 'fallback.png';

/** A table order from four categories; "Soup" has a picture. Grouped, they are Food and Drinks. */
export function openCategories({ grouped = false } = {}) {
  const categories = ['Soup', 'Rice', 'Tea', 'Beer'].map((name, index) => ({
    id: index + 1,
    name,
    images: name === 'Soup' ? { default: { url: 'soup.png' } } : undefined,
  }));
  const cgroups = [
    { id: 'food', name: 'Food', categoryIds: [2, 99, 1] },
    { id: 'drinks', name: 'Drinks', categoryIds: [3, 4] },
  ];
  const { context } = openBistro({
    mode: 'byod',
    menu: { categories, cgroups, catGroup: grouped },
  });
  context.brand!.themes = { byod: { 'category-fb': [{ url: FALLBACK_PICTURE }] } };
  context.initMenuCatGroup();
  return context;
}
