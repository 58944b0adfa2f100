/** The routes of the dialogs in which an item is chosen or configured. */
export const ITEM_DIALOGS = {
  alacarte: 'order/dialog/alacarte',
  combo: 'order/dialog/combo',
  multiSteps: 'order/dialog/multi-steps-combo',
  modifiers: 'order/dialog/all-modifiers',
  itemModifiers: 'order/dialog/item-modifiers',
  segmentModifiers: 'order/dialog/segment-modifiers',
  remark: 'order/dialog/message',
  nutrition: 'order/dialog/nutrition-facts',
  variations: 'order/dialog/variations',
  filterVariations: 'order/dialog/filter-variations',
  unlockCategory: 'order/dialog/unlock',
  unlockItem: 'order/dialog/unlock-item',
} as const;
