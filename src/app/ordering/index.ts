/* What ordering offers to the features that stand on it. */
export { DialogFrameComponent } from './dialogs/parts/frame/dialog-frame.component';
export type { Article } from './menu/actions/entry-articles';
export { tableRefusal } from './menu/service/service-decision';
export { OpeningHoursCardComponent } from './menu/panels/opening-hours/opening-hours-card.component';
export { modePicture } from './status/mode-picture';

export const loadReorderPage = async () =>
  (await import('./status/reorder/reorder-page.component')).ReorderPageComponent;
/** Opens with its own `options`. */
export const loadEnlargedPicture = async () =>
  (await import('./dialogs/parts/item/enlarge-item-image-dialog.component'))
    .EnlargeItemImageDialogComponent;
