/*
 * Checks how the cart is saved, restored, copied to another store or dropped, and how the context
 * treats menus, category groups, verifications and e-wallet payment. Each test starts with an app
 * at store 5. A cart goes into `orderManager`, `save` writes it under a key made of brand or
 * court, and after a restart it waits in `previousOrder` until `checkRestoreOrder` decides about
 * it. `reconstructOrder` is mocked where just that decision matters.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { voucher } from '@test/records/bistro';
import { makeOrder } from '@test/records/order';
import { makeStore } from '@test/records/store';
import { Data } from '../../../model/data';
import { Category } from '../../../model/menu/category';
import { Order } from '../../../model/order/order';
import { Court } from '../../../model/store/court';
import type { Store } from '../../../model/store/store';
import { StorageService } from '../../backend/storage/storage.service';
import { DEEP_LINK_SERVICE, MENU_MANAGER } from '../../upper-services';
import { SubscribeService } from '../bus/subscribe.service';
import { MemberContext } from '../member/member-context';
import { OrderContext } from './order-context';

/**
 * The key of the brand's record. That of a food court has `courtId` in the place of `brandId`.
 */
const KEY = 'type=order&groupId=1&brandId=1&locale=multi';

/**
 * The data form of an order, as `restoreSavedData` of the pre-order context is given it.
 */
const orderRecord = (members: object) => Order.toOrderData(makeOrder(members));

/**
 * Has categories 1 to 3; `menu` can add members or replace these.
 */
function storeWith(menu: object = {}): Store {
  const categories = [1, 2, 3].map((id) => ({ id, name: `Category ${id}` }));
  return makeStore({ id: 5, menu: { categories, groups: [], items: [], ...menu } });
}

