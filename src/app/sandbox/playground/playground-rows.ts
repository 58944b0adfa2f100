import type { UnlockInput } from '../../engine/selection/unlock/unlock-input';
import { Item } from '../../model/menu/item';
import type { PlaygroundComponent } from './playground.component';

/** A button that opens a dialog with a fixed input. */
export interface PlaygroundRow {
  label: string;
  open(page: PlaygroundComponent): void;
}

const TERMS = {
  agreement: { title: 'Terms of ordering', body: '<p>Please tell us about <b>allergies</b>.</p>' },
  needToAgreeMarketing: true,
  textParams: 'Half Moon',
};
const PLACED = { orderNo: '1001', qrcode: 'order-1001' };
/** The first payment that was started since the stand-in began. */
const VERIFY = { alipayVerifyUrl: '/api/v1/pay/verify.json?chargeId=ch1' };

/** The dialogs that neither a tap on an item nor the edit of a line leads to. */
export const PLAYGROUND_ROWS: PlaygroundRow[] = [
  { label: 'Search', open: (page) => page.open('search-item') },
  { label: 'Suggestions', open: (page) => page.open('upsell', suggestions(page)) },
  { label: 'Item modifiers', open: (page) => openModifiers(page, 'item-modifiers') },
  { label: 'Segment modifiers', open: (page) => openModifiers(page, 'segment-modifiers') },
  { label: 'Table', open: (page) => page.open('input-table-no', { storeId: page.store?.id }) },
  {
    label: 'Seats',
    open: (page) => page.open('input-seats', { storeId: page.store?.id, spot: '12' }),
  },
  { label: 'Coupons', open: (page) => page.open('use-reward', { type: 'coupon' }) },
  { label: 'Terms', open: (page) => page.open('tnc', TERMS) },
  { label: 'Time', open: (page) => page.open('changeTime') },
  { label: 'Order code', open: (page) => page.open('byod-qrcode', { order: PLACED }) },
  { label: 'Payment', open: (page) => page.open('payment-selector') },
  { label: 'Verify a payment', open: (page) => page.open('payment-manual-verification', VERIFY) },
  { label: 'Unlocked items', open: (page) => page.unlockItems.processUnlockItem(priced(page)) },
  {
    label: 'Unlocked categories',
    open: (page) => page.unlockCategories.processUnlockCategory(priced(page)),
  },
  {
    label: 'Item vouchers',
    open: (page) => page.unlockCategories.processUnlockCategory(priced(page), true),
  },
];

/** A pricing that grants every discount of the menu, each with one offer to pay for it. */
function priced({ orderContext }: PlaygroundComponent): UnlockInput {
  const ids = (orderContext.menu?.discounts ?? []).map(({ id }) => id);
  const offers = Object.fromEntries(ids.map((id) => [id, { offerIds: [`offer-${id}`] }]));
  return {
    availableUnlockDiscountIds: ids,
    availableUnlockDiscounts: offers,
    availableUnlockItemDiscounts: offers,
  };
}

/** The menu's recommendations, else its first category. */
function suggestions({ orderContext }: PlaygroundComponent): object {
  const category = orderContext.menu?.recommendation ?? orderContext.availableCategories?.[0];
  const itemGroup = category?.groups[0];
  return { category, itemGroup, items: itemGroup?.items };
}

/** For the menu's first item with modifiers. The answer holds the whole menu, so it is not shown. */
function openModifiers(page: PlaygroundComponent, path: string): void {
  const { store, orderContext, orderManager } = page;
  const place = Object.values(store?.menu?.rimap ?? {}).find((at) => at && Item.isModifiable(at.i));
  if (!place) return;
  const { c: category, ig: group, i: item } = place;
  const orderItem = orderManager.createOrderItem(category, group, item);
  page.dialogService.openAux(`order/dialog/${path}`, {
    store,
    group,
    item,
    orderItem,
    orderContext,
  });
}
