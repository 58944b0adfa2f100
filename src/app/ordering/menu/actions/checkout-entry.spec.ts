/*
 * Opens the menu page at an address, puts items into the cart, presses one of the two buttons and
 * looks at where the router ends up. Destinations are awaited with until, since the checks and the
 * navigation run asynchronously. Where the guest has to stay, the address is read from
 * routerAtRest. Questions are answered through spies on the prototype, because the code under test
 * creates its instances with new and not through injection.
 */
import { TestBed } from '@angular/core/testing';
import { routerAtRest } from '@test/fakes/browser-history';
import { openMenuPage, until } from '@test/pages/menu-page';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { Questions } from './questions';

describe('CheckoutEntry', () => {
  const prompt = { cartPaymentMethodPrompt: true };

  // The prompt setting moves the target for takeaway but not for a table: byod goes to the
  // checkout with it as well. A preorder is saved by checkoutClicked, while mobileCartClicked
  // still leads it to the cart.
  it.each([
    ['takeaway', 'checkoutClicked', {}, '/checkout?back=true'],
    ['takeaway', 'checkoutClicked', prompt, '(modal:order/dialog/payment-selector)'],
    ['byod?spot=1', 'checkoutClicked', prompt, '/checkout?'],
    ['preorder', 'checkoutClicked', {}, '/order-saved?back=true'],
    ['takeaway', 'mobileCartClicked', {}, '/cart?back=true'],
    ['preorder', 'mobileCartClicked', {}, '/cart?back=true'],
    ['byod?spot=1', 'mobileCartClicked', {}, '/checkout?'],
  ] as const)('at %s, %s with %j leads to %s', async (address, button, settings, target) => {
    const store = { modes: ['byod', 'takeaway', 'preorder'] };
    const { page, router } = await openMenuPage(address, { settings, store });
    page.orderManager.addSingleItemById('rice');
    page[button]();
    await until(() => expect(router.url).toContain(target));
  });

  // Going back leaves the order without a spot, so the cart button has to open the same dialog a
  // second time.
  it('asks again who declined to name their table, and sends the order there', async () => {
    const { page, router } = await openMenuPage('byod', { store: { pos: { inputSpot: true } } });
    await until(() => expect(router.url).toContain('input-table-no'));
    page.dialogService.submitAuxDialog({ back: true });
    await until(() => expect(router.url).not.toContain('input-table-no'));

    page.orderManager.addSingleItemById('rice');
    page.mobileCartClicked();
    await until(() => expect(router.url).toContain('input-table-no'));
    page.dialogService.submitAuxDialog({ spot: '7' });
    await until(() => expect(page.orderManager.order?.spot).toBe('7'));
  });

  // Two items against a limit of 1: the one notice names the limit, and the guest remains on the
  // menu.
  it('stops a table order with too many items', async () => {
    const { page, said } = await openMenuPage('byod?spot=1', { menu: { maxItems: 1 } });
    for (const id of ['rice', 'noodles']) page.orderManager.addSingleItemById(id);
    page.checkoutClicked();
    expect(said).toEqual([expect.stringContaining('1')]);
    expect(await routerAtRest()).toContain('/mode/byod');
  });

  it('asks for another time when the chosen one has passed', async () => {
    vi.spyOn(Questions.prototype, 'choose').mockResolvedValue('yes');
    const { page, router } = await openMenuPage('takeaway');
    // Written over the state after the page has opened, so that the time is found outdated at the
    // press of the button.
    const noon = { asap: false, scheduleDate: '2026-01-04', scheduleTime: { startTime: '12:00' } };
    Object.assign(TestBed.inject(DirectoryContext).state!, noon);
    page.mobileCartClicked();
    await until(() => expect(router.url).toMatch(/mode\/takeaway.*time-selection/));
  });

  it('stays, and takes out what is no longer served', async () => {
    vi.spyOn(Questions.prototype, 'mayDrop').mockResolvedValue(true);
    const { page, cart } = await openMenuPage('takeaway');
    // Toast cannot be had here, so agreeing leaves rice alone in the cart. The press itself does
    // not lead on to the cart page.
    for (const id of ['rice', 'toast']) page.orderManager.addSingleItemById(id);
    page.mobileCartClicked();
    expect(await routerAtRest()).toContain('/mode/takeaway');
    expect(cart()).toEqual(['1 rice']);
  });
});