describe('OrderContext', () => {
  let context: OrderContext;
  const saved = () => TestBed.inject(StorageService).getStorage(KEY);

  // Builds the app anew and replaces `context`, so whatever was taken from the former one is stale
  // afterwards. With `keepStorage` it stands for a restart, and `settle` leaves time to read the
  // saved record.
  async function start(keepStorage = false) {
    setUpApp({ keepStorage, context: { store: { id: 5 } } });
    context = TestBed.inject(OrderContext);
    await settle();
  }

  function fillCart(members: object = {}) {
    context.orderManager.order = makeOrder({ storeId: 5, type: 'dinein', ...members });
  }

  beforeEach(() => start());

  it('holds the cart and the passed verifications through a restart', async () => {
    fillCart();
    context.verified = [2];
    await context.save();

    await start(true);
    expect(context).toMatchObject({ previousOrder: { storeId: 5, type: 'dinein' }, verified: [2] });

    // The restored cart is still in `previousOrder` and not the current order, so this save leaves
    // nothing under the key.
    await context.save();
    expect(await saved()).toBeNull();
  });

  // What a member wrote comes back to that member alone. What was written with nobody signed in
  // stays for member 8, since signing in does not make a guest another person.
  it.each([
    [7, 7, 'No nuts', 'MOON10'],
    [7, 8, undefined, null],
    [7, null, undefined, null],
    [null, 8, 'No nuts', 'MOON10'],
  ])(
    'after a restart, what member %s has written and brought comes back to member %s: %s, %s',
    async (writer, reader, note, code) => {
      const beMember = (id: number | null) =>
        Object.assign(TestBed.inject(MemberContext), { member: id && { id } });
      beMember(writer);
      fillCart({ note: 'No nuts' });
      context.orderManager.setPromoCode('MOON10');
      await context.save();

      await start(true);
      // The restart has made a new `MemberContext`, so the reader has to be set before
      // `checkRestoreOrder` compares the two.
      beMember(reader);
      // The mode must match the type of the saved cart, otherwise the cart is dropped and the
      // remark never gets to `reconstructOrder`.
      context.mode = 'dinein';
      const rebuild = vi.spyOn(context.orderManager, 'reconstructOrder').mockReturnValue(undefined);
      context.checkRestoreOrder();
      expect(rebuild.mock.lastCall?.[0]?.note).toBe(note);
      expect(context.orderManager.promoCode).toBe(code);
    },
  );

  it('forgets the remark and the code of a member who signs out', () => {
    const bus = TestBed.inject(SubscribeService);
    bus.next('member', { id: 7 });
    fillCart({ note: 'No nuts' });
    context.orderManager.setPromoCode('MOON10');
    bus.next('member', null);
    // The cart itself stays; the remark and the code go.
    expect(context.orderManager.order).toMatchObject({ type: 'dinein', note: undefined });
    expect(context.orderManager.promoCode).toBeNull();
  });

  it("saves a food court's order under the court", () => {
    fillCart();
    context.court = Data.toData(Court, { id: 9 });
    // The cart's store 5 does not become a `storeId` of the record: `toEqual` would fail on a
    // further member with a value.
    expect(context.makeSaveData()).toEqual({ order: expect.anything(), courtId: 9 });
  });

  it("gives a food court's cart that lies among the brand's to the court", async () => {
    // No court is set on the context here, so this cart is saved under the brand's key although it
    // names court 9.
    fillCart({ courtId: 9 });
    await context.save();

    await start(true);
    expect(context.previousOrder).toMatchObject({ courtId: 9 });
    const ofCourt = KEY.replace('brandId=1', 'courtId=9');
    expect(await TestBed.inject(StorageService).getStorage(ofCourt)).toMatchObject({
      order: { courtId: 9 },
    });
    expect(await saved()).toBeNull();
  });

  it('saves a copy of the cart for another store and mode', async () => {
    // There is nothing to copy without a cart, and a cart of a food court is not copied either.
    expect(context.copyOrderDataToContextId(6, 'takeaway')).toBeNull();
    fillCart({ courtId: 9 });
    expect(context.copyOrderDataToContextId(6, 'takeaway')).toBeNull();
    fillCart();
    const coupons = [voucher('a', 1)];
    Object.assign(context.orderManager, { promoCode: 'MOON10', selectedOffers: coupons });

    context.copyOrderDataToContextId(6, 'takeaway');
    // The copy is written in the background, so the storage can be read only after this.
    await settle();

    expect(await saved()).toMatchObject({
      storeId: 6,
      order: { storeId: 6, type: 'takeaway' },
      benefits: { promoCode: 'MOON10', selectedOffers: [] },
    });
    // The coupons are left out of the copy alone: the running order keeps its very list, its store
    // and its mode.
    expect(context.orderManager.selectedOffers).toBe(coupons);
    expect(context.makeSaveData()).toMatchObject({ order: { storeId: 5, type: 'dinein' } });
  });

  // A cart is rebuilt when its type fits the mode and its store or court is the current one; ids
  // match across text and number, as '5' does with 5. In mode "byod" a cart of type "preorder" is
  // queued as an action when it lies in `previousOrder`. A pre-order from its own context needs
  // the right store and the mode "byod".
  it.each([
    { mode: 'dinein', order: { type: 'dinein', storeId: '5' }, outcome: 'rebuilt' },
    { mode: 'dinein', order: { type: 'dinein', courtId: 9 }, outcome: 'rebuilt' },
    { mode: 'dinein', order: { type: 'dinein', storeId: 6 }, outcome: 'dropped' },
    { mode: 'takeaway', order: { type: 'dinein', storeId: 5 }, outcome: 'dropped' },
    { mode: 'byod', order: { type: 'preorder', storeId: 5 }, outcome: 'queued' },
    { mode: 'byod', preOrder: { type: 'byod', storeId: 5 }, outcome: 'rebuilt' },
    { mode: 'byod', preOrder: { type: 'preorder', storeId: 6 }, outcome: 'dropped' },
    { mode: 'dinein', preOrder: { type: 'preorder', storeId: 5 }, outcome: 'dropped' },
  ])('in mode $mode, order $order, pre-order $preOrder: $outcome', async (row) => {
    const rebuild = vi.spyOn(context.orderManager, 'reconstructOrder').mockReturnValue(undefined);
    Object.assign(context, { mode: row.mode, court: { id: 9 }, previousOrder: row.order });
    if (row.preOrder) {
      await context.preOrderContext.restoreSavedData({ order: orderRecord(row.preOrder) });
    }

    context.checkRestoreOrder();

    const actions = TestBed.inject(DEEP_LINK_SERVICE).popOrderActions();
    expect(rebuild).toHaveBeenCalledTimes(row.outcome === 'rebuilt' ? 1 : 0);
    // An empty list matches just an empty list, so the other outcomes must not queue anything.
    expect(actions).toMatchObject(
      row.outcome === 'queued' ? [{ action: 'addPreorder', auto: false }] : [],
    );
    // Whatever the outcome, the cart is used up and is not considered a second time.
    expect(context.previousOrder).toBeNull();
  });

  it('does not prepare a kept menu twice, but takes it', () => {
    const prepare = vi.spyOn(TestBed.inject(MENU_MANAGER), 'processMenu');
    // A separate record with equal contents, which lets the last check tell whose categories were
    // taken.
    const again = storeWith();

    context.setMenu(storeWith(), true);
    context.setMenu(again, true);

    expect(prepare).toHaveBeenCalledOnce();
    expect(context.availableCategories).toBe(again.menu?.categories);
  });

  // Category 4 is not available and drops out of "Food". In the second row 1 and 3 belong to no
  // group and are gathered in "Other group", so that they stay within reach.
  it.each([
    [[1, 2, 3, 4], [['Food', [1, 2, 3]]]],
    [
      [2, 4],
      [
        ['Food', [2]],
        ['Other group', [1, 3]],
      ],
    ],
  ])('groups the available categories when the menu groups %j', (categoryIds, groups) => {
    context.store = storeWith({ catGroup: true, cgroups: [{ id: 1, name: 'Food', categoryIds }] });
    context.availableCategories = context.store.menu?.categories ?? [];

    context.initMenuCatGroup();

    expect(context.cgroups.map((group) => [group.name, group.categoryIds])).toEqual(groups);
    expect(context.currenCatGroup).toBe(context.cgroups[0]);
  });

  // All groups of a category must have been passed: [1, 3] fails for want of 3. A warning has to
  // have been viewed.
  it.each([
    [{ verificationGroupIds: [1, 2] }, true],
    [{ verificationGroupIds: [1, 3] }, false],
    [{ warning: '18+' }, false],
    [{ warning: '18+', isWarningViewed: true }, true],
  ])('with groups 1 and 2 passed, %j is verified: %s', (category, verified) => {
    context.verified = [1, 2];
    expect(context.isVerified(Data.toData(Category, category))).toBe(verified);
  });

  // A balance equal to the amount is enough, 49 for 50 is not. The second row finds the wallet in
  // the member inside the membership.
  it.each([
    [{ member: { ecredit: { balance: 50 } } }, true],
    [{ membership: { member: { ecredit: { balance: 50 } } } }, true],
    [{ member: { ecredit: { balance: 49 } } }, false],
    [{}, false],
  ])('can pay 50 from the e-wallet of %j: %s', (holder, enough) => {
    Object.assign(TestBed.inject(MemberContext), holder);
    fillCart({ eqvEcreditAmt: 50 });
    expect(context.checkCanPayByEwalletBalance()).toBe(enough);
  });

  // The balance of 900 would cover each row. An amount of 0 is accepted when the total is 0 as
  // well, but not beside a total of 50, and a missing amount is refused even then.
  it.each([
    [{ eqvEcreditAmt: 0, grandTotal: 50 }, false],
    [{ eqvEcreditAmt: 0, grandTotal: 0 }, true],
    [{ eqvEcreditAmt: undefined, grandTotal: 0 }, false],
  ])('a priced order of %j can be paid from the e-wallet: %s', (figures, enough) => {
    Object.assign(TestBed.inject(MemberContext), { member: { ecredit: { balance: 900 } } });
    fillCart();
    // Assigned after the order is made, so that an undefined `eqvEcreditAmt` replaces any value
    // from `makeOrder`.
    Object.assign(context.orderManager.order!, { chargeAmount: 0 }, figures);
    expect(context.checkCanPayByEwalletBalance()).toBe(enough);
  });
});
