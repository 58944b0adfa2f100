import type { PlaygroundComponent } from './playground.component';

/** A button that opens a dialog with a fixed input. */
export interface PlaygroundRow {
  label: string;
  open(page: PlaygroundComponent): void;
}

/** The dialogs that neither a tap on an item nor the edit of a line leads to. */
export const PLAYGROUND_ROWS: PlaygroundRow[] = [
  { label: 'Search', open: (page) => page.open('search-item') },
  { label: 'Suggestions', open: (page) => page.open('upsell', suggestions(page)) },
  { label: 'Table', open: (page) => page.open('input-table-no', { storeId: page.store?.id }) },
  { label: 'Seats', open: (page) => page.open('input-seats') },
  { label: 'Coupons', open: (page) => page.open('use-reward', { selectedOffers: [] }) },
  { label: 'Payment', open: (page) => page.open('payment-selector') },
];

/** The menu's recommendations, else its first category. */
function suggestions({ orderContext }: PlaygroundComponent): object {
  const category = orderContext.menu?.recommendation ?? orderContext.availableCategories?.[0];
  const itemGroup = category?.groups[0];
  return { category, itemGroup, items: itemGroup?.items };
}
